using System.Globalization;
using System.Text.Json.Nodes;

namespace Brisvale.LocalServer;

/// <summary>A list of events that is marked as "yearly". The game starts whatever is listed, so only those in season are sent.</summary>
public static class Seasons
{
    const string Form = "yyyy-MM-dd";

    /// <summary>With the dates of this season; none for a file that is missing or isn't marked.</summary>
    public static object[]? Running(string file, DateTime now)
    {
        if (!File.Exists(file) || JsonNode.Parse(File.ReadAllText(file)) is not JsonObject list || (bool?)list["yearly"] != true) return null;
        var running = new List<object>();
        foreach (var item in list["data"]!.AsArray())
        {
            DateTime start = Read(item!["start"]), end = Read(item["end"]);
            var years = now.Year - start.Year;
            if (start.AddYears(years) > now) years--;
            if (now < end.AddYears(years))
                running.Add(new { id = (string?)item["id"], start = Write(start.AddYears(years)), end = Write(end.AddYears(years)) });
        }
        return [.. running];
    }

    static DateTime Read(JsonNode? date) => DateTime.ParseExact((string)date!, Form, CultureInfo.InvariantCulture);

    static string Write(DateTime date) => date.ToString(Form, CultureInfo.InvariantCulture);
}
