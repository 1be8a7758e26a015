using Match3Level;

namespace Match3Engine;

/// <summary>Things of one kind lie under the grass. Each is found when no grass is left over it.</summary>
public abstract class HiddenItemMiniLogic : LevelMiniLogic
{
    List<Behaviour> items = [];
    List<Behaviour> grass = [];
    int _prevGrassCount;

    public override bool IsComplete => items.Count == 0;

    protected abstract Type Kind { get; }

    /// <summary>Under which id the goals know them.</summary>
    protected abstract int Goal { get; }

    public override void Initialize(FieldData data)
    {
        items = FieldAssistant.main.ForceCachedItemsList(Kind);
        grass = FieldAssistant.main.ForceCachedItemsList(typeof(Grass));
    }

    protected override void OnTick()
    {
        if (!SessionAssistant.IsPlaying || grass.Count == _prevGrassCount) return;
        _prevGrassCount = grass.Count;
        foreach (var item in items.ToArray())
            if (item is HiddenItem hidden && hidden.GetGrass().Count == 0)
                Collect(hidden);
    }

    void Collect(HiddenItem item)
    {
        item.Crush();
        // From now on it counts as found.
        FieldAssistant.main.RemoveCachedItem(item);
        if (Tell.Goal(item, Goal, upScale: item.UpScale)) return;
        Destroy(item.Host);
        SessionAssistant.logic!.LookForWin();
    }
}
