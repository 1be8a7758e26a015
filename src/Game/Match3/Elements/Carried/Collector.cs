namespace Match3Engine;

/// <summary>Marks a cell through which carried items leave the board.</summary>
public sealed class Collector : Immovable
{
    internal Slot slot = null!;

    public override Chip? GetChip() => slot.GetChip();
}
