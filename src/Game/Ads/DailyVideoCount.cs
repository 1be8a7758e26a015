namespace Brisvale.Game;

/// <summary>How many videos were watched on the player's present day. The preferences keep it.</summary>
static class DailyVideoCount
{
    const string LastTVWatchedDate = "LastTVWatchedDate";
    const string OutOfMovesTVWatchedToday = "OutOfMovesTVWatchedToday";
    const string AddOneLifeTVWatchedToday = "AddOneLifeTVWatchedToday";

    /// <summary>When the day began, in UTC.</summary>
    static int Today => DateTimeUtils.DateTimeToUnixTime(DateTimeUtils.LocalNow.Date - Clock.LocalOffset);

    /// <summary>Only two occasions are counted; the others are never offered by the day.</summary>
    public static bool IsBelow(int limit, PlayType type) => KeyOf(type) is { } key && (Prefs.Int(LastTVWatchedDate) == Today ? Prefs.Int(key) : 0) < limit;

    public static void Add(PlayType type)
    {
        if (KeyOf(type) is not { } key) return;
        if (Prefs.Int(LastTVWatchedDate) != Today)
        {
            Prefs.Set(LastTVWatchedDate, Today);
            Prefs.Set(OutOfMovesTVWatchedToday, 0);
            Prefs.Set(AddOneLifeTVWatchedToday, 0);
        }

        Prefs.Set(key, Prefs.Int(key) + 1);
        Prefs.Save();
    }

    static string? KeyOf(PlayType type) => type switch
    {
        PlayType.OnOutOfMoves => OutOfMovesTVWatchedToday,
        PlayType.OnGetMoreLives => AddOneLifeTVWatchedToday,
        _ => null,
    };
}
