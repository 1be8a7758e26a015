namespace Brisvale.Game;

/// <summary>When an event runs: a line of the server's list, or of the built-in one.</summary>
public readonly record struct EventDates(string Id, int Start, int End)
{
    /// <summary>Raises an error for a text that is no such list. A date that can't be read is 0.</summary>
    public static List<EventDates> Parse(string json)
    {
        var data = JsonTree.Parse(json)?["data"] ?? throw new FormatException("the list of events has no \"data\"");
        var list = new List<EventDates>();
        foreach (var item in data.Items) list.Add(new(item["id"]?.Text ?? "", Date(item["start"]), Date(item["end"])));
        return list;

        static int Date(JsonTree? text) => DateTimeUtils.ParceDateString(text?.Text ?? "");
    }

    /// <summary>The event's days in the year in which they hold today; none out of season.</summary>
    public EventDates? ThisSeason()
    {
        var now = DateTimeUtils.GetCurrentTime();
        var years = Clock.Utc.Year - DateTimeUtils.UnixTimeToDateTime(Start).Year;
        if (DateTimeUtils.AddYears(Start, years) > now) years--;
        var season = this with { Start = DateTimeUtils.AddYears(Start, years), End = DateTimeUtils.AddYears(End, years) };
        return now < season.End ? season : null;
    }
}
