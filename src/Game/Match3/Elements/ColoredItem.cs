using Match3Level;

namespace Match3Engine;

/// <summary>A flower that changes its colour with each hit.</summary>
public sealed class ColoredItem : Chip
{
    public void Initialize(CellData data) { }

    /// <summary>To its next colour; false when it can't change now.</summary>
    public bool ChangeColor() => false;
}
