using System.Globalization;

namespace Brisvale.Game;

public enum TimeOfDay
{
    Day,
    Night,
    Morning,
    Evening,
}

/// <summary>Time stamps are whole seconds since 1970-01-01 in UTC.</summary>
public static class DateTimeUtils
{
    public const int SECONDS_IN_DAY = 86400;

    public static readonly DateTime UnixStartDate = new(1970, 1, 1);

    /// <summary>Seconds by which the player's clock is ahead of UTC.</summary>
    public static int UtcOffset => (int)Clock.LocalOffset.TotalSeconds;

    /// <summary>What the player's clock reads.</summary>
    public static DateTime LocalNow => Clock.Utc + Clock.LocalOffset;

    public static int GetCurrentTime() => DateTimeToUnixTime(Clock.Utc);

    public static long GetCurrentTimeInMs() => (long)(Clock.Utc - UnixStartDate).TotalMilliseconds;

    public static DateTime UnixTimeToDateTime(int unixTime) => UnixStartDate.AddSeconds(unixTime);

    /// <summary>Takes the reading of the date as UTC, whatever its kind.</summary>
    public static int DateTimeToUnixTime(DateTime dateTime) => (int)(dateTime - UnixStartDate).TotalSeconds;

    /// <summary>The same day and time in another year.</summary>
    public static int AddYears(int unixTime, int years) => DateTimeToUnixTime(UnixTimeToDateTime(unixTime).AddYears(years));

    /// <summary>What the player's clock reads, as a time stamp: as if it were UTC.</summary>
    public static int GetCurrentLocalTime() => GetCurrentTime() + UtcOffset;

    /// <summary>When the player's day began.</summary>
    public static int GetCurrentLocalDate0HourTimeUtc() => GetCurrentTime() - GetCurrentLocalTime() % SECONDS_IN_DAY;

    public static int GetCurrentUtcDate0HourTime() => GetCurrentTime() / SECONDS_IN_DAY * SECONDS_IN_DAY;

    /// <summary>Whether the player's clock is in that quarter of the day; night begins at 0.</summary>
    public static bool IsTimeOfDay(TimeOfDay timeOfDay)
    {
        var now = LocalNow.Hour switch
        {
            < 6 => TimeOfDay.Night,
            < 12 => TimeOfDay.Morning,
            < 18 => TimeOfDay.Day,
            _ => TimeOfDay.Evening,
        };
        return now == timeOfDay;
    }

    /// <summary>Whether it is now between two days after the start, both ends included.</summary>
    public static bool IsTimeBetweenDays(int startTime, int day, int daysCount)
    {
        var now = GetCurrentTime();
        return startTime + day * SECONDS_IN_DAY <= now && now <= startTime + (day + daysCount) * SECONDS_IN_DAY;
    }

    /// <summary>The start of a day written as 2026-03-08; 0 for anything else.</summary>
    public static int ParceDateString(string value) =>
        DateTime.TryParseExact(value, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? DateTimeToUnixTime(date)
            : 0;

    /// <summary>The time stamp of a moment that was written down in the player's time.</summary>
    public static int UnixTimeToLocalTime(int time) => time - UtcOffset;
}
