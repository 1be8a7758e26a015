using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Makes the quest file of the script's tables.</summary>
/// <param name="script">With those tables.</param>
/// <param name="seasons">Their settings, which say what each pays in.</param>
sealed class QuestFileWriter(Script script, XElement? seasons)
{
    const string SpeedUpPortrait = "tansy-happy";

    public XElement Write() => new("quests",
        new XElement("mainstory", Packs(QuestLine.Story).Select(chapter =>
            new XElement("chapter", new XAttribute("id", chapter.Key), new XAttribute("locationindex", chapter.First().Location),
                chapter.GroupBy(x => x.Day).Select(day => new XElement("day", day.Select(Write)))))),
        // Nobody builds a snowman in summer: what is left waits for the next season.
        new XElement("events", Packs(QuestLine.Season).Select(x => Write("eventpack", x, new XAttribute("continueWhenAnyQuestComplete", false)))),
        new XElement("animalareas", Packs(QuestLine.AnimalArea).Select(x => Write("animalarea", x))));

    IEnumerable<IGrouping<string, QuestRow>> Packs(QuestLine line) => script.Quests.Where(x => x.Line == line).GroupBy(x => x.Pack);

    XElement Write(string kind, IGrouping<string, QuestRow> pack, params XAttribute[] more) =>
        new(kind, new XAttribute("id", pack.Key), more, new XElement("quests", pack.Select(Write)));

    XElement Write(QuestRow quest)
    {
        var next = script.After(quest).Select(x => x.Id);
        if (quest is { Line: QuestLine.Story, ClosingText: null } && quest == script.Beside(quest).Last()) next = next.Append(Quest.NextDayToken);
        var isSeason = quest.Line == QuestLine.Season;
        return NodeList.Element("quest", new
        {
            id = quest.Id,
            title = quest.Title,
            icon = quest.Icon,
            priceStars = quest.Price,
            priceType = isSeason ? CurrencyOf(quest.Pack) : null,
            eventsquest = isSeason ? "true" : null,
            autostart = quest == script.Quests[0] ? "true" : null,
            duration = quest.Duration,
            speedupcharacter = quest.Duration > 0 ? SpeedUpPortrait : null,
            questsOnStart = "",
            questsOnFinish = string.Join(',', next),
            onavailable = "",
            onstart = quest.StartScene,
            onfinish = quest.FinishScene,
        });
    }

    /// <summary>What a season's levels and gifts bring pays for its quests. One that has no currency of its own takes coins.</summary>
    string CurrencyOf(string season) =>
        (string?)seasons?.Descendants("SpecialEventItem").FirstOrDefault(x => (string?)x.Attribute("id") == season)
            ?.Descendants("CurrencyPart").FirstOrDefault()?.Attribute("currencyType") ?? nameof(SoftCurrencyType.Coins);
}
