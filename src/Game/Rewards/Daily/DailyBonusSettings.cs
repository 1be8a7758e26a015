namespace Brisvale.Game;

public sealed class DailyBonusSettings : DataAsset
{
    /// <summary>There is a daily gift.</summary>
    public bool newDailyBonus = true;

    /// <summary>After so many days it begins again.</summary>
    public int circleSize = 7;

    /// <summary>Introduces the daily gift.</summary>
    public string? cutsceneName;

    /// <summary>Seconds from a gift to the reminder of the next one.</summary>
    public int offset24 = 86400;

    public bool activateLocalBonusSystem;
}
