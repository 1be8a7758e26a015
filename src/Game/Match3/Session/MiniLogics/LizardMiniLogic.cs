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

    protected override void Move()
    {
        isBlocked = false;
        foreach (var climber in climbers)
        {
            var chip = ChipOf(climber);
            if (chip.destroing || chip.parentSlot == null) continue;
            var top = chip.parentSlot.slot.topSlot;
            if (top is null) isBlocked = true;
            else if (!chip.parentSlot.slot.locked && !SessionAssistant.IsSlotLocked(top, false) && !IsLizard(top.GetChip()))
                Go(Climb(chip, top));
        }
    }

    protected override Steps AfterMove()
    {
        if (!isBlocked) yield break;
        using var locked = ControlAssistant.LockInput(this);
        yield return Wait.Until(SessionAssistant.main.CanIFinish);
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

    static bool IsLizard(Chip? chip) => chip is { destroing: false, chipType: Chip.LIZARD_CHIP_TYPE };

    static Steps Climb(Chip chip, Slot top)
    {
        var other = top.GetChip();
        if (other is { destroing: true } or { chipType: Chip.EMPTY_CHIP_TYPE })
        {
            other.HideChip();
            other = null;
        }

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
