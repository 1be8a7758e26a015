using Match3Engine;

namespace Brisvale.Game;

/// <summary>The level reached in one series.</summary>
public sealed class AdditionalMatch3Data
{
    [Unique] public Match3Type type;

    /// <summary>Empty for the main series.</summary>
    [Unique] public string key = "";

    [Within(0, 10_000)] public int level;
}
