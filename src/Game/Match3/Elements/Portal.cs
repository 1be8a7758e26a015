namespace Match3Engine;

/// <summary>Lets falling chips vanish in one cell and appear in another.</summary>
public sealed class Portal : Immovable
{
    internal Slot slot = null!;
    internal Portal? Connected;

    /// <summary>The end where chips go in.</summary>
    internal bool isInput;

    public override Chip? GetChip() => slot.GetChip();
}
