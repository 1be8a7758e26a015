/*
 * Runs ContentCheck over the content and answers its questions about names through Knows. The
 * names of several kinds are gathered once, when the rule is made, while levels, quests and
 * components have ways of their own.
 */
using System.IO;
using System.Linq;
using Brisvale.Game;
using Match3Engine;

namespace Brisvale.Builder;

/// <summary>All templates, scenes and data assets can be made, and everything that they refer to or name is there.</summary>
sealed class TemplatesRule : Rule
{
    readonly QuestFile? story = ReadStory();
    readonly HashSet<string> levels = new(ContentFiles.List("resources/leveldesign", ".xml"), StringComparer.OrdinalIgnoreCase);
    /// <summary>
    /// What a name of each kind may be. For a LevelSeries it is the folder that holds the level
    /// files.
    /// </summary>
    readonly Dictionary<Type, HashSet<string>> names = new()
    {
        [typeof(EventItem)] = [.. ResourceManager.GetSpecialEventsSettings().items.OfType<EventItem>().Select(x => x.id)],
        [typeof(Building)] = [.. Assets.Load<TownMap>("Town/map")?.buildings.Select(plot => plot.id) ?? []],
        [typeof(Robot)] = [.. ResourceManager.GetRobotSettings().listRobot.Select(x => $"{x.robotID}")],
        [typeof(LevelMapResource)] = [.. ContentFiles.List("resources/LevelMap", ".xml").Select(file => Path.GetFileNameWithoutExtension(file)!)],
        [typeof(UIFUEObject)] = [.. UIGameFUEWindow.Names],
        [typeof(LevelSeries)] = [.. ContentFiles.List("resources/leveldesign", ".xml").Select(file => Path.GetFileName(Path.GetDirectoryName(file)!))],
    };

    public override IEnumerable<ContentError> Check() => ContentCheck.Run(Knows);

    /// <summary>None where it can't be read, which the rules on the story name.</summary>
    public static QuestFile? ReadStory()
    {
        try
        {
            return AssetBundlesLoader.GetSettingsXMLAsset(null, "quests") is { } text ? QuestFile.Read(text.Text) : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    bool Knows(object owner, Type kind, string name)
    {
        // Level "7" is looked for as st007.xml, in the folder of the owner's series, or of the
        // main one if the owner has none.
        if (kind == typeof(Level)) return levels.Contains($"resources/{(owner as IOfSeries)?.Series.Folder ?? LevelSeries.Main.Folder}/st{name.PadLeft(3, '0')}.xml");
        // With an unreadable story every quest passes, or each mention of one would be an error.
        if (kind == typeof(Quest)) return story is null || story.AllQuests.ContainsKey(name);
        if (names.TryGetValue(kind, out var known)) return known.Contains(name);
        // A class of components: a template has it.
        if (kind == typeof(UIBaseGift)) name = $"{Game.Constants.PATH_TO_UI_REWARD_BLUEPRINTS}/{name}";
        // A missing template leaves the list empty, so the name counts as unknown.
        var parts = new List<Component>();
        Templates.Get(name)?.GetAll(parts);
        return parts.Exists(kind.IsInstanceOfType);
    }
}
