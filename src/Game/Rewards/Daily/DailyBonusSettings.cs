namespace Brisvale.Game;

public sealed class DailyBonusSettings : DataAsset
{
    /// <summary>There is a daily gift.</summary>
    public bool newDailyBonus = true;

    /// <summary>After so many days it begins again. The window has places for a week.</summary>
    [Within(1, 7)] public int circleSize = 7;

    /// <summary>Introduces the daily gift.</summary>
    public string? cutsceneName;

    /// <summary>Seconds from a gift to the reminder of the next one.</summary>
    [Within(3600, 7 * 24 * 3600)] public int offset24 = 86400;

    public bool activateLocalBonusSystem;
}
