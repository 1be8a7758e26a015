using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>What the camera shows: the point in its middle, or the one whom it follows.</summary>
sealed record Shot(Vector3 Aim, float Zoom, Actor? Follows = null)
{
    public const float Usual = 1.3f, Close = 1.5f, Wide = 0.9f;

    const float Aspect = 16f / 9, FigureWidth = 0.6f, FigureHeight = 1.5f;

    /// <summary>The dialogue and its portraits take this much of the lower half.</summary>
    const float Covered = 0.5f;

    /// <summary>The script asked for it, so it stays even if somebody speaks elsewhere.</summary>
    public bool IsWritten { get; init; }

    /// <summary>Where a point of the world lies in the picture, in world units with y up.</summary>
    public static Vector2 Flat(Vector3 world) => new(world.X, world.Z * 0.5f + world.Y * 0.866f);

    /// <summary>Somebody who stands there is seen whole, and not behind the dialogue.</summary>
    public bool Shows(Vector3 feet)
    {
        var (at, half) = Measure(feet);
        return MathF.Abs(at.X) < half.X - 2 * FigureWidth && at.Y < half.Y - FigureHeight && at.Y > -half.Y * (1 - Covered);
    }

    /// <summary>Nothing is seen of somebody who stands there.</summary>
    public bool Hides(Vector3 feet)
    {
        var (at, half) = Measure(feet);
        return MathF.Abs(at.X) > half.X + FigureWidth || at.Y > half.Y || at.Y < -half.Y - FigureHeight;
    }

    (Vector2 At, Vector2 Half) Measure(Vector3 feet) =>
        (Flat(feet) - Flat(Follows?.Position ?? Aim), new Vector2(Aspect, 1) * TownSpace.UsualCameraSize / Zoom);
}
