namespace Match3Engine;

/// <summary>Covers a cell that takes no chips.</summary>
public sealed class Water : Behaviour
{
    // Set by the template.
    /// <summary>Shown where chips fall through.</summary>
    public SceneObject ford;

    internal Slot? slot;
    BorderedTile? tile;
    BorderedTileWaterBottom? tileWaterBottom;

    /// <summary>When all water lies on the board, so that the shores fit.</summary>
    public void Initialize() => DetectBorders();

    public void DetectBorders()
    {
        if (slot == null) return;
        if (tile != null) tile.Join(slot.x, slot.y, FieldAssistant.main.GetWater);
        if (tileWaterBottom != null) tileWaterBottom.Join(slot.x, slot.y, FieldAssistant.main.GetWater);
    }

    /// <summary>Somebody tapped it.</summary>
    public void OnClickWater()
    {
        ContentAssistant.main.GetItem("Tap_Water", Transform.Position);
        AudioAssistant.Shot("water_tap");
    }

    protected override void OnCreate()
    {
        tile = Host.Get<BorderedTile>();
        tileWaterBottom = Host.Get<BorderedTileWaterBottom>();
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);
}
