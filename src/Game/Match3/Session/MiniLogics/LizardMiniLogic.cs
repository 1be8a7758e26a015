using Brisvale.Game;

namespace Match3Engine;

/// <summary>Lizards climb one cell after every move. One that gets over the top of the board loses the level.</summary>
public sealed class LizardMiniLogic : ClimberMiniLogic
{
    const float ClimbTime = 0.2f;

    /// <summary>One of them had no cell above it.</summary>
    bool isBlocked;

    protected override Type Kind => typeof(Lizard);

    protected override Type HoleKind => typeof(LizardHole);

    protected override Constants.ChipType Goal => Constants.ChipType.Lizard;

    protected override void Move()
    {
        isBlocked = false;
        foreach (var climber in climbers)
        {
            var chip = ChipOf(climber);
            if (chip.destroing || chip.parentSlot == null) continue;
            var top = chip.parentSlot.slot.topSlot;
            if (top is null) isBlocked = true;
            else if (MayLeave(chip) && MayEnter(top))
                Go(Climb(chip, top));
        }
    }

    protected override Steps AfterMove()
    {
        if (!isBlocked) yield break;
        using var locked = ControlAssistant.LockInput(this);
        yield return SessionAssistant.main.UntilStill();
        // Whoever has just won stays a winner.
        if (SessionAssistant.logic!.IsComplete || !climbers.Exists(x => CanRunAway(ChipOf(x)))) yield break;
        escapePause = SessionAssistant.main.PauseSession(this);
        yield return Wait.Seconds(0.5f);
        LevelWindows.Offer(UIConstants.WINDOW_LIZARD_RUN_AWAY);
    }

    protected override void Hatch(ClimberHole hole)
    {
        var color = hole.color == -1 ? ChipSet.GetRandomSimpleChipId() : hole.color;
        FieldAssistant.main.GetNewLizard(hole.slot.x, hole.slot.y, hole.slot.Transform.Position, color);
    }

    static bool MayLeave(Chip chip) => !chip.LockSwap && !SessionAssistant.IsSlotLocked(chip.parentSlot!.slot, false);

    /// <summary>It waits below another lizard, and below whatever a player couldn't swap either.</summary>
    static bool MayEnter(Slot top) => !SessionAssistant.IsSlotLocked(top, false) &&
        top.GetChip() is null or { destroing: true } or { chipType: Chip.EMPTY_CHIP_TYPE } or { LockSwap: false, chipType: not Chip.LIZARD_CHIP_TYPE };

    Steps Climb(Chip chip, Slot top)
    {
        // What ends there, a bomb above all, does so in its own time.
        using (top.Reserve(this))
            while (top.GetChip() is { destroing: true })
                yield return Wait.Frame;
        if (chip == null || chip.destroing || chip.parentSlot == null || !MayEnter(top)) yield break;
        if (top.GetChip() is { chipType: Chip.EMPTY_CHIP_TYPE } empty) empty.HideChip();
        var other = top.GetChip();

        using var way = new Swap(chip, other, top.slotForChip!, Side.Top);
        while (way.Forward(ClimbTime))
        {
            yield return Wait.Frame;
            if (way.IsBroken) yield break;
        }

        way.Commit();
    }

    /// <summary>No cell lies anywhere above it.</summary>
    static bool CanRunAway(Chip chip)
    {
        if (chip.destroing || chip.parentSlot == null) return false;
        for (var y = chip.Y + 1; y < FieldAssistant.Height; y++)
            if (FieldAssistant.main.GetSlot(chip.X, y) != null)
                return false;
        return true;
    }
}
