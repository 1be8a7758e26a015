namespace Brisvale.Engine;

/// <summary>Writes the triangles of one picture into a mesh.</summary>
ref struct PictureShape
{
    readonly Mesh mesh;
    readonly Vertex common;

    // The visible part of the picture and its place in the whole one, both in painted pixels.
    readonly Rect inner;
    readonly Vector2 size;
    readonly Vector4 uv;

    Rect kept;
    bool cuts;

    public PictureShape(Mesh mesh, Sprite? sprite, Texture? texture)
    {
        this.mesh = mesh;
        var shown = sprite != null ? sprite.Texture : texture != null ? texture : Texture.White;
        common = new Vertex { Color = Ink.White, Slot = mesh.Use(shown) };
        size = sprite != null ? sprite.Size : new Vector2(shown.Width, shown.Height);
        inner = sprite != null ? sprite.Inner : new Rect(0, 0, size.X, size.Y);
        uv = sprite != null ? sprite.Uv : new Vector4(0, 1, 1, 0);
    }

    /// <summary>The largest rectangle of the picture's shape, in the middle of this one.</summary>
    public readonly Rect Fitted(Rect area)
    {
        if (size.X <= 0 || size.Y <= 0) return area;
        var fitted = size * MathF.Min(area.Width / size.X, area.Height / size.Y);
        return new Rect(area.Center.X - fitted.X / 2, area.Center.Y - fitted.Y / 2, fitted.X, fitted.Y);
    }

    /// <summary>Leaves out all but this share of what comes, counted from one side.</summary>
    public void Keep(Rect area, float share, bool vertical, bool fromEnd)
    {
        // The shadow around the picture belongs to the side that it lies on.
        const float far = 10_000;
        var low = fromEnd ? 1 - share : 0;
        var high = fromEnd ? 1 : share;
        var (start, length) = vertical ? (area.Y, area.Height) : (area.X, area.Width);
        var from = low <= 0 ? -far : start + low * length;
        var to = high >= 1 ? far : start + high * length;
        if (share <= 0) to = from;
        kept = vertical ? new Rect(-far, from, 2 * far, to - from) : new Rect(from, -far, to - from, 2 * far);
        cuts = true;
    }

    public readonly void Simple(Rect area)
    {
        var scale = size.X > 0 && size.Y > 0 ? area.Size / size : Vector2.One;
        Add(new Rect(area.X + inner.X * scale.X, area.Y + inner.Y * scale.Y, inner.Width * scale.X, inner.Height * scale.Y), uv);
    }

    /// <summary>Up to nine parts: columns from the left, each from the bottom.</summary>
    public readonly void Sliced(Rect area, Sprite sprite, float scale, bool middle)
    {
        var border = sprite.Border;
        // A picture too small for its borders shrinks them, to the same degree both ways.
        var unit = MathF.Min(
            100 / sprite.PixelsPerUnit * scale,
            MathF.Min(area.Width / (border.Left + border.Right), area.Height / (border.Top + border.Bottom)));
        Span<float> x = stackalloc float[4], y = stackalloc float[4], u = stackalloc float[4], v = stackalloc float[4];
        Lines(x, u, area.X, area.Width, size.X, inner.X, inner.Width, border.Left, border.Right, unit);
        Lines(y, v, area.Y, area.Height, size.Y, inner.Y, inner.Height, border.Bottom, border.Top, unit);
        for (var column = 0; column < 3; column++)
            for (var row = 0; row < 3; row++)
            {
                if (!middle && column == 1 && row == 1 || x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
                var part = new Vector4(
                    uv.X + (uv.Z - uv.X) * u[column], uv.Y + (uv.W - uv.Y) * v[row],
                    uv.X + (uv.Z - uv.X) * u[column + 1], uv.Y + (uv.W - uv.Y) * v[row + 1]);
                Add(new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]), part);
            }
    }

    /// <summary>A share of the turn around the middle.</summary>
    public readonly void Pie(Rect area, float share, bool fromBottom, bool clockwise)
    {
        if (share >= 1) Simple(area);
        if (share is <= 0 or >= 1) return;
        var middle = Corner(area, new Vector2(0.5f));
        var before = Corner(area, OnEdge(0, fromBottom, clockwise));
        // The corners of the square lie at odd eighths of the turn.
        for (var eighth = 1; eighth < 10; eighth += 2)
        {
            var turn = MathF.Min(eighth / 8f, share);
            var next = Corner(area, OnEdge(turn, fromBottom, clockwise));
            mesh.Triangle(middle, before, next);
            before = next;
            if (turn >= share) return;
        }
    }

    /// <summary>Where the borders lie along one axis: on the canvas, and as shares of the visible part.</summary>
    static void Lines(Span<float> at, Span<float> share, float start, float length, float size, float seen, float seenLength, float low, float high, float unit)
    {
        at[0] = start + seen * unit;
        at[1] = start + low * unit;
        at[2] = start + length - high * unit;
        at[3] = start + length + (seen + seenLength - size) * unit;
        share[0] = 0;
        share[1] = (low - seen) / seenLength;
        share[2] = (size - high - seen) / seenLength;
        share[3] = 1;
    }

    /// <summary>The point of the unit square's edge at this share of a turn that begins at the top.</summary>
    static Vector2 OnEdge(float turn, bool fromBottom, bool clockwise)
    {
        var (x, y) = MathF.SinCos(turn * MathF.Tau);
        var p = new Vector2(clockwise ? x : -x, y);
        if (fromBottom) p = -p;
        return new Vector2(0.5f) + p / (2 * MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y)));
    }

    readonly int Corner(Rect area, Vector2 share) => mesh.Add(common with
    {
        Position = area.Min + area.Size * share,
        Uv = new Vector2(uv.X + (uv.Z - uv.X) * share.X, uv.Y + (uv.W - uv.Y) * share.Y),
    });

    readonly void Add(Rect at, Vector4 part)
    {
        if (!cuts)
        {
            mesh.Quad(at, part, common);
            return;
        }

        var rest = at.Common(kept);
        if (rest.Width <= 0 || rest.Height <= 0) return;
        Vector2 low = (rest.Min - at.Min) / at.Size, high = (rest.Max - at.Min) / at.Size;
        float w = part.Z - part.X, h = part.W - part.Y;
        mesh.Quad(rest, new Vector4(part.X + w * low.X, part.Y + h * low.Y, part.X + w * high.X, part.Y + h * high.Y), common);
    }
}
