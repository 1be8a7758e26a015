using Match3Level;

namespace Match3Engine;

/// <summary>Covers several cells and fills up with each match beside it.</summary>
public sealed class Pumpkin : Ability
{
    public void Initialize(CellData data) { }

    /// <summary>Lies over the middle of its cells.</summary>
    public void SetPosition() { }
}
