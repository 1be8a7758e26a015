using System.Xml.Linq;

namespace Brisvale.LocalServer;

/// <summary>When the firework contest runs: the game's own settings, whose dates are in UTC.</summary>
public static class ContestCalendar
{
    const int Day = 24 * 60 * 60;

    /// <summary>The contest that somebody has joined at that moment; none for its very start, or between two. All in seconds since 1970.</summary>
    /// <param name="file">Without one, all times are one contest.</param>
    /// <param name="joined">As the save has it.</param>
    public static (long Start, long End)? Find(string file, long joined)
    {
        if (!File.Exists(file)) return (long.MinValue, long.MaxValue);
        var contest = XDocument.Load(file).Root!;
        var (year, month) = (Number("year", 1970), Number("month", 1));
        // As in the game: in place of a day that the month lacks, its last.
        var day = Math.Min(Number("day", 1), DateTime.DaysInMonth(year, month));
        var start = new DateTimeOffset(year, month, day, Number("hour"), Number("minute"), Number("second"), TimeSpan.Zero).ToUnixTimeSeconds();
        var period = Number("repeatDays") * Day;
        if (period > 0) start += Math.Max(0, joined - start) / period * period;
        var end = start + Number("dayOfDuration") * Day + Number("hourOfDuration") * 3600;
        return start < joined && joined < end ? (start, end) : null;

        int Number(string name, int missing = 0) => (int?)contest.Attribute(name) ?? missing;
    }
}
