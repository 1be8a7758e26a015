namespace Brisvale.Game;

/// <summary>
/// Puts into the town what the finished quests left there. The reset doesn't do this, since the save holds buildings and people
/// itself; it is for a save that has lost them.
/// </summary>
public sealed partial class RepairSaveManager
{
    public void RepairSaveByQuestInfo()
    {
        if (AssetBundlesLoader.GetQuestsDatabase(null, "QuestsDatabase") is not { } database) return;
        foreach (var info in database.quests)
        {
            if (!QuestSystem.Instance!.IsComplete(info.id)) continue;
            RepairBuildings(info);
            UnlockShop(info.id);
            UnlockTraining(info.id);
            UnlockAreas(database.animalQuests.FindAll(x => x.questKey == info.id));
            RepairCharacters(database.characterQuests.FindAll(x => x.questKey == info.id));
        }
    }

    /// <summary>Who did a season's quests before these left anything in the town finds it there now.</summary>
    static void RepairSeasons()
    {
        if (AssetBundlesLoader.GetQuestsDatabase(null, "QuestsDatabase") is not { } database) return;
        List<QuestsDatabase.QuestBuilding> missing = [];
        foreach (var info in database.quests)
            if (QuestSystem.Instance!.GetQuestByName(info.id) is { ParentEventPack: not null, Status: Quest.State.Complete })
                missing.AddRange(info.buildings.FindAll(static x => Building.Named(x.name)?.IsDefaultState() == true));
        // One building may have several, and the last one holds.
        foreach (var entry in missing) Repair(Building.Named(entry.name)!, entry.progressSkin);
    }

    static void RepairBuildings(QuestsDatabase.QuestInfo questInfo)
    {
        foreach (var entry in questInfo.buildings)
        {
            if (Building.Named(entry.name) is not { } building) Log.Warning($"Building not found {entry.name}");
            else if (!building.IsCustomizable()) Repair(building, entry.progressSkin);
        }
    }

    static void Repair(Building building, string progressSkin)
    {
        if (progressSkin == "")
        {
            building.CurrentSkin = "";
            building.MakeCustomizeable();
            if (building.GetDefaultCustomizeSkin() is { } look) building.ChangeCustomizeSkin(look.Name, BuildingTransitionType.MakeCustomizable);
        }
        else if (!building.InBuilding() && building.CurrentSkin != progressSkin)
        {
            building.CurrentSkin = progressSkin;
            building.Build();
            building.UpdateHolonCurrentSkin(BuildingTransitionType.None);
        }
    }

    static void UnlockAreas(List<QuestsDatabase.AreaQuest> entries)
    {
        foreach (var entry in entries) GameController.Instance!.Journal.UnlockAnimalArea(entry.areaKey);
    }

    static void RepairCharacters(List<QuestsDatabase.CharacterQuest> entries)
    {
        var storage = StorageController.Instance!;
        foreach (var entry in entries)
        {
            // An entry without a template tells of somebody who left.
            if (entry.blueprintName == "" || storage.data.characterData.сharacters.Exists(x => x.CharacterName == entry.characterName)) continue;
            GameController.Instance!.CreateCharacterInScene(entry.blueprintName, entry.characterName, entry.position, Vector3.Zero, idleEnabled: true);
            if (GameController.FindCharacter(entry.characterName) is { } character) storage.AddCharactersInCache(character);
        }
    }
}
