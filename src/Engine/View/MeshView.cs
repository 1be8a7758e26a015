namespace Brisvale.Engine;

/// <summary>Shows a mesh whose triangles the game makes.</summary>
public sealed class MeshView : View
{
    public Mesh? Mesh { get; set; }

    /// <summary>What a mesh covers that never changes. With it, one that lies outside of the picture isn't put together.</summary>
    public Rect? Extent { get; set; }

    internal override Rect Area => Extent ?? (Mesh == null ? default : Mesh.Area);

    internal override void Paint(Painter painter)
    {
        if (Mesh == null || Extent is { } extent && IsOutside(extent, new Axes(Transform.World, painter.Projection))) return;
        painter.Add(this, Mesh, Transform.World, Color, Material);
    }

    static bool IsOutside(Rect area, in Axes axes)
    {
        Vector2 left = axes.Origin + area.X * axes.X, right = axes.Origin + area.XMax * axes.X, low = area.Y * axes.Y, high = area.YMax * axes.Y;
        return Painter.IsOutside(left + low, left + high, right + high, right + low);
    }
}
