using Match3Engine;

namespace Brisvale.Game;

public enum DebrisType
{
    DebrisOne = 1,
    DebrisTwo = 2,
    DebrisThree = 3,
}

/// <summary>Which level gives which piece of an area's broken thing. Of several entries that fit, the first counts.</summary>
public sealed class DebrisDataBase : DataAsset
{
    public List<DebrisData> listDebrisChip = [];

    public sealed class DebrisData
    {
        /// <summary>Kept in the player's list, and the key of its picture in the bag.</summary>
        [Unique] public int id;

        public DebrisType debrisType;
        public Match3Type match3Type;
        public string key = "";
        public int level;
        public string descTitle = "";
        public string descKey = "";
        public AreaType areaType;
    }

    /// <summary>0 for none.</summary>
    public int GetDebrisChipId(DebrisType debrisType, AreaType areaType) => Piece(areaType, debrisType)?.id ?? 0;

    /// <summary>0 for none.</summary>
    public int GetDebrisChipId(int level) => listDebrisChip.Find(x => x.level == level)?.id ?? 0;

    /// <summary>The last piece has no entry: it is the dialogue that mends the thing. 0 for none.</summary>
    public int GetDebrisDataLevel(AreaType areaType, DebrisType debrisType) =>
        Piece(areaType, debrisType)?.level ?? ResourceManager.GetDialogueResource()?.GetDialogueData(areaType, debrisType, StartOrEnd.End)?.level ?? 0;

    /// <summary>The level has a piece of its area, and it is played for the first time. That area may still lie under clouds.</summary>
    public bool IsInArea(int level) => level == StorageController.Instance!.Progress.MaxMatch3Level && listDebrisChip.Exists(x => x.level == level);

    public bool IsDebrisType(DebrisType debrisType, int id) => listDebrisChip.Exists(x => x.id == id && x.debrisType == debrisType);

    public DebrisData? TryGetDebrisData(Match3Type match3Type, string key, int level) =>
        listDebrisChip.Find(x => x.match3Type == match3Type && x.key == key && x.level == level);

    DebrisData? Piece(AreaType areaType, DebrisType debrisType) => listDebrisChip.Find(x => x.debrisType == debrisType && x.areaType == areaType);
}
