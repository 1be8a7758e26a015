using Match3Engine;

namespace Brisvale.Game;

/// <summary>At which level each area opens.</summary>
public sealed class AreaUnlockSettings : DataAsset
{
    public List<AreaUnlockPoint> AreaUnlockPoints = [];
}

public sealed class AreaUnlockPoint : IOfSeries
{
    [Unique] public AreaType areaType;
    public Match3Type match3Type;

    /// <summary>Of the series; empty for the main one.</summary>
    public string key = "";

    [Within(1, 10_000, rises: true), Names(typeof(Level))] public int Level;

    public LevelSeries Series => new(match3Type, key);
}
