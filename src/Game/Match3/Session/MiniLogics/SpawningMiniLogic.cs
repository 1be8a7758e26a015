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
    protected int _bornChance;

    protected int _maxOnField;

    bool _waitForGeneration;

    /// <summary>Whether more of them may come.</summary>
    protected virtual bool WantsMore => pieces.Count < _maxOnField;

    /// <summary>A chip of any kind dropped while this one waits for its own.</summary>
    protected virtual void OnDropped(Chip chip) { }

    protected override void OnTick()
    {
        if (_waitForGeneration || !SessionAssistant.IsPlaying || !WantsMore) return;
        _waitForGeneration = true;
        if (!ChipSet.HasChip(id)) ChipSet.AddExtraChip(id, _bornChance);
        foreach (var generator in FieldAssistant.main.allSlotGenerators) generator.OnChipGenerated += ChipGenerationHandler;
    }

    protected override void OnDestroy() => StopWaiting();

    void ChipGenerationHandler(Chip? chip, SlotGenerator generator)
    {
        if (!_waitForGeneration || chip == null) return;
        OnDropped(chip);
        if (WantsMore) return;
        ChipSet.RemoveChip(id);
        StopWaiting();
    }

    void StopWaiting()
    {
        _waitForGeneration = false;
        foreach (var generator in FieldAssistant.main.allSlotGenerators) generator.OnChipGenerated -= ChipGenerationHandler;
    }
}
