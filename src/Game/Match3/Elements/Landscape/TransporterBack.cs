/*
 * Draws the ground under a conveyor so that it runs on into neighbouring conveyor cells. OnCreate
 * finds the tiles on the host, and DetectBorders, once slot is set, has each of them test the
 * cells around it with IsConveyor.
 */
namespace Match3Engine;

/// <summary>The ground below a conveyor, joined with that of its neighbours.</summary>
public sealed class TransporterBack : Behaviour
{
    internal Slot? slot;
    internal Transporter transporter = null!;
    BorderedTile? tile;
    BorderedTileWaterBottom? tileWaterBottom;

    public void Initialize() => DetectBorders();

    public void DetectBorders()
    {
        if (slot == null) return;
        if (tile != null) tile.Join(slot.x, slot.y, IsConveyor);
        if (tileWaterBottom != null) tileWaterBottom.Join(slot.x, slot.y, IsConveyor);
    }

    protected override void OnCreate()
    {
        tile = Host.Get<BorderedTile>();
        tileWaterBottom = Host.Get<BorderedTileWaterBottom>();
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);

    /// <summary>
    /// Any value but 0 continues the ground, so no edge is drawn towards that cell.
    /// </summary>
    static bool IsConveyor(int x, int y) => FieldAssistant.main.GetTransporters(x, y) != 0;
}
