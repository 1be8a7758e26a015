namespace Match3Engine;

/// <summary>The visible tile of water, earth, honey and conveyors.</summary>
public sealed class BorderedTile : JoinedTile
{
    static readonly Rgba MudTint = new(197 / 255f, 197 / 255f, 193 / 255f);

    /// <summary>A darker tile.</summary>
    public bool isLevel2Mud;

    protected override void Paint(SpriteView view, bool isEdge) => view.Color = isLevel2Mud ? MudTint : Rgba.White;
}
