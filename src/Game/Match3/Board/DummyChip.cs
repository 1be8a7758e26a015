namespace Match3Engine;

/// <summary>Holds a place under something that covers several cells; it goes when it lies bare.</summary>
public sealed class DummyChip : Chip
{
    protected override void DoFocused()
    {
        base.DoFocused();
        HideChip();
    }
}
