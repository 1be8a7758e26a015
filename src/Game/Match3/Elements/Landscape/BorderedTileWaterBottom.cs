namespace Match3Engine;

/// <summary>What shows through a <see cref="BorderedTile"/> from below.</summary>
public sealed class BorderedTileWaterBottom : JoinedTile
{
    // Set by the template.
    public bool isWater;
    public Material? waterNoiseMat;
    public Material? kilnDefaultMat;

    protected override void Paint(SpriteView view, bool isEdge)
    {
        if (isWater) view.Material = isEdge ? waterNoiseMat : kilnDefaultMat;
        if (isEdge) view.Color = Rgba.White;
    }
}
