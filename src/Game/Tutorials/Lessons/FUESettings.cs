namespace Match3Engine;

/// <summary>Which lesson belongs to which level.</summary>
public sealed class FUESettings : DataAsset
{
    // Names of the assets.
    public const string Lessons = "FUESettings";
    public const string Demos = "FUEDemos";

    /// <summary>The first one that fits is taken. Those with the same key count as one lesson.</summary>
    public List<FUEItem> settings = [];

    public FUEItem? GetFUE(int level, Match3Type match3Type, string match3Key) =>
        settings.Find(item => item.steps.Exists(x => x.condition.IsEqual(match3Type, match3Key, level)));
}
