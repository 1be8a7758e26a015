namespace Match3Engine;

/// <summary>Ties a chip to its cell.</summary>
public sealed class Lock : ChipBehaviour
{
    /// <summary>Ropes left.</summary>
    internal int power;

    /// <summary>With one rope left, it is the left one.</summary>
    internal bool isLockFlipped;

    internal Slot slot = null!;

    public override Chip? GetChip() => slot.GetChip();

    public void Initialize() { }

    /// <summary>A match in its cell; true when it goes no further.</summary>
    public bool ProcessMatchIn() => false;

    public bool ProcessExplodeIn() => false;

    public bool ProcessMatchNear(int nearId) => false;

    /// <summary>The ropes shake.</summary>
    public void OnClickLocks() { }
}
