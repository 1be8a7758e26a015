namespace Match3Engine;

/// <summary>A chip's own locks as they were before something covered it.</summary>
readonly record struct ChipLocks(bool Swap, bool Destroy, bool Gravity, bool Match, bool Replace)
{
    public static ChipLocks Of(Chip chip) =>
        new(chip._lockSwap, chip._lockDestroy, chip._lockGravity, chip._lockMatch, chip._lockReplace);

    public void GiveBack(Chip chip)
    {
        chip.LockSwap = Swap;
        chip.LockDestroy = Destroy;
        chip.LockGravity = Gravity;
        chip.LockMatch = Match;
        chip.LockReplace = Replace;
    }
}
