namespace Brisvale.Engine;

/// <summary>Shows a mesh whose triangles the game makes.</summary>
public sealed class MeshView : View
{
    public Mesh? Mesh { get; set; }

    internal override Rect Area => Mesh == null ? default : Mesh.Area;

    internal override void Paint(Painter painter)
    {
        if (Mesh != null) painter.Add(this, Mesh, Transform.World, Color, Material);
    }
}
