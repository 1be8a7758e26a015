namespace Brisvale.Game;

/// <summary>A colour for each corner of a picture: bottom left, top left, top right, bottom right. With another count nothing is seen.</summary>
public sealed class SimpleGradient : MeshEffect
{
    // Set by the template.
    public Rgba[] colors = new Rgba[4];

    protected override void Change(Mesh mesh)
    {
        if (mesh.Count != colors.Length) colors = new Rgba[mesh.Count];
        for (var i = 0; i < mesh.Count; i++) mesh[i].Color = colors[i];
    }
}
