namespace Match3Engine;

/// <summary>
/// Keeps a number of pieces of one kind on the board: while there are too few, that kind is among those that may drop.
/// </summary>
public abstract class SpawningMiniLogic : LevelMiniLogic
{
    /// <summary>The living pieces of that kind.</summary>
    protected List<Behaviour> pieces = [];

    /// <summary>Under which the spawn chooser knows the kind.</summary>
    protected int id;

    /// <summary>In percent, for every chip that drops.</summary>
    protected int chance;

    protected int maxOnField;

    bool waiting;

    /// <summary>Whether more of them may come.</summary>
    protected virtual bool WantsMore => pieces.Count < maxOnField;

    /// <summary>A chip of any kind dropped while this one waits for its own.</summary>
    protected virtual void OnDropped(Chip chip) { }

    protected override void OnTick()
    {
        if (waiting || !SessionAssistant.IsPlaying || !WantsMore) return;
        waiting = true;
        if (!ChipSet.HasChip(id)) ChipSet.AddExtraChip(id, chance);
        foreach (var generator in FieldAssistant.main.allSlotGenerators) generator.OnChipGenerated += Look;
    }

    protected override void OnDestroy() => StopWaiting();

    void Look(Chip? chip, SlotGenerator generator)
    {
        if (!waiting || chip == null) return;
        OnDropped(chip);
        if (WantsMore) return;
        ChipSet.RemoveChip(id);
        StopWaiting();
    }

    void StopWaiting()
    {
        waiting = false;
        foreach (var generator in FieldAssistant.main.allSlotGenerators) generator.OnChipGenerated -= Look;
    }
}
