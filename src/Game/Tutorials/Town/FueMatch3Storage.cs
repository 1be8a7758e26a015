using Brisvale.Game;

namespace Match3Engine;

/// <summary>The tutorials of the town that come with a level.</summary>
public sealed class FueMatch3Storage : DataAsset
{
    public List<FUEMatch3Data> fues = [];

    public bool disableFUE;

    /// <summary>Only a test build can do without them.</summary>
    public bool Disable => disableFUE && !ResourceManager.GetGeneralSettings().IsProductionBuild();

    public FUEMatch3Data? GetFUE(int level, Match3Type match3Type, string match3Key) =>
        fues.Find(x => x.GetMatch3FUE(level, match3Type, match3Key) is not null);
}

public sealed class FUEMatch3Data
{
    /// <summary>Of its template.</summary>
    [Unique] public string name = "";

    /// <summary>The first one says when it is due.</summary>
    public List<FUEMatch3Condition> conditions = [];

    /// <summary>It speaks of the part that the win has brought, and comes once that was given.</summary>
    public bool isAboutParts;

    public FUEMatch3Condition? GetMatch3FUE(int level, Match3Type match3Type, string match3Key) =>
        conditions.Find(x => x.level == level && x.match3Type == match3Type && x.match3Key == match3Key);
}

public sealed class FUEMatch3Condition : IOfSeries
{
    public Match3Type match3Type;
    public string match3Key = "";

    /// <summary>The one that the player has just reached.</summary>
    [Names(typeof(Level))] public int level;

    public LevelSeries Series => new(match3Type, match3Key);
}
