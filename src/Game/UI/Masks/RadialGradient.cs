namespace Brisvale.Game;

/// <summary>Makes an ellipse of a plain picture, with one colour in the middle and another at the rim.</summary>
public sealed class RadialGradient : MeshEffect
{
    // Set by the template.
    public Rgba color0 = Rgba.White;
    public Rgba color1 = Rgba.White;
    public int points = 4;

    protected override void Change(Mesh mesh)
    {
        if (mesh.Count < 4 || points < 1) return;
        Vertex low = mesh[0], high = mesh[2], vertex = low;
        var texture = mesh.Textures.Count > 0 ? mesh.Textures[low.Slot] : null;
        mesh.Clear();
        if (texture != null) vertex.Slot = mesh.Use(texture);

        Add(Vector2.Zero, color0);
        for (var i = 0; i < points; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / points);
            Add(new Vector2(cos, sin), color1);
        }

        for (var k = 2; k <= points; k++) mesh.Triangle(0, k, k - 1);
        mesh.Triangle(0, 1, points);

        void Add(Vector2 way, Rgba color)
        {
            (vertex.Position, vertex.Color) = (way * high.Position, color);
            vertex.Uv = low.Uv + (high.Uv - low.Uv) * (way + Vector2.One) / 2;
            mesh.Add(vertex);
        }
    }
}
