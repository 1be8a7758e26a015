namespace Brisvale.Game;

/// <summary>What the save keeps of the buildings that differ from their start. The save doesn't update it: their changes do.</summary>
public sealed class BuildingData : BaseData
{
    public List<SBuilding> buildings = [];

    public sealed class SBuilding
    {
        public string Name = "";
        public string CurrentSkin = "";
        public Building.State State;

        /// <summary>The looks that the player owns.</summary>
        public List<string> Skins = [];

        /// <summary>The quest that owns its site.</summary>
        public string QuestId = "";
    }

    public void Remember(Building building)
    {
        var entry = new SBuilding
        {
            Name = building.buildingName,
            CurrentSkin = building.CurrentSkin,
            State = building.CurrentState,
            QuestId = building.InBuilding() ? building.Parent?.Id ?? "" : "",
        };
        foreach (var skin in building.SkinOptions.Values)
            if (skin.Purchased)
                entry.Skins.Add(skin.Name);

        buildings.RemoveAll(x => x.Name == entry.Name);
        if (!building.IsDefaultState() || entry.Skins.Count > 0) buildings.Add(entry);
    }

    /// <summary>After the quests have their saved states. What the content no longer has is skipped.</summary>
    public void Restore(LocationController town)
    {
        foreach (var entry in buildings.ToArray())
        {
            if (town.GetBuildingByName(entry.Name) is { } building) Restore(building, entry);
            else Log.Warning($"saved building \"{entry.Name}\" is unknown, skipped");
        }
    }

    static void Restore(Building building, SBuilding entry)
    {
        foreach (var name in entry.Skins)
        {
            if (building.SkinOptions.TryGetValue(name, out var skin)) skin.Purchased = true;
            else Log.Warning($"saved look \"{name}\" of \"{entry.Name}\" is unknown, skipped");
        }

        if (entry.State == Building.State.Default) return;
        building.SetInitialSkin(KnownSkin(building, entry));
        if (entry.State is Building.State.Building or Building.State.WaitingForButton) RestoreSite(building, entry.QuestId);
        else if (entry.State == Building.State.Customizeable && building.SkinOptions.Count > 0) building.MakeCustomizeable();
        else building.Build();
    }

    /// <summary>Whose look is gone stays built, with the first one that it has.</summary>
    static string KnownSkin(Building building, SBuilding entry)
    {
        if (building.SkinOptions.ContainsKey(entry.CurrentSkin) || building.SkinProgress.ContainsKey(entry.CurrentSkin)) return entry.CurrentSkin;
        Log.Warning($"saved look \"{entry.CurrentSkin}\" of \"{entry.Name}\" is unknown, skipped");
        if (entry.State == Building.State.Customizeable && building.GetDefaultCustomizeSkin() is { } first) return first.Name;
        return building.SkinProgress.Count > 0 ? building.SkinProgress.GetAt(0).Key : "";
    }

    /// <summary>Timers aren't saved, so it waits for its tap. Without a running quest no tap would ever finish it.</summary>
    static void RestoreSite(Building building, string questId)
    {
        if (QuestSystem.Instance?.GetQuestByName(questId) is not { Status: Quest.State.Building } quest)
        {
            building.FinishTimedBuild();
            return;
        }

        quest.TimedBuilding = building.buildingName;
        building.Parent = quest;
        building.SetInitialState(Building.State.WaitingForButton);
    }
}
