using Match3Engine.Core.EventSystem;
using Match3Level;

namespace Match3Engine;

/// <summary>Lets snowflakes, hats or dragon rockets drop in: so many at a time, and so many in all.</summary>
public sealed class CollectibleMiniLogic : LevelMiniLogic, IChipEventHandler, IGoalSource
{
    /// <summary>Those of the last board may still be leaving, so a count won't do.</summary>
    readonly HashSet<Chip> onField = [];

    CollectibleItem item = null!;
    int _bornedCount;

    bool WantsMore => _bornedCount < item.total && onField.Count < item.maxOnField;

    /// <summary>Whether chips of that kind tell when they come and go.</summary>
    public static bool CanDrop(int id) =>
        (Constants.ChipType)id is Constants.ChipType.Snowflake or Constants.ChipType.SantaHat or Constants.ChipType.DragonRocket;

    public int Gives(int goal) => goal == item.id && item is { chance: > 0, maxOnField: > 0 } ? Math.Max(0, item.total - _bornedCount) : 0;

    /// <summary>Which entry of the level it serves; before Initialize.</summary>
    public void Serve(CollectibleItem entry) => item = entry;

    public override void Initialize(FieldData data)
    {
        IsComplete = !item.collectible;
        foreach (var chip in FieldAssistant.main.allChips) OnCreated(chip);
        EventManager.AddHandler(this);
    }

    public void OnCreated(Chip chip)
    {
        // A dragon rocket has its colour for an id.
        if ((chip is DragonRocket ? (int)Constants.ChipType.DragonRocket : chip.id) != item.id) return;
        onField.Add(chip);
        _bornedCount++;
        if (!WantsMore) ChipSet.RemoveChip(item.id);
    }

    public void OnDestroyed(Chip chip) => onField.Remove(chip);

    protected override void OnTick()
    {
        if (_bornedCount >= item.total) Complete();
        else if (WantsMore && !ChipSet.HasChip(item.id)) ChipSet.AddExtraChip(item.id, item.chance);
    }

    protected override void OnDestroy() => EventManager.RemoveHandler(this);
}
