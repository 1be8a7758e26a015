using Match3Level;

namespace Match3Engine;

/// <summary>Melts when something happens beside it.</summary>
public sealed class Snowflake : Chip
{
    /// <summary>The level has nothing to add to it.</summary>
    public void Initialize(CellData? data) { }
}
