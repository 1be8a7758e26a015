using Match3Level;

namespace Match3Engine;

/// <summary>Honey grows by one cell after every move that cleared none.</summary>
public sealed class HoneyMiniLogic : LevelMiniLogic
{
    const int Goal = (int)Constants.ChipType.Honey;

    /// <summary>All honey of the board, kept by the board.</summary>
    List<Behaviour> _cachedHoneyList = [];

    /// <summary>The goal is to clear all that there ever was.</summary>
    CollectingTask? task;

    public override void Initialize(FieldData data)
    {
        IsComplete = true;
        _cachedHoneyList = FieldAssistant.main.ForceCachedItemsList(typeof(HoneyAbility));
        if (_cachedHoneyList.Count == 0) return;
        if (data.slimes is { count: > 0 } && SessionAssistant.logic is CollectLevelLogic logic)
            logic.AddTask(task = new PanelCollectingTask(Goal, _cachedHoneyList.Count));
        Run(MainRoutine());
    }

    Steps MainRoutine()
    {
        Func<bool> atRest = SessionAssistant.main.CanIWait;
        var logic = SessionAssistant.logic!;
        yield return Wait.Frame;
        if (logic.IsTimerSession) yield break;
        while (!logic.IsFinished)
        {
            // Noted before the move, because a move clears honey at once.
            var (moves, honey) = (logic.MovesCount, _cachedHoneyList.Count);
            yield return Wait.Frame;
            if (logic.MovesCount >= moves) continue;
            yield return Wait.Until(atRest);
            yield return Wait.Seconds(0.3f);
            if (_cachedHoneyList.Count >= honey && !logic.IsFinished) yield return Run(Grow());
        }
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
        HoneyExtension.UpdateNearHoney(slot, true);
        yield return Wait.Seconds(0.5f);
        slot.AddAbility(honey, true);
        if (task is not null) task.Need++;
    }

    static bool MayTake(Slot slot) =>
        slot.GetAbility<HoneyAbility>() == null && slot.GetBlock() == null && slot.GetTransporter() == null && !slot.waitChip &&
        slot.GetChip() is { chipType: not Chip.LIZARD_CHIP_TYPE } && slot.GetShell() is not { blocker: true };
}
