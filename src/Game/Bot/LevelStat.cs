using System.Text;
using Brisvale.Game;

namespace Match3Engine;

/// <summary>Keeps the records of the plays of the bot, reports them and writes them to a file.</summary>
public sealed class LevelStat : TallowSingleton<LevelStat>
{
    public const string _fileName = "_Bot.json";

    /// <summary>The records that wait to be saved, by level.</summary>
    Dictionary<int, List<LevelProgress>> currData = [];

    int _levelnum;
    string _botStartTime = "0";

    /// <summary>Forgets all others.</summary>
    public void SetDataForLevel(int levelNum, LevelProgress progress)
    {
        currData.Clear();
        AddDataForLevel(levelNum, progress);
    }

    public void AddDataForLevel(int levelNum, LevelProgress progress)
    {
        _levelnum = levelNum;
        if (!currData.TryGetValue(levelNum, out var list)) currData[levelNum] = list = [];
        list.Add(progress);
    }

    public void RemoveDataForLevel(int levelNum) => currData.Remove(levelNum);

    public List<LevelProgress>? GetDataForLevel(int levelNum) => currData.GetValueOrDefault(levelNum);

    public void SaveCurrent()
    {
        if (currData.Count > 0) WriteData(currData);
    }

    /// <summary>One report for each play, and one file for each level.</summary>
    public void WriteData(Dictionary<int, List<LevelProgress>> map)
    {
        AnalyticsController.Instance?.LevelStat(map);
        foreach (var (level, plays) in map)
        {
            _levelnum = level;
            if (plays.Count > 0) _botStartTime = plays[^1].botstarttime;
            WriteLocalSaves(Json.Write(new LevelData { level = level, progress = plays }));
        }
    }

    public void WriteLocalSaves(string document) => WriteLocalSaves(Encoding.UTF8.GetBytes(document));

    public void WriteLocalSaves(byte[] bytes)
    {
        if (bytes.Length > 0) Files.Replace($"{Files.Persistent}/level-{_levelnum}_{_botStartTime}{_fileName}", bytes);
    }

    /// <summary>The records in a file that was written here; none when there is no such file.</summary>
    public static Dictionary<int, List<LevelProgress>> ReadData(string filepath)
    {
        if (Files.ReadGood(filepath) is not { } bytes) return [];
        var data = Json.Read<LevelData>(Files.TextOf(bytes));
        return new() { [data.level] = data.progress };
    }

    /// <summary>The document of one level.</summary>
    public sealed class LevelData
    {
        public int level;
        public List<LevelProgress> progress = [];
    }

    /// <summary>One play.</summary>
    public sealed class LevelProgress
    {
        /// <summary>How much help the drop rates gave.</summary>
        public float currentp;

        public string botstarttime = "";
        public int loops;

        /// <summary>Plays of the level before this one.</summary>
        public int elapsed;

        /// <summary>Moves for a play so far, this one included.</summary>
        public float avgsteps;

        /// <summary>1 when it was won.</summary>
        public int passed;

        public string timeStart = "";
        public string timeEnd = "";
        public int moves;
        public int movesLimit;

        /// <summary>Moves before the first hint with the pickaxe.</summary>
        [NotStored] public int movesHammer;

        public List<CollectProgress> collectData = [];
    }

    /// <summary>One goal of a play.</summary>
    public sealed class CollectProgress
    {
        public int id;
        public int need;
        public int collected;
    }
}
