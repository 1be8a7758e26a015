namespace Brisvale.Game;

/// <summary>What the cutscenes of each quest leave in the town. A save that lacks it can be repaired from this.</summary>
public sealed class QuestsDatabase : DataAsset
{
    public List<QuestInfo> quests = [];
    public List<AreaQuest> animalQuests = [];
    public List<CharacterQuest> characterQuests = [];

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
        public string blueprintName = "";
        public Vector3 position;
        public string questKey = "";
    }
}
