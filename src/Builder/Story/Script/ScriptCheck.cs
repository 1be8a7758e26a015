/*
 * Checks a script after all its files are read, as it compares quests and scenes across them. Run
 * goes through the quests for title, order and scenes, then through the scenes. CheckScenes and
 * CheckOwner test one link from both ends: a quest without its scene, and a scene without its
 * quest. Faults go to the given action and don't stop the run.
 */
using System.Linq;

namespace Brisvale.Builder;

/// <summary>What only the whole script can tell: do quests and scenes fit together?</summary>
sealed class ScriptCheck(Script script, Func<string, bool> isWrittenByHand, Action<Source, string> fault)
{
    public void Run()
    {
        foreach (var quest in script.Quests)
        {
            if (quest.Title == "") fault(quest.At, $"\"{quest.Id}\" needs a title");
            CheckOrder(quest);
            CheckScenes(quest);
        }

        foreach (var scene in script.Scenes) CheckOwner(scene);
    }

    void CheckOrder(QuestRow quest)
    {
        // Rows are compared by value, but ids are unique, so this stops at the quest itself.
        var before = script.Quests.TakeWhile(x => x != quest).ToList();
        foreach (var id in quest.OpensAfter.Where(id => !before.Exists(x => x.Id == id && x.Line == quest.Line)))
            fault(quest.At, $"no quest \"{id}\" stands before \"{quest.Id}\"");
        if (quest.Line != QuestLine.Story)
        {
            if (quest.Duration > 0) fault(quest.At, "only a quest of a day can have a duration");
            return;
        }

        var previousDay = before.LastOrDefault(x => x.Pack == quest.Pack)?.Day ?? 0;
        // After day 2, days 2 and 3 pass, while 1 and 4 don't. A pack's first quest has 0 before
        // it and must have day 1; the test for 0 keeps a day 0 from passing as a repeat.
        if (quest.Day != previousDay + 1 && (quest.Day != previousDay || previousDay == 0))
            fault(quest.At, $"day {quest.Day} can't follow day {previousDay}");
        // Only the day's last row may have no follower.
        if (quest != script.Beside(quest).Last() && !script.After(quest).Any())
            fault(quest.At, $"the day can end without \"{quest.Id}\": no quest of the day opens after it");
    }

    void CheckScenes(QuestRow quest)
    {
        foreach (var asset in new[] { quest.StartScene, quest.FinishScene }.Where(x => x.Length > 0))
            if (!script.Scenes.Exists(x => x.Kind == SceneKind.Quest && x.Asset == asset) && !isWrittenByHand(asset))
                fault(quest.At, $"\"{quest.Id}\" has no scene{(quest.Duration == 0 ? "" : asset == quest.StartScene ? " for its start" : " for its finish")}");
    }

    void CheckOwner(SceneText scene)
    {
        // First always finds something, at least the scene itself. The earliest of two twins
        // passes, and the later one is reported.
        if (script.Scenes.First(x => x.Kind == scene.Kind && x.Asset == scene.Asset) is var first && first != scene)
            fault(scene.At, $"this scene is written already, at {first.At}");
        else if (scene.Kind == SceneKind.Quest && !script.Quests.Exists(x => x.StartScene == scene.Asset || x.FinishScene == scene.Asset))
            fault(scene.At, "no quest plays this scene");
    }
}
