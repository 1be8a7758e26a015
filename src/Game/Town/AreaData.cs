namespace Brisvale.Game;

/// <summary>What the save keeps of the animals' areas. The save doesn't update it: its owner does.</summary>
public sealed class AreaData : BaseData
{
    public List<SAreaData> areas = [];

    public sealed class SAreaData
    {
        public bool unlocked;
        public string key = "";
        public int currentLevel;
    }
}
