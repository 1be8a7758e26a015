namespace Match3Engine;

/// <summary>The place for one chip in a cell.</summary>
public sealed partial class SlotForChip : Behaviour
{
    internal Chip? chip;
    internal Slot slot = null!;

    public Chip? GetChip() => chip;
}
