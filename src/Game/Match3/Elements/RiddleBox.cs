using Match3Level;

namespace Match3Engine;

/// <summary>A box that throws chips.</summary>
public sealed class RiddleBox : Chip
{
    public void Initialize(CellData data) { }
}
