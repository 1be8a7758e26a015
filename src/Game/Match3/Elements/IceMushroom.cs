using Match3Level;

namespace Match3Engine;

/// <summary>Freezes itself and its neighbours.</summary>
public sealed class IceMushroom : Chip
{
    /// <summary>The level has nothing to add to it.</summary>
    public void Initialize(CellData? data) { }
}
