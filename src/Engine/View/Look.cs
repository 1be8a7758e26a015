namespace Brisvale.Engine;

/// <summary>What tint and material change on each vertex. So a greyed or glowing picture needs no draw call of its own.</summary>
readonly struct Look
{
    readonly Ink tint, fade;
    readonly bool glows;
    readonly byte grey, boost;

    /// <summary>True when the vertices stay as they are.</summary>
    public readonly bool Plain;

    public Look(Rgba color, Material? material)
    {
        tint = color;
        fade = new Ink(tint.A, tint.A, tint.A, tint.A);
        if (material != null && material.Shader == Material.Common)
        {
            glows = material.Glows;
            grey = Ink.Byte(1 - material.Get("_Sat", 1));
            boost = Ink.Byte((material.Get("_Lighter", 1) - 1) / 3);
        }
        Plain = color == Rgba.White && !glows && grey == 0 && boost == 0;
    }

    public void Give(ref Vertex v)
    {
        v.Color *= tint;
        v.Second *= fade;
        if (glows) (v.Color, v.Second) = (v.Color.Glowing, v.Second.Glowing);
        if (v.Kind != VertexKind.Picture) return;
        v.Amount = Math.Max(v.Amount, grey);
        v.Boost = Math.Max(v.Boost, boost);
    }
}
