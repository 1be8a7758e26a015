using Match3Level;

namespace Match3Engine;

/// <summary>A flower that changes its colour with each hit.</summary>
public sealed class ColoredItem : Chip
{
    public void Initialize(CellData data) { }
}
