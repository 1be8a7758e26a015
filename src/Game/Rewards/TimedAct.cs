namespace Brisvale.Game;

/// <summary>Something that runs for some days from a date in UTC, once or again and again.</summary>
public abstract class TimedAct : DataAsset
{
    [Within(1970, 2037)] public int year = 1970;
    [Within(1, 12)] public int month = 1;

    /// <summary>In place of one that the month lacks, its last.</summary>
    [Within(1, 31)] public int day = 1;

    [Within(0, 23)] public int hour;
    [Within(0, 59)] public int minute;
    [Within(0, 59)] public int second;
    [Within(0, 366)] public int dayOfDuration;
    [Within(0, 24 * 366)] public int hourOfDuration;

    /// <summary>Days from one start to the next; with 0 it runs once.</summary>
    [Within(0, 366)] public int repeatDays;

    /// <summary>Without a next level there is nothing to take part with.</summary>
    public virtual bool IsForPlayer => HasLevels;

    protected static bool HasLevels => GameController.Instance is not { HasNextLevel: false };

    protected static ProgressData Progress => StorageController.Instance!.Progress;

    /// <summary>Seconds from one start to the next.</summary>
    int Period => repeatDays * DateTimeUtils.SECONDS_IN_DAY;

    /// <summary>The player takes part from this level on.</summary>
    protected abstract int OpenLevel { get; }

    public int GetDuration() => dayOfDuration * DateTimeUtils.SECONDS_IN_DAY + hourOfDuration * 3600;

    /// <summary>The latest start; before the first one, that one.</summary>
    public int GetStartUnixTime()
    {
        var first = DateTimeUtils.DateTimeToUnixTime(new DateTime(year, month, Math.Min(day, DateTime.DaysInMonth(year, month)), hour, minute, second));
        return Period <= 0 ? first : first + Math.Max(0, UtilityTools.GetTrustedTime() - first) / Period * Period;
    }

    /// <summary>Until the next run; 0 during one, and none after the last.</summary>
    public int? GetSecondsToStart()
    {
        var sinceLatest = UtilityTools.GetTrustedTime() - GetStartUnixTime();
        return sinceLatest < 0 ? -sinceLatest : sinceLatest < GetDuration() ? 0 : Period > 0 ? Period - sinceLatest : null;
    }

    public int GetEndUnixTime() => GetStartUnixTime() + GetDuration();

    public int GetSecondsLeft() => Math.Max(0, GetEndUnixTime() - UtilityTools.GetTrustedTime());

    /// <summary>Whatever the player's level.</summary>
    public bool ActInEvent() => UtilityTools.CheckTimeOpen(GetStartUnixTime(), GetDuration());

    /// <summary>It runs, and the player takes part or can do so.</summary>
    public virtual bool ActIsOpen() => ActInEvent() && Progress.MaxMatch3Level >= OpenLevel && IsForPlayer;

    /// <summary>Whether that moment lies in the latest run.</summary>
    protected bool Holds(int time) => GetStartUnixTime() < time && time < GetEndUnixTime();
}
