using System.Globalization;
using System.Text;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>The player's best score of every level, kept on this device.</summary>
public sealed class ScoreData
{
    const string Key = "BestScores";

    /// <summary>By series, its key and the level, as in "0__12".</summary>
    readonly Dictionary<string, int> myScoreData = [];

    public ScoreData() => Read(Prefs.Text(Key));

    /// <summary>A lower score than the best one changes nothing.</summary>
    public void SetMyScore(Match3Type type, string key, int level, int score)
    {
        var name = NameOf(type, key, level);
        if (score <= myScoreData.GetValueOrDefault(name)) return;
        myScoreData[name] = score;
        Prefs.Set(Key, Write());
        Prefs.Save();
    }

    /// <summary>0 for a level that was never won.</summary>
    public int GetMyScore(Match3Type type, string key, int level) => myScoreData.GetValueOrDefault(NameOf(type, key, level));

    static string NameOf(Match3Type type, string key, int level) => $"{(int)type}_{key}_{level}";

    string Write()
    {
        var text = new StringBuilder();
        foreach (var (name, score) in myScoreData)
            text.Append(text.Length > 0 ? "," : "").Append(name).Append(':').Append(score.ToString(CultureInfo.InvariantCulture));
        return text.ToString();
    }

    void Read(string text)
    {
        foreach (var entry in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var end = entry.LastIndexOf(':');
            if (end > 0 && int.TryParse(entry.AsSpan(end + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var score)) myScoreData[entry[..end]] = score;
            else Log.Warning($"the best score \"{entry}\" can't be read, skipped");
        }
    }
}
