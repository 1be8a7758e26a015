using System.Linq;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>The best score of every level: the player's, kept in their record and on the server, and those of friends.</summary>
public sealed class ScoreData
{
    /// <summary>A ranking with no more players than this gets its robots.</summary>
    const int FewPlayers = 3;

    readonly Dictionary<Level, int> own = [];

    /// <summary>By the friend's id on the social network.</summary>
    readonly Dictionary<string, Dictionary<Level, int>> friendScoreData = [];

    /// <summary>Whose scores those are.</summary>
    ProgressData? record;

    public event Action? OnDownloaded;

    /// <summary>A download has arrived.</summary>
    public bool DataIsReady { get; private set; }

    /// <summary>Those of the present town.</summary>
    Dictionary<Level, int> myScoreData
    {
        get
        {
            var present = GlobalStorageController.Instance.LocalStorage.GetLocalSaves().progressData;
            if (record == present) return own;
            record = present;
            own.Clear();
            foreach (var (level, score) in Read(present.BestScores)) own[level] = score;
            return own;
        }
    }

    /// <summary>A lower score than the best one changes nothing; the upload brings all best scores.</summary>
    public void SetMyScore(Match3Type match3Type, string key, int level, int score, bool needupload = false)
    {
        if (KeepBest(new Level(match3Type, key, level), score)) StorageController.Instance?.SaveAll(fromMatch3: true);
        if (needupload) uploadMyscore();
    }

    public void uploadMyscore() => GameServer.Instance.UploadMyScore(Write());

    public void SetFriendScore(string facebookid, Match3Type match3Type, string key, int level, int score)
    {
        if (!friendScoreData.TryGetValue(facebookid, out var scores)) friendScoreData[facebookid] = scores = [];
        scores[new Level(match3Type, key, level)] = score;
    }

    /// <summary>Forgets the scores of friends.</summary>
    public void Clear() => friendScoreData.Clear();

    /// <summary>Takes a download: the friends' scores are replaced, of the player's own the higher one stays.</summary>
    public void Apply(ScoreResponse.ScoreData download)
    {
        Clear();
        var there = Read(download.myscore).ToList();
        foreach (var (level, score) in there) KeepBest(level, score);
        // An account that is new to the town hasn't got them yet.
        if (myScoreData.Any(x => !there.Contains((x.Key, x.Value)))) uploadMyscore();
        foreach (var friend in download.listscoreItem)
            foreach (var (level, score) in Read(friend.score))
                SetFriendScore(friend.facebookid, level.Type, level.Key, level.Number, score);
        DataIsReady = true;
        OnDownloaded?.Invoke();
    }

    /// <summary>0 for a level that was never won.</summary>
    public int GetMyScore(Match3Type type, string key, int level) => myScoreData.GetValueOrDefault(new Level(type, key, level));

    /// <summary>Of all series; 0 for a friend without scores.</summary>
    public int GetFriendMaxLevel(string facebookid) => friendScoreData.TryGetValue(facebookid, out var scores) ? scores.Keys.Max(x => x.Number) : 0;

    /// <summary>The mean of everybody's first score; 0 when nobody has one.</summary>
    public long GetAllLvelAveScore()
    {
        var firsts = friendScoreData.Values.Append(myScoreData).Where(x => x.Count > 0).Select(x => (long)x.Values.First()).ToList();
        return firsts.Count > 0 ? firsts.Sum() / firsts.Count : 0;
    }

    /// <summary>Best first. Without a social login there are only the robots.</summary>
    public List<ScoreRankData> GetRank(Match3Type match3Type, string key, int level, bool showRobot)
    {
        var list = GameServer.Instance.SocialLogin is null ? [] : GetRankEditor(match3Type, key, level);
        if (showRobot && list.Count <= FewPlayers) AddRobot(list, match3Type, key, level);
        return [.. list.Order()];
    }

    /// <summary>The friends who have won that level, then the player; unsorted.</summary>
    public List<ScoreRankData> GetRankEditor(Match3Type match3Type, string key, int level)
    {
        var list = new List<ScoreRankData>();
        foreach (var (id, scores) in friendScoreData.Append(new(GameServer.Instance.SocialLogin?.UserId ?? "", myScoreData)))
            if (scores.TryGetValue(new Level(match3Type, key, level), out var score))
                list.Add(new ScoreRankData { facebookid = id, score = score });
        return list;
    }

    static void AddRobot(List<ScoreRankData> list, Match3Type match3Type, string key, int level)
    {
        foreach (var entry in ResourceManager.GetRobotLevelScoreSettings().listRobotLevelScore)
            if (entry.match3Type == match3Type && entry.key == key && entry.level == level)
                foreach (var robot in entry.listRobotScore)
                    list.Add(new ScoreRankData { facebookid = robot.robotID.ToString(), score = robot.score, robot = robot.robot });
    }

    bool KeepBest(Level level, int score)
    {
        if (myScoreData.TryGetValue(level, out var best) && score <= best) return false;
        myScoreData[level] = score;
        record!.BestScores = Write();
        return true;
    }

    /// <summary>Like "0__12:3400,1_k_3:1500": series, its key, level and score.</summary>
    string Write() => string.Join(',', myScoreData.Select(x => $"{(int)x.Key.Type}_{x.Key.Key}_{x.Key.Number}:{x.Value}"));

    static IEnumerable<(Level, int)> Read(string text)
    {
        if (text == "0") yield break;
        foreach (var entry in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split(':') is [var name, var points] && name.Split('_') is [var series, .. var key, var number] && key.Length > 0
                && int.TryParse(series, out var type) && int.TryParse(number, out var level) && int.TryParse(points, out var score))
                yield return (new Level((Match3Type)type, string.Join('_', key), level), score);
            else
                Log.Warning($"the score \"{entry}\" can't be read, skipped");
        }
    }

    readonly record struct Level(Match3Type Type, string Key, int Number);
}
