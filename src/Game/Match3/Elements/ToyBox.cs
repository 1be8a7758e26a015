using Match3Level;

namespace Match3Engine;

/// <summary>A box with a toy inside.</summary>
public sealed class ToyBox : Chip
{
    public void Initialize(CellData data) { }
}
