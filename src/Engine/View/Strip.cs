namespace Brisvale.Engine;

/// <summary>Draws bands through points, turned towards the viewer.</summary>
static class Strip
{
    /// <summary>Beyond it the corner would stick out far.</summary>
    const float SharpestBend = 0.4f;

    /// <summary>How wide and of what colour the band is at a share of its way.</summary>
    public readonly record struct Style(float WidthFrom, float WidthTo, Rgba From, Rgba To);

    public static void Paint(Painter painter, View view, Sprite? sprite, ReadOnlySpan<Vector3> points, in Matrix4x4 place, in Style style)
    {
        if (points.Length < 2) return;
        Texture texture = sprite == null ? Texture.White : sprite.Texture;
        Vector4 uv = sprite == null ? new Vector4(0, 0, 1, 1) : sprite.Uv;
        Matrix4x4 way = place * painter.Projection;
        Vector2 unit = painter.Unit;

        var count = points.Length - 1;
        Span<Vertex> to = painter.Quads(view, count, texture, view.Material, out var slot);
        Vector2 here = OnTarget(points[0], way), side = default;
        for (var i = 0; i <= count; i++)
        {
            Vector2 next = i < count ? OnTarget(points[i + 1], way) : here;
            Vector2 before = i == 0 ? default : Side(OnTarget(points[i - 1], way), here, unit), after = i == count ? before : Side(here, next, unit);
            if (i == 0) before = after;
            // At a bend the edge runs along the middle between both directions, so that pieces join without a gap.
            Vector2 middle = before + after;
            if (middle.LengthSquared() > 0.0001f) side = Vector2.Normalize(middle);
            var longer = 1 / Math.Max(Vector2.Dot(side, after), SharpestBend);

            var share = i / (float)count;
            Vector2 edge = side * unit * ((style.WidthFrom + (style.WidthTo - style.WidthFrom) * share) / 2 * longer);
            var common = new Vertex { Color = Rgba.Lerp(style.From, style.To, share) * view.Color, Slot = slot };
            var u = uv.X + (uv.Z - uv.X) * share;
            Vertex low = common with { Position = here - edge, Uv = new Vector2(u, uv.Y) };
            Vertex high = common with { Position = here + edge, Uv = new Vector2(u, uv.W) };
            if (i > 0) (to[i * 4 - 1], to[i * 4 - 2]) = (low, high);
            if (i < count) (to[i * 4], to[i * 4 + 1]) = (low, high);
            here = next;
        }
    }

    static Vector2 OnTarget(Vector3 point, in Matrix4x4 way)
    {
        Vector3 p = Vector3.Transform(point, way);
        return new Vector2(p.X, p.Y);
    }

    /// <summary>One unit to the left of the way from a to b, as the viewer sees it.</summary>
    static Vector2 Side(Vector2 a, Vector2 b, Vector2 unit)
    {
        Vector2 way = (b - a) / unit;
        return way.LengthSquared() < 1e-12f ? default : Vector2.Normalize(new Vector2(-way.Y, way.X));
    }
}
