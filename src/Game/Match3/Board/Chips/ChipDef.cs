namespace Match3Engine;

/// <summary>Remembers the locks of a chip, for whoever changes them for a while.</summary>
public sealed class ChipDef
{
    (bool Swap, bool Destroy, bool Gravity, bool Match, bool Replace) locks;

    public ChipDef(Chip chip) => Set(chip);

    /// <summary>Those of its abilities count too.</summary>
    public void Set(Chip chip) => locks = (chip.LockSwap, chip.LockDestroy, chip.LockGravity, chip.LockMatch, chip.LockReplace);

    /// <summary>They all become the chip's own.</summary>
    public void Restore(Chip chip) => (chip.LockSwap, chip.LockDestroy, chip.LockGravity, chip.LockMatch, chip.LockReplace) = locks;
}
