namespace Brisvale.Game;

/// <summary>For what comes by itself once on each of the player's calendar days. The record knows it, so a restart begins no new day.</summary>
public static class OnceADay
{
    static ProgressData Progress => StorageController.Instance!.Progress;

    /// <summary>It hasn't come today.</summary>
    public static bool IsDue(string what) => Progress.ShownOn != DailyBonusController.Today || !Progress.ShownToday.Contains(what);

    /// <summary>It comes now, for whatever reason.</summary>
    public static void Note(string what)
    {
        if (!IsDue(what)) return;
        if (Progress.ShownOn != DailyBonusController.Today) (Progress.ShownOn, Progress.ShownToday) = (DailyBonusController.Today, []);
        Progress.ShownToday.Add(what);
        StorageController.Instance!.SaveAll(fromMatch3: true);
    }
}
