/*
 * Spans a box by its lowest and highest corner, and Around grows one from a first point until it
 * holds them all.
 */
namespace Brisvale.Engine;

/// <summary>An upright box in the world.</summary>
public record struct Box(Vector3 Min, Vector3 Max)
{
    public readonly Vector3 Center => (Min + Max) / 2;
    public readonly Vector3 Size => Max - Min;

    public static Box Around(ReadOnlySpan<Vector3> points)
    {
        // Without points it is a box of no size at the origin.
        if (points.IsEmpty) return default;
        var box = new Box(points[0], points[0]);
        foreach (Vector3 p in points) box = new Box(Vector3.Min(box.Min, p), Vector3.Max(box.Max, p));
        return box;
    }
}
