namespace Brisvale.Game;

/// <summary>A flat diamond, twice as wide as high, that marks a spot on the ground. Its left corner lies on the object.</summary>
public sealed class GeneratedMesh : Behaviour
{
    // Set by the template.
    public MeshView meshFilter;

    /// <summary>Its sides: towards the upper right, and towards the lower right.</summary>
    public float height = 1, width = 1;

    public Rgba color
    {
        get => meshFilter.Color;
        set => meshFilter.Color = value;
    }

    public void GenerateMesh()
    {
        Vector2 up = new Vector2(2, 1) * height / 4, down = new Vector2(2, -1) * width / 4;
        var mesh = new Mesh();
        mesh.Use(Texture.White);
        foreach (var corner in (ReadOnlySpan<Vector2>)[Vector2.Zero, up, up + down, down]) mesh.Add(new Vertex { Position = corner, Color = Ink.White });
        mesh.Triangle(0, 1, 2);
        mesh.Triangle(0, 2, 3);
        meshFilter.Mesh = mesh;
    }

    protected override void OnCreate() => GenerateMesh();
}
