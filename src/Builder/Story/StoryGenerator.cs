/*
 * Turns the story scripts into the game's quest settings, cutscene assets, quest database and
 * portrait templates. Run reads all scripts into one Script before anything is compiled, because a
 * Director looks up quests and cast there while it stages a scene. Faults from reading, checking
 * and compiling go through the same local function to the Generation, with their place in the
 * script.
 */
using System.IO;
using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Makes the quest file, the cutscenes, the portraits and their texts of the script in content/story.</summary>
sealed class StoryGenerator : Generator
{
    const string Settings = "resources/SettingsBundles/";

    public override void Run(Generation work)
    {
        void Fault(Source at, string text) => work.Fault(at.File, at.Line, text);

        var script = new Script();
        foreach (var file in work.List("story", "*.md").Where(x => Path.GetFileName(x) != "README.md"))
            new ScriptReader(script, file, Fault).Read(File.ReadAllLines(work.PathOf(file)));
        // Without a quest or a map nothing is written, but faults found while reading are already
        // reported.
        if (script.Quests.Count == 0 || MapFile.Read(work) is not { } map) return;
        // The check can ask whether the quest folder has an asset. What it reports isn't looked at
        // here, so the writing goes on.
        new ScriptCheck(script, asset => work.Has(FileOf(ActionManager.QuestFolder, asset)), Fault).Run();

        work.Write(Settings + "quests.xml", new QuestFileWriter(script, work.ReadXml(Settings + "SpecialEventsSettings.xml")).Write());
        foreach (var quest in script.Quests)
        {
            work.Texts.Add("Quests", quest.Id + ".Title", quest.Title);
            if (quest.ClosingText is { } text) work.Texts.Add("Quests", quest.Id + ".Text", text);
        }

        var database = new QuestsDatabaseWriter();
        foreach (var scene in script.Scenes)
        {
            // A Director keeps the state of one scene, so each scene needs a new one. Compiling
            // also adds window captions to the texts, and a step that faults is reported and left
            // out.
            var compiled = new Director(script, scene, map, work.Texts).Compile(Fault);
            work.Write(FileOf(FolderOf(scene), scene.Asset), compiled);
            if (scene.Kind == SceneKind.Quest) database.Note(scene.Owner, compiled);
        }

        work.Write(Settings + "QuestsDatabase.xml", database.Write());
        work.Write("templates/DialogueBlueprints/portraits.xml",
            new XElement("Templates", script.Cast.Values.SelectMany(role => role.Moods.Select(mood => Portrait(role, mood)))));
    }

    static string FileOf(string folder, string asset) => $"{Settings}{folder}/{asset}.xml";

    /// <summary>The shop looks for the scenes of its guests among those of the story.</summary>
    static string FolderOf(SceneText scene) => scene.Kind switch
    {
        SceneKind.Shop when !scene.Steps.Exists(x => x.Kind == StepKind.Enter) => Constants.PATH_TO_SHOP_CUTSCENE_ACTIONS,
        SceneKind.Training => Constants.PATH_TO_TRAINING_CUTSCENE_ACTIONS,
        _ => ActionManager.QuestFolder,
    };

    static XElement Portrait(Role role, string mood)
    {
        var portrait = NodeList.Element("Ui", new { name = $"{role.Id}-{mood}", at = "bottom", pivot = "0.5 0.5", size = "10 10" });
        // Roles with the same portrait share a puppet and differ by skin; the clip depends on the
        // mood alone, so a new mood needs one clip for all roles.
        portrait.Add(NodeList.Element("UiPuppet", new { data = $"cast/{role.Portrait}-portrait", skin = role.Skin, takesPointer = false }),
            NodeList.Element("MachinePlayer", new { data = "cast/portrait-" + mood }));
        return portrait;
    }
}
