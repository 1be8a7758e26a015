namespace Brisvale.Game;

/// <summary>The player's group in tests of level variants.</summary>
public sealed class ABTestData : BaseData
{
    public string groupId = "";

    /// <summary>The level of which a variant was loaded last.</summary>
    public int level;

    public int variant;
}
