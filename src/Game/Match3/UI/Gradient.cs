/*
 * Multiplies vertex colours by a blend of two colours, chosen by height within the mesh.
 */
namespace Match3Engine;

/// <summary>Tints a picture from its lower to its upper edge.</summary>
public sealed class Gradient : MeshEffect
{
    [Authored] public Rgba topColor { get; private set; } = Rgba.White;
    [Authored] public Rgba bottomColor { get; private set; } = Rgba.Black;

    protected override void Change(Mesh mesh)
    {
        var area = mesh.Area;
        // Without height the division below has no meaning, so the colours stay.
        if (area.Height <= 0) return;
        // A vertex a quarter of the way up gets three parts bottomColor to one part topColor.
        foreach (ref var vertex in mesh.Vertices)
            vertex.Color *= (Ink)Rgba.Lerp(bottomColor, topColor, (vertex.Position.Y - area.Y) / area.Height);
    }

    /// <summary>From 0 to 255.</summary>
    public void SetAlphas(byte top, byte bottom)
    {
        (topColor, bottomColor) = (topColor.WithAlpha(top / 255f), bottomColor.WithAlpha(bottom / 255f));
        if (Host.Get<Graphic>() is { } graphic) graphic.MarkChanged();
    }
}
