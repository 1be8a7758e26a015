using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>The days of the story that play in one part of the town.</summary>
public sealed class Chapter
{
    public string Id = "";
    public OrderedDictionary<int, Day> Days = [];

    /// <summary>0 in a chapter without days.</summary>
    public int CurrentDayId;

    /// <summary>Its place in the story, from 1.</summary>
    public int No;

    public int LocationIndex;

    public Chapter ReadXml(XElement element)
    {
        Id = element.Text("id");
        LocationIndex = element.Number("locationindex");
        foreach (var child in element.Descendants("day"))
        {
            var day = BaseQuestPack.Create<Day>(child);
            (day.Id, day.ParentChapter) = (Days.Count + 1, this);
            Days.Add(day.Id, day);
        }

        CurrentDayId = Math.Min(1, Days.Count);
        return this;
    }

    public Day? GetCurrentDay() => Days.GetValueOrDefault(CurrentDayId);

    /// <summary>After the last day, the next chapter.</summary>
    public void NextDay()
    {
        if (Days.ContainsKey(CurrentDayId + 1))
        {
            CurrentDayId++;
            RunZeroQuests();
            return;
        }

        if (QuestSystem.Instance is not { } system) return;
        AnalyticsController.Instance?.TrackLocation(new TrackLocationData(system.CurrentChaperId, "restored"));
        system.NextChapter();
        AnalyticsController.Instance?.TrackLocation(new TrackLocationData(system.CurrentChaperId, "opened"));
    }

    public void RunZeroQuests() => GetCurrentDay()?.RunZeroQuests();

    public void Update() => GetCurrentDay()?.Update();
}
