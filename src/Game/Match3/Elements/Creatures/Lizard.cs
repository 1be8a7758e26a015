namespace Match3Engine;

/// <summary>Climbs over the board and counts as a chip of its colour. Any match or blast catches it.</summary>
public sealed class Lizard : Collectible
{
    internal Chip chip = null!;

    public override int Gives(int goal) => goal == (int)Constants.ChipType.Lizard ? 1 : 0;

    public override Chip GetChip() => chip;

    /// <summary>Answers the message that destroys the chip.</summary>
    public void DestroyChipFunction()
    {
        Tell.Goal(this, (int)Constants.ChipType.Lizard);
        AudioAssistant.Shot(Constants.JAM_BOTTOM_SOUND);
        // It doesn't merge into the bomb of a large match.
        chip.collapseToPowerup = false;
        if (chip.parentSlot != null) Tell.ChipGone(chip.parentSlot.slot);
        chip.ParentRemove();
        Destroy(Host);
    }

    protected override void OnCreate()
    {
        chip = Host.Get<Chip>()!;
        chip.chipType = Chip.LIZARD_CHIP_TYPE;
        chip.LockReplace = true;
        cId = chip.id;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnFirstFrame()
    {
        if (chip.animations != null) chip.animations.PlayIdleAnimation(chip.animController, queued: true);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);
}
