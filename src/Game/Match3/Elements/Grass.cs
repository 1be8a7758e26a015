namespace Match3Engine;

/// <summary>Grows under the chips of a cell.</summary>
public sealed class Grass : Immovable
{
    /// <summary>Layers left.</summary>
    public int level = 1;

    /// <summary>One for each number of layers.</summary>
    public Sprite[] sprites = [];

    internal Slot slot = null!;

    public override Chip? GetChip() => slot.GetChip();

    /// <summary>A blast in its cell.</summary>
    public bool ProcessExplodeIn() => false;
}
