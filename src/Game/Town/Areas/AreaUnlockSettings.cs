using Match3Engine;

namespace Brisvale.Game;

/// <summary>At which level each area opens.</summary>
public sealed class AreaUnlockSettings : DataAsset
{
    public List<AreaUnlockPoint> AreaUnlockPoints = [];
}

public sealed class AreaUnlockPoint : IOfSeries
{
    public AreaType areaType;
    public Match3Type match3Type;

    /// <summary>Of the series; empty for the main one.</summary>
    public string key = "";

    [Names(typeof(Level))] public int Level;

    public LevelSeries Series => new(match3Type, key);
}
