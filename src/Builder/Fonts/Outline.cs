using SkiaSharp;

namespace Brisvale.Builder;

/// <summary>A letter's outline as straight lines, which tells how far away it is and where its inside lies.</summary>
sealed class Outline
{
    const int CurveParts = 8;

    readonly List<(Vector2 From, Vector2 To)> lines = [];

    public Outline(SKPath path)
    {
        // Letters are drawn from overlapping parts; the seams inside them must not count as edges.
        using var simple = path.Simplify() ?? path;
        using var steps = simple.CreateRawIterator();
        var points = new SKPoint[4];
        Vector2 start = default, pen = default;
        while (true)
        {
            switch (steps.Next(points))
            {
                case SKPathVerb.Move:
                    Line(ref pen, start);
                    start = pen = Point(points[0]);
                    break;
                case SKPathVerb.Line:
                    Line(ref pen, Point(points[1]));
                    break;
                case SKPathVerb.Quad or SKPathVerb.Conic:
                    Curve(ref pen, Point(points[1]), Point(points[2]));
                    break;
                case SKPathVerb.Cubic:
                    throw new NotSupportedException("The font has cubic curves");
                case SKPathVerb.Close:
                    Line(ref pen, start);
                    break;
                case SKPathVerb.Done:
                    Line(ref pen, start);
                    return;
            }
        }
    }

    /// <summary>
    /// The distance of each pixel's middle from the nearest edge, negative inside, and at most <paramref name="reach"/>. The first
    /// pixel has its corner at (left, top).
    /// </summary>
    public float[] Distances(int left, int top, int width, int height, float reach)
    {
        var distances = new float[width * height];
        Array.Fill(distances, reach);
        var inside = new bool[width * height];
        foreach (var (from, to) in lines)
        {
            var corner = new Vector2(left + 0.5f, top + 0.5f);
            var (a, b) = (from - corner, to - corner);
            Near(a, b, distances, width, height, reach);
            Cross(a, b, inside, width, height);
        }
        for (var i = 0; i < distances.Length; i++)
            if (inside[i]) distances[i] = -distances[i];
        return distances;
    }

    // Only pixels that the line can be nearest to.
    static void Near(Vector2 a, Vector2 b, float[] distances, int width, int height, float reach)
    {
        var (min, max) = (Vector2.Min(a, b) - new Vector2(reach), Vector2.Max(a, b) + new Vector2(reach));
        var ab = b - a;
        for (var y = Math.Max(0, (int)min.Y); y <= Math.Min(height - 1, max.Y); y++)
        {
            for (var x = Math.Max(0, (int)min.X); x <= Math.Min(width - 1, max.X); x++)
            {
                var ap = new Vector2(x, y) - a;
                var share = Math.Clamp(Vector2.Dot(ap, ab) / ab.LengthSquared(), 0, 1);
                ref var distance = ref distances[y * width + x];
                distance = Math.Min(distance, Vector2.Distance(ap, ab * share));
            }
        }
    }

    // A point is inside when an odd number of lines lies to its right.
    static void Cross(Vector2 a, Vector2 b, bool[] inside, int width, int height)
    {
        if (a.Y > b.Y) (a, b) = (b, a);
        for (var y = Math.Max(0, (int)MathF.Ceiling(a.Y)); y < Math.Min(height, b.Y); y++)
        {
            var end = a.X + (b.X - a.X) * (y - a.Y) / (b.Y - a.Y);
            for (var x = 0; x < Math.Min(width, end); x++) inside[y * width + x] ^= true;
        }
    }

    static Vector2 Point(SKPoint p) => new(p.X, p.Y);

    void Line(ref Vector2 pen, Vector2 to)
    {
        if (pen != to) lines.Add((pen, to));
        pen = to;
    }

    void Curve(ref Vector2 pen, Vector2 over, Vector2 to)
    {
        var from = pen;
        for (var i = 1; i <= CurveParts; i++)
        {
            var t = (float)i / CurveParts;
            Line(ref pen, Vector2.Lerp(Vector2.Lerp(from, over, t), Vector2.Lerp(over, to, t), t));
        }
    }
}
