namespace Brisvale.Game;

/// <summary>The texts of rewards and events lie in the common sheet.</summary>
static class RewardTexts
{
    public static string Get(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_COMMON);

    public static string Get(string key, params object[] values) => string.Format(Get(key), values);

    /// <summary>In the form that goes with the number.</summary>
    public static string Count(string key, int count) => Get(Language.CurrentPf.GetPluralizedKey(key, count.ToString()), count);

    /// <summary>Days and hours; on the last day hours and minutes.</summary>
    public static string TimeLeft(int seconds)
    {
        var left = TimeSpan.FromSeconds(seconds);
        return left.Days != 0 ? Get("TimerFormat.Days", left.Days, left.Hours) : Get("TimerFormat.Hours", left.Hours, left.Minutes);
    }
}
