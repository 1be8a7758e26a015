using Brisvale.Game;

namespace Match3Engine;

/// <summary>Describes every goal: its name, its picture and its texts.</summary>
public sealed class TaskDataBase : DataAsset
{
    public List<TaskData> taskDatas = [];

    /// <summary>Goals whose picture comes with a pack of levels.</summary>
    public List<TaskDataString> taskDataStrings = [];

    public sealed class TaskDataString : TaskData
    {
        public string artFileName = "";

        /// <summary>A level of that pack.</summary>
        public int levelIn;

        /// <summary>None while the pack isn't here; it is asked for then.</summary>
        public Sprite? LoadIcon()
        {
            var pack = AssetBundlesLoader.GetBundleResourceNameByLevel(levelIn);
            if (AssetBundlesLoader.IsAssetBundleLoaded(pack))
                return AssetBundlesLoader.GetAdditionResourceAsset<Sprite>(pack, $"Assets/{pack}/UI/Chips/{artFileName}.png");
            AssetBundlesLoader.LoadAssetBundle(pack, necessaryLoad: true);
            return null;
        }
    }

    public class TaskData
    {
        /// <summary>What is collected, as in "item 5".</summary>
        [Unique] public int id;

        public string name = "";
        public string localizationKey = "";
        public Sprite? icon;

        /// <summary>Has a place for the number.</summary>
        public string taskDesc = "";

        /// <summary>Keys of lines that may be said after a level with this goal, and after no other.</summary>
        public string[] praiseKeys = [];
    }

    public string? GetNameByID(int id) => Find(id)?.name;

    public string? GetDescByID(int id) => Find(id)?.taskDesc;

    /// <summary>0 for an unknown name.</summary>
    public int GetIDByName(string name) => taskDatas.Find(x => x.name == name)?.id ?? 0;

    public string? GetLocalizationKeyByID(int id) => Find(id)?.localizationKey;

    public string[] GetPraiseKeysByID(int id) => Find(id)?.praiseKeys ?? [];

    public Sprite? GetIconByID(int id) => Find(id) is TaskDataString packed ? packed.LoadIcon() : Find(id)?.icon;

    TaskData? Find(int id) => taskDatas.Find(x => x.id == id) ?? taskDataStrings.Find(x => x.id == id);
}
