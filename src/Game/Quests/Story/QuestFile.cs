/*
 * Turns the text of the quest file into tables by id. Read parses it, fills one table each for
 * chapters, event packs and animal areas, and then has Collect list the quests and groups of all
 * packs together. A pack and AllQuests hold the same Quest objects, so a change of state shows in
 * both. A fault throws before anything is returned, so QuestSystem keeps the tables it had.
 */
using System.IO;
using System.Linq;
using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>What the file "quests" holds, in its order.</summary>
public sealed class QuestFile
{
    public OrderedDictionary<string, Chapter> Chapters { get; } = [];

    public OrderedDictionary<string, EventPack> EventPacks { get; } = [];

    public OrderedDictionary<string, AnimalAreaPack> AnimalAreaPacks { get; } = [];

    /// <summary>Those of the days, then of the events, then of the animal areas.</summary>
    public OrderedDictionary<string, Quest> AllQuests { get; } = [];

    public OrderedDictionary<string, QuestGroup> AllQuestGroups { get; } = [];

    /// <summary>Throws an InvalidDataException that names the first fault.</summary>
    public static QuestFile Read(string text)
    {
        var root = Parse(text);
        var file = new QuestFile();
        // Count is taken before the chapter is added, so the first one gets No 1. That is also the
        // index of the second chapter, which NextChapter relies on.
        foreach (var element in Entries(root, "mainstory", "chapter"))
            Add(file.Chapters, element.Text("id"), new Chapter { No = file.Chapters.Count + 1 }.ReadXml(element), "chapters");
        foreach (var element in Entries(root, "events", "eventpack"))
            Add(file.EventPacks, element.Text("id"), BaseQuestPack.Create<EventPack>(element), "event packs");
        foreach (var element in Entries(root, "animalareas", "animalarea"))
            Add(file.AnimalAreaPacks, element.Text("id"), BaseQuestPack.Create<AnimalAreaPack>(element), "animal areas");
        // QuestSystem makes the chapter at index 0 the current one, so there has to be one.
        if (file.Chapters.Count == 0) throw root.Fault("there is no chapter");
        file.Collect();
        return file;
    }

    static XElement Parse(string text)
    {
        try
        {
            using var reader = XmlFile.Open(text);
            return XElement.Load(reader, LoadOptions.SetLineInfo);
        }
        catch (XmlException e)
        {
            // Malformed XML has to arrive as the one exception type that QuestSystem.ReadXml
            // catches.
            throw new InvalidDataException(e.Message, e);
        }
    }

    /// <summary>
    /// The root may itself be the section; a section that is absent yields no entries and no fault.
    /// </summary>
    static IEnumerable<XElement> Entries(XElement root, string section, string entry) => root.DescendantsAndSelf(section).Descendants(entry);

    static void Add<T>(OrderedDictionary<string, T> table, string id, T entry, string kind)
    {
        if (!table.TryAdd(id, entry)) throw new InvalidDataException($"two {kind} are called \"{id}\"");
    }

    /// <summary>
    /// Quest ids must differ across all packs, not just within one, because GetQuestByName looks
    /// them up by id alone.
    /// </summary>
    void Collect()
    {
        BaseQuestPack[] days = [.. Chapters.Values.SelectMany(x => x.Days.Values)];
        foreach (var (id, quest) in days.Concat(EventPacks.Values).Concat(AnimalAreaPacks.Values).SelectMany(x => x.Quests))
            Add(AllQuests, id, quest, "quests");
        foreach (var (id, group) in days.Concat(AnimalAreaPacks.Values).Concat(EventPacks.Values).SelectMany(x => x.QuestGroups))
            Add(AllQuestGroups, id, group, "groups");
    }
}
