using System.Runtime.CompilerServices;

namespace Brisvale.Engine;

/// <summary>Where the axes of the world, or of an object, lead on the target.</summary>
readonly struct Axes
{
    public readonly Vector2 X, Y, Z, Origin;

    public Axes(in Matrix4x4 way)
    {
        X = new Vector2(way.M11, way.M12);
        Y = new Vector2(way.M21, way.M22);
        Z = new Vector2(way.M31, way.M32);
        Origin = new Vector2(way.M41, way.M42);
    }

    /// <summary>Those of an object that lies so in the world.</summary>
    // PERF: half of the matrices' product; nobody asks for the other half.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Axes(in Matrix4x4 place, in Matrix4x4 way)
    {
        var world = new Axes(way);
        X = place.M11 * world.X + place.M12 * world.Y + place.M13 * world.Z;
        Y = place.M21 * world.X + place.M22 * world.Y + place.M23 * world.Z;
        Z = place.M31 * world.X + place.M32 * world.Y + place.M33 * world.Z;
        Origin = world.Place(place.Translation);
    }

    public Vector2 Place(Vector3 p) => Origin + p.X * X + p.Y * Y + p.Z * Z;
}
