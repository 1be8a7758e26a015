using Match3Level;

namespace Match3Engine;

/// <summary>Has to fall out of the board.</summary>
public sealed class SantaHat : CollectibleChip
{
    /// <summary>The level has nothing to add to it.</summary>
    public void Initialize(CellData? data) { }
}
