using Match3Engine.Core.EventSystem;

namespace Match3Engine;

/// <summary>Grows under the chips of a cell. Every chip that goes there takes a layer, and so does a blast in the empty cell.</summary>
public sealed class Grass : Immovable, IGrassEventHandler, IGoalSource
{
    static readonly string[] Crushes = ["GrassCrush0", "GrassCrush1", "GrassCrush2"];

    // Set by the template.

    /// <summary>Layers left.</summary>
    public int level = 1;

    /// <summary>One for each number of layers.</summary>
    public Sprite[] sprites = [];

    internal Slot slot = null!;

    SpriteView? sr;

    public int Gives(int goal) => goal == (int)Constants.ChipType.Grass ? 1 : 0;

    public override Chip? GetChip() => slot.GetChip();

    public override void Initialize()
    {
        if (sr != null) sr.Order = slot.x - 10 * slot.y + 110;
        ShowLayers();
        EventManager.AddHandler(this);
    }

    /// <summary>A blast in its cell, with no chip there.</summary>
    public bool ProcessExplodeIn()
    {
        GrassCrush();
        return true;
    }

    public void OnChipDestroy(Slot targetSlot)
    {
        if (targetSlot == slot) GrassCrush();
    }

    /// <summary>Takes a layer.</summary>
    public void GrassCrush()
    {
        if (level <= 0) return;
        level--;
        ContentAssistant.main.GetItem(Crushes[Math.Min(level, Crushes.Length - 1)], Transform.Position);
        AudioAssistant.Shot(Constants.GRASS_CRUSH_SOUND);
        if (level > 0)
        {
            ShowLayers();
            return;
        }

        Tell.Goal(this, (int)Constants.ChipType.Grass, "Grass_collect");
        FieldAssistant.main.field.grasses[slot.x, slot.y] = 0;
        Destroy(Host);
    }

    protected override void OnCreate()
    {
        sr = Host.Find<SpriteView>(inactive: true);
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy()
    {
        EventManager.RemoveHandler(this);
        FieldAssistant.main.RemoveCachedItem(this);
    }

    void ShowLayers()
    {
        if (sr != null && level > 0 && level <= sprites.Length) sr.Sprite = sprites[level - 1];
    }
}
