namespace Match3Engine;

/// <summary>Stone golems hop one cell to the left after every move, crush what lies there and leave a stone below.</summary>
public sealed class StoneGolemMiniLogic : ClimberMiniLogic
{
    const int StoneLayers = 2;

    protected override Type Kind => typeof(StoneGolem);

    protected override Type HoleKind => typeof(StoneGolemHole);

    protected override Constants.ChipType Goal => Constants.ChipType.StoneGolem;

    protected override void Move()
    {
        foreach (var climber in climbers)
        {
            var chip = ChipOf(climber);
            if (chip is { destroing: false, matching: false, parentSlot: not null } && chip.parentSlot.slot.leftSlot is { } left && IsFree(left))
                Go(Hop((StoneGolem)climber, chip, left));
        }
    }

    protected override void Hatch(ClimberHole hole) =>
        FieldAssistant.main.GetNewStoneGolem(hole.slot.x, hole.slot.y, hole.slot.Transform.Position);

    Steps Hop(StoneGolem golem, Chip chip, Slot left)
    {
        using var reserved = left.Reserve(this);
        chip.swappingAnim = true;
        try
        {
            golem.PlayAnim("Jump-start");
            yield return Wait.Seconds(0.25f);
            if (chip == null) yield break;
            golem.PlayAnim("Jump-process");
            yield return Wait.Seconds(AnimationAssistant.main.JumpToLeftSlot(chip.Transform, left.Transform.Position));
            if (chip == null) yield break;
            golem.PlayAnim("Jump-end");
            yield return Wait.Seconds(0.2f);
            // Something may have come there meanwhile; then it goes back by itself.
            if (chip != null && chip.parentSlot != null && MayCrush(left.GetChip())) Land(chip, left);
        }
        finally
        {
            if (chip != null) chip.swappingAnim = false;
        }
    }

    static void Land(Chip chip, Slot left)
    {
        // A conveyor would carry the chip away from under its stone.
        var below = left.bottomSlot is { } free && IsFree(free) && free.GetTransporter() == null ? free : null;
        if (left.GetChip() is { destroing: false } crushed)
        {
            Crush(crushed);
            if (below?.GetChip() is { destroing: false } lower) Crush(lower);
            AudioAssistant.Shot(Constants.BLOCK_CRUSH_SOUND);
        }

        chip.movementID = SessionAssistant.main.GetMovementID();
        left.Replace(chip);
        if (below is not null) FieldAssistant.main.GetNewBlock(below.x, below.y, StoneLayers, stone: true);
    }

    /// <summary>It waits before covers, and spares what the level needs.</summary>
    static bool IsFree(Slot slot) => !SessionAssistant.IsSlotLocked(slot, false) && MayCrush(slot.GetChip());

    static bool MayCrush(Chip? chip) => chip is null or { MayBeRemoved: true } or { destroing: true, chipType: Chip.GEM_CHIP_TYPE };

    /// <summary>What would survive the hit has no cell any more.</summary>
    static void Crush(Chip chip)
    {
        chip.ActivatePowerupNow();
        if (!chip.destroing) chip.HideChip();
    }
}
