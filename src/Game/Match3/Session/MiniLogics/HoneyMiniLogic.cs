using Match3Level;

namespace Match3Engine;

/// <summary>Honey grows by one cell after every move that cleared none.</summary>
public sealed class HoneyMiniLogic : LevelMiniLogic
{
    const int Goal = (int)Constants.ChipType.Honey;

    /// <summary>All honey of the board, kept by the board.</summary>
    List<Behaviour> _cachedHoneyList = [];

    /// <summary>For each move that isn't judged yet, how much honey had been cleared before it.</summary>
    readonly Queue<int> moves = [];

    /// <summary>The goal is to clear all that there ever was.</summary>
    bool _plague;

    int everThere;
    int _prevMovesCount = -1;
    int clearedBefore;
    Routine? judging;

    int Cleared => everThere - _cachedHoneyList.Count;

    public override void Initialize(FieldData data)
    {
        IsComplete = true;
        _cachedHoneyList = FieldAssistant.main.ForceCachedItemsList(typeof(HoneyAbility));
        everThere = _cachedHoneyList.Count;
        _plague = data.slimes is { count: > 0 };
    }

    protected override void OnTick()
    {
        if (SessionAssistant.logic is not { IsTimerSession: false, IsWon: false } logic) return;
        // Noted a frame before the move, because a move clears honey at once.
        if (logic.MovesCount < _prevMovesCount) moves.Enqueue(clearedBefore);
        (_prevMovesCount, clearedBefore) = (logic.MovesCount, Cleared);
        if (moves.Count > 0 && judging is not { Running: true }) judging = Run(MainRoutine(logic));
    }

    Steps MainRoutine(LevelLogic logic)
    {
        var session = SessionAssistant.main;
        using var pending = session.processing.Take(this);
        yield return Wait.Held(session.CanIWait, 0.3f);
        var before = moves.Dequeue();
        if ((moves.TryPeek(out var next) ? next : Cleared) == before && !logic.IsWon) yield return Run(Grow());
    }

    Steps Grow()
    {
        var places = new List<Slot>();
        foreach (var item in _cachedHoneyList)
            // What was cleared in this frame has no cell any more.
            if (((HoneyAbility)item).GetRoot() is Slot cell)
                foreach (var side in Utils.straightSides)
                    if (cell[side] is { } near && MayTake(near))
                        places.Add(near);
        if (places.Count == 0) yield break;
        var slot = places[Rand.Int(0, places.Count)];
        var honey = ContentAssistant.main.GetItem<HoneyAbility>(Constants.HONEY_ABILITY);
        honey.Initialize();
        everThere++;
        if (_plague && SessionAssistant.logic is CollectLevelLogic level && level.GetTask(Goal) is { } task) task.Need++;
        HoneyExtension.UpdateNearHoney(slot, true);
        using (slot.Reserve(this)) yield return Wait.Seconds(0.5f);
        slot.AddAbility(honey, true);
    }

    static bool MayTake(Slot slot) =>
        slot.GetAbility<HoneyAbility>() == null && slot.GetBlock() == null && slot.GetTransporter() == null && !slot.waitChip &&
        slot.GetChip() is { chipType: not Chip.LIZARD_CHIP_TYPE } && slot.GetShell() is not { blocker: true };
}
