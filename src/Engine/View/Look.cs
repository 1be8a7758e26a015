namespace Brisvale.Engine;

/// <summary>What a material and a tint change on each vertex. So a greyed or glowing picture needs no draw call of its own.</summary>
readonly struct Look
{
    readonly Ink tint = Ink.White, fade = Ink.White;
    readonly bool tints, glows;
    readonly byte grey, boost;

    public Look(Material? material)
    {
        if (material == null || material.Shader != Material.Common) return;
        glows = material.Glows;
        grey = Ink.Byte(Math.Max(1 - material.Get("_Sat", 1), material.Get("_UseUIGrayScale")));
        boost = Ink.Byte((material.Get("_Lighter", 1) - 1) / 3);
    }

    public Look(Rgba color, Material? material) : this(material)
    {
        if (color == Rgba.White) return;
        tints = true;
        tint = color;
        fade = new Ink(tint.A, tint.A, tint.A, tint.A);
    }

    /// <summary>True when the vertices stay as they are.</summary>
    public bool IsPlain => !tints && !glows && grey == 0 && boost == 0;

    /// <summary>All that a vertex for a shader of its own takes.</summary>
    public void GiveTint(ref Vertex v)
    {
        if (tints) v.Color *= tint;
    }

    public void Give(ref Vertex v)
    {
        if (tints) (v.Color, v.Second) = (v.Color * tint, v.Second * fade);
        if (glows) (v.Color, v.Second) = (v.Color.Glowing, v.Second.Glowing);
        if (v.Kind != VertexKind.Picture) return;
        v.Amount = Math.Max(v.Amount, grey);
        v.Boost = Math.Max(v.Boost, boost);
    }
}
