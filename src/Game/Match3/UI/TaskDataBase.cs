namespace Match3Engine;

/// <summary>Describes every goal: its name, its picture and its texts.</summary>
public sealed class TaskDataBase : DataAsset
{
    public List<TaskData> taskDatas = [];

    public sealed class TaskData
    {
        /// <summary>What is collected, as in "item 5".</summary>
        public int id;

        public string name = "";
        public string localizationKey = "";
        public Sprite? icon;

        /// <summary>Has a place for the number.</summary>
        public string taskDesc = "";
    }

    public string? GetNameByID(int id) => Find(id)?.name;

    public string? GetDescByID(int id) => Find(id)?.taskDesc;

    /// <summary>0 for an unknown name.</summary>
    public int GetIDByName(string name) => taskDatas.Find(x => x.name == name)?.id ?? 0;

    public string? GetLocalizationKeyByID(int id) => Find(id)?.localizationKey;

    public Sprite? GetIconByID(int id) => Find(id)?.icon;

    TaskData? Find(int id) => taskDatas.Find(x => x.id == id);
}
