using System.Linq;

namespace Brisvale.Game;

/// <summary>
/// Puts into the town and the journal what the finished quests left there. The save holds all that itself, but not for a quest that an
/// update has added to a day which the player has passed.
/// </summary>
public sealed partial class RepairSaveManager
{
    public void RepairSaveByQuestInfo()
    {
        if (AssetBundlesLoader.GetQuestsDatabase(null, "QuestsDatabase") is not { } database) return;
        // In the order of the story: of several entries for one building or person the last one holds.
        Dictionary<string, string> looks = [];
        Dictionary<string, QuestsDatabase.CharacterQuest> people = [];
        foreach (var quest in QuestSystem.Instance!.AllQuests.Values)
        {
            if (quest.Status != Quest.State.Complete) continue;
            foreach (var entry in database.quests.Find(x => x.id == quest.Id)?.buildings ?? []) looks[entry.name] = entry.progressSkin;
            foreach (var entry in database.characterQuests.FindAll(x => x.questKey == quest.Id)) people[entry.characterName] = entry;
        }

        foreach (var (name, look) in looks) RepairBuilding(name, look);
        RepairCharacters(people.Values);
        RepairJournal(database);
    }

    /// <summary>A site stays one, and so does a look that the player has chosen.</summary>
    /// <param name="name">The building's.</param>
    /// <param name="progressSkin">Empty when the player chooses a look.</param>
    static void RepairBuilding(string name, string progressSkin)
    {
        if (Building.Named(name) is not { } building)
        {
            Log.Warning($"Building not found {name}");
        }
        else if (building.InBuilding() || building.IsCustomizable())
        {
            return;
        }
        else if (progressSkin != "")
        {
            if (building.CurrentSkin != progressSkin) building.StepProgress(progressSkin);
        }
        else if (building.GetDefaultCustomizeSkin() is { } look)
        {
            building.MakeCustomizeable();
            building.ChangeCustomizeSkin(look.Name, BuildingTransitionType.MakeCustomizable);
        }
    }

    static void RepairCharacters(IEnumerable<QuestsDatabase.CharacterQuest> entries)
    {
        var saved = StorageController.Instance!.data.characterData.сharacters;
        foreach (var entry in entries)
        {
            if (entry.blueprintName == "" || saved.Exists(x => x.CharacterName == entry.characterName)) continue;
            saved.Add(new() { CharacterName = entry.characterName, BlueprintName = entry.blueprintName, Position = entry.position, IdleEnabled = true });
        }

        // Else it brings them when it comes.
        if (TownCast.HasInstance) TownCast.Instance!.Populate();
    }

    static void RepairJournal(QuestsDatabase database)
    {
        var journal = GameController.Instance!.Journal;
        journal.ApplyProgress(Done(database.photoQuests), Done(database.friendQuests));
        journal.ApplyAreaProgress([.. database.animalQuests.Where(static x => QuestSystem.Instance!.IsComplete(x.questKey)).Select(static x => x.areaKey)]);
        StorageController.Instance!.data.areaData.Update();

        static List<string> Done(List<QuestsDatabase.PageQuest> pages) =>
            [.. pages.Where(static x => QuestSystem.Instance!.IsComplete(x.questKey)).Select(static x => x.page)];
    }
}
