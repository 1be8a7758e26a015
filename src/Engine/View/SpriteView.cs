namespace Brisvale.Engine;

/// <summary>A picture with its pivot on the object.</summary>
public sealed class SpriteView : View
{
    public Sprite? Sprite { get; set; }
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    /// <summary>Height in the world above which nothing of the picture shows. The picture has to stand upright.</summary>
    public float Ceiling { get; set; } = float.PositiveInfinity;

    internal override Rect Area
    {
        get
        {
            if (Sprite == null) return default;
            Rect quad = Sprite.Quad;
            if (FlipX) quad.X = -quad.XMax;
            if (FlipY) quad.Y = -quad.YMax;
            return quad;
        }
    }

    // PERF: most of what a board draws passes here, so it writes its four corners itself.
    internal override void Paint(Painter painter)
    {
        if (Sprite == null || Color.A <= 0) return;
        Rect quad = Sprite.Quad;
        Vector2 min = quad.Min, max = quad.Max;
        Vector4 uv = Sprite.Uv;
        if (Material is not null) Fill(Material, ref min, ref max, ref uv);
        if (FlipX) (min.X, max.X) = (-min.X, -max.X);
        if (FlipY) (min.Y, max.Y) = (-min.Y, -max.Y);

        ref readonly Matrix4x4 world = ref Transform.World;
        if (Ceiling < float.PositiveInfinity && !Cut(world, min, ref max, ref uv)) return;
        var axes = new Axes(world, painter.Projection);
        Vector2 left = axes.Origin + min.X * axes.X, right = axes.Origin + max.X * axes.X, low = min.Y * axes.Y, high = max.Y * axes.Y;
        Vector2 a = left + low, b = left + high, c = right + high, d = right + low;
        if (Painter.IsOutside(a, b, c, d)) return;

        Span<Vertex> to = painter.Quads(this, 1, Sprite.Texture, Material, out var slot);
        Painter.Put(to, Ink, slot, a, b, c, d, uv);
        if (Material is null) return;
        var look = new Look(Material);
        foreach (ref Vertex v in to) look.Give(ref v);
    }

    protected override bool Renew()
    {
        ForgetMaterial();
        return true;
    }

    /// <summary>Leaves out what lies above the ceiling; false when nothing is left.</summary>
    bool Cut(in Matrix4x4 world, Vector2 min, ref Vector2 max, ref Vector4 uv)
    {
        var share = (Ceiling - world.M42 - min.Y * world.M22) / ((max.Y - min.Y) * world.M22);
        if (share >= 1) return true;
        (max.Y, uv.W) = (min.Y + (max.Y - min.Y) * share, uv.Y + (uv.W - uv.Y) * share);
        return share > 0;
    }

    /// <summary>Liquids show only a part of their picture: from the bottom up, or flipped from the top down.</summary>
    static void Fill(Material material, ref Vector2 min, ref Vector2 max, ref Vector4 uv)
    {
        var share = Math.Clamp(Math.Min(material.Get("_Filled", 1), material.Get("_Progress", 1)), 0, 1);
        if (share == 1) return;
        if (material.Get("_Flip") == 0)
            (max.Y, uv.W) = (min.Y + (max.Y - min.Y) * share, uv.Y + (uv.W - uv.Y) * share);
        else
            (min.Y, uv.Y) = (max.Y - (max.Y - min.Y) * share, uv.W - (uv.W - uv.Y) * share);
    }
}
