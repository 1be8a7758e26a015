using System.IO;
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>A rule that looks at the story as the game gets it, so it holds for compiled and for hand-written assets alike.</summary>
abstract class StoryRule : Rule
{
    protected const string Settings = "resources/SettingsBundles/";
    protected const string QuestsName = Settings + "quests.xml";

    readonly List<ContentError> errors = [];

    protected QuestFile Story { get; private set; } = null!;

    public sealed override IEnumerable<ContentError> Check()
    {
        if (AssetBundlesLoader.GetSettingsXMLAsset(null, "quests") is not { } text) return [];
        try
        {
            Story = QuestFile.Read(text.Text);
        }
        catch (InvalidDataException e)
        {
            return [new ContentError(QuestsName, 0, e.Message)];
        }

        CheckStory();
        return errors;
    }

    protected abstract void CheckStory();

    protected void Fault(Source at, string text) => errors.Add(new ContentError(at.File, at.Line, text));

    /// <summary>A quest is named at its scene in the script, where it has one.</summary>
    protected void Fault(Quest quest, string text) =>
        Fault(Scenes(quest).Select(x => Source.Parse(x.cutSceneName)).FirstOrDefault(x => x != null) ?? new Source(QuestsName, 0),
            $"quest \"{quest.Id}\": {text}");

    protected static QuestObject? Scene(string name, string folder = ActionManager.QuestFolder) =>
        name.Length == 0 ? null : AssetBundlesLoader.GetDatacard(folder, name) as QuestObject;

    protected static IEnumerable<QuestObject> Scenes(Quest quest) =>
        new[] { quest.ActionsOnAvailable, quest.ActionsOnStart, quest.ActionsOnFinish }.Select(x => Scene(x)).OfType<QuestObject>();

    /// <summary>All cutscenes, each with its place in the script, or else its file.</summary>
    protected static IEnumerable<(Source At, QuestObject Scene)> AllScenes()
    {
        string[] folders = [ActionManager.QuestFolder, Constants.PATH_TO_SHOP_CUTSCENE_ACTIONS, Constants.PATH_TO_TRAINING_CUTSCENE_ACTIONS];
        foreach (var folder in folders)
            foreach (var file in ContentFiles.List(Settings + folder, ".xml"))
                if (Scene(Path.GetFileNameWithoutExtension(file), folder) is { } scene)
                    yield return (Source.Parse(scene.cutSceneName) ?? new Source(file, 0), scene);
    }

    protected static List<ActionNode> Nodes(QuestObject? scene) => [.. scene?.stage.Where(x => x.enable).SelectMany(x => x.action) ?? []];

    /// <summary>Those that have to start or end before it opens.</summary>
    protected IEnumerable<Quest> Unlockers(Quest quest) => Story.AllQuests.Values.Where(x => x.QuestsOnStart.Contains(quest.Id)
        || x.QuestsOnFinish.Contains(quest.Id));

    /// <summary>It, and all that it waits for, directly or not.</summary>
    protected HashSet<Quest> WayTo(Quest quest)
    {
        HashSet<Quest> way = [quest];
        var open = new Queue<Quest>(way);
        while (open.TryDequeue(out var next))
            foreach (var earlier in Unlockers(next).Where(way.Add))
                open.Enqueue(earlier);
        return way;
    }
}
