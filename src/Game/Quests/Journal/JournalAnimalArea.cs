namespace Brisvale.Game;

/// <summary>An animal area as the journal lists it.</summary>
public sealed class JournalAnimalArea
{
    public string Id { get; set; } = "";

    public bool Unlocked { get; set; }

    /// <summary>Its quests; 0 until its row was shown.</summary>
    public int MaxLevels { get; set; }

    /// <summary>Those of them that aren't open.</summary>
    public int CurrentLevel { get; set; }

    public string LocalizedName => Language.Get($"AnimalArea.{Id}.Name", JournalController.Sheet);

    public string UnavailableName => Language.Get("AnimalArea.Unavailable.Name", JournalController.Sheet);

    public string LocalizedDescription => Language.Get($"AnimalArea.{Id}.Desc", JournalController.Sheet);
}
