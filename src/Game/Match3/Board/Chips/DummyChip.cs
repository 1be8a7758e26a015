namespace Match3Engine;

/// <summary>Holds a place under something that covers several cells; it goes when it lies bare.</summary>
public sealed class DummyChip : Chip
{
    /// <summary>Answers the message that destroys the chip; what lies on it may forbid that.</summary>
    public void DestroyChipFunction()
    {
        if (LockDestroy) destroing = false;
        else HideChip();
    }

    protected override void DoFocused()
    {
        base.DoFocused();
        HideChip();
    }
}
