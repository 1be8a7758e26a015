namespace Brisvale.Game;

/// <summary>What the cutscenes of each quest leave in the town and the journal. A save that lacks it is repaired from this.</summary>
public sealed class QuestsDatabase : DataAsset
{
    public List<QuestInfo> quests = [];
    public List<AreaQuest> animalQuests = [];
    public List<CharacterQuest> characterQuests = [];
    public List<PageQuest> friendQuests = [];
    public List<PageQuest> photoQuests = [];

    public sealed class QuestInfo
    {
        public string id = "";
        public List<QuestBuilding> buildings = [];
    }

    public sealed class QuestBuilding
    {
        public string name = "";

        /// <summary>Empty when the player chooses a look.</summary>
        public string progressSkin = "";
    }

    public sealed class AreaQuest
    {
        public string areaKey = "";
        public string questKey = "";
    }

    public sealed class CharacterQuest
    {
        public string characterName = "";

        /// <summary>Empty when the character leaves the town with this quest.</summary>
        public string blueprintName = "";

        public Vector3 position;
        public string questKey = "";
    }

    /// <summary>A page of the journal's album.</summary>
    public sealed class PageQuest
    {
        public string page = "";
        public string questKey = "";
    }
}
