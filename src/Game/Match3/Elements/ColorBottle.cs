using Match3Level;

namespace Match3Engine;

/// <summary>Collects chips of one colour after the other.</summary>
public sealed class ColorBottle : Block
{
    public void Initialize(CellData data) { }
}
