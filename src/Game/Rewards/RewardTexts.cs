namespace Brisvale.Game;

/// <summary>Texts of the common sheet, where those of rewards and events lie.</summary>
static class RewardTexts
{
    public static string Get(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_COMMON);

    public static string Get(string key, params object[] values) => Language.Format(key, Constants.LOCALIZATION_SHEET_COMMON, values);

    /// <summary>In the form that goes with the number.</summary>
    public static string Count(string key, int count) => Get(Language.CurrentPf.GetPluralizedKey(key, count.ToString()), count);

    /// <summary>The countdown of whatever runs for days: "3 days" from two days on, rounded down; then "29:58:41".</summary>
    public static string TimeLeft(int seconds)
    {
        const int day = DateTimeUtils.SECONDS_IN_DAY;
        seconds = Math.Max(0, seconds);
        return seconds >= 2 * day ? Get("TimerFormat.OnlyDays", seconds / day) : $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";
    }
}
