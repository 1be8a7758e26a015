namespace Match3Engine;

/// <summary>Fills a cell for good: it never moves, matches or goes.</summary>
public sealed class Empty : ChipBehaviour
{
    Chip chip = null!;

    public override Chip GetChip() => chip;

    /// <summary>Answers the message that destroys the chip: it stays.</summary>
    public void DestroyChipFunction() => chip.destroing = false;

    protected override void OnCreate()
    {
        chip = Host.Get<Chip>()!;
        chip.chipType = Chip.EMPTY_CHIP_TYPE;
        chip.LockSwap = true;
        chip.LockDestroy = true;
        chip.LockMatch = true;
        chip.LockGravity = true;
        chip.LockReplace = true;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);
}
