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

    /// <summary>Distance to the nearest edge, negative inside.</summary>
    public float Distance(Vector2 p)
    {
        float best = float.MaxValue;
        bool inside = false;
        foreach (var (a, b) in lines)
        {
            var (ab, ap) = (b - a, p - a);
            float share = Math.Clamp(Vector2.Dot(ap, ab) / ab.LengthSquared(), 0, 1);
            best = Math.Min(best, Vector2.DistanceSquared(ap, ab * share));
            if (a.Y > p.Y != b.Y > p.Y && p.X < a.X + ab.X * (p.Y - a.Y) / ab.Y) inside = !inside;
        }
        return inside ? -MathF.Sqrt(best) : MathF.Sqrt(best);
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
        for (int i = 1; i <= CurveParts; i++)
        {
            float t = (float)i / CurveParts;
            Line(ref pen, Vector2.Lerp(Vector2.Lerp(from, over, t), Vector2.Lerp(over, to, t), t));
        }
    }
}
