namespace Brisvale.Game;

/// <summary>For what comes by itself once on each of the player's calendar days. The record knows it, so a restart begins no new day.</summary>
public static class OnceADay
{
    static ProgressData Progress => StorageController.Instance!.Progress;

    /// <summary>Who flies west over midnight is still in the day that had begun.</summary>
    static int Today => DailyBonusController.Today is var day && day == Progress.ShownOn - 1 ? Progress.ShownOn : day;

    /// <summary>It hasn't come today.</summary>
    public static bool IsDue(string what) => Progress.ShownOn != Today || !Progress.ShownToday.Contains(what);

    /// <summary>It comes now, for whatever reason.</summary>
    public static void Note(string what)
    {
        if (!IsDue(what)) return;
        if (Progress.ShownOn != Today) (Progress.ShownOn, Progress.ShownToday) = (Today, []);
        Progress.ShownToday.Add(what);
        StorageController.Instance!.SaveAll(fromMatch3: true);
    }
}
