using Match3Engine;

namespace Brisvale.Game;

/// <summary>Which levels the screenshot bot takes pictures of, and where they go.</summary>
public sealed class ScreenshotBotSettings : DataAsset
{
    /// <summary>Name of a picture's file; {0} is the level's number.</summary>
    public string path = "";

    public Match3Type match3Type;

    /// <summary>Empty for the main series.</summary>
    public string match3TypeKey = "";

    public int minLevel;

    /// <summary>The first level that is left out.</summary>
    public int maxLevel = 100;

    /// <summary>Every level begins with this seed; below 0 chance goes on as it is.</summary>
    public int randomSeed = -1;
}
