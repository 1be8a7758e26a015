using System.Text.RegularExpressions;

namespace Brisvale.LocalServer;

/// <summary>The best score of each level. On the wire they are one text, like "0__12:3400,1_k_3:1500".</summary>
public sealed partial class Scores(Database db)
{
    const int LongestList = 200_000;

    /// <summary>Of one account; the game has fewer levels. Each friend's game downloads them all.</summary>
    const int Most = 1000;

    /// <summary>Of one friend: enough for so many scores as the game writes them.</summary>
    const int LongestOfFriend = 16_000;

    public void Serve(Api api)
    {
        api.Post("v2/score.upload", Access.Session | Access.Signed, Upload);
        api.Post("v2/score.download", Access.Session | Access.Signed, Download);
    }

    /// <summary>Another device of the account may know better scores. What is no score is left out, and takes no others with it.</summary>
    object? Upload(Call call)
    {
        var known = db.Rows($"SELECT level FROM scores WHERE account = {call.Account}", row => row.GetString(0)).ToHashSet();
        foreach (var (level, score) in BestOf(call.Body.Text("score", LongestList)))
            if (known.Contains(level) || known.Count < Most && known.Add(level))
                db.Run($"INSERT INTO scores VALUES ({call.Account}, {level}, {score}) ON CONFLICT DO UPDATE SET score = max(score, {score})");
        return null;
    }

    /// <summary>One entry for each level, however often it is listed: all others wait while they are written.</summary>
    static Dictionary<string, int> BestOf(string scores)
    {
        var best = new Dictionary<string, int>();
        foreach (var entry in scores.Split(','))
            if (entry.Split(':') is [var level, var points] && Level().IsMatch(level) && int.TryParse(points, out var score))
                best[level] = Math.Max(score, best.GetValueOrDefault(level, score));
        return best;
    }

    object Download(Call call) => new
    {
        myscore = ScoresOf(call.Account),
        listscoreItem = call.Body.Texts("listfacebookid").Take(Profiles.MostFriends).Select(person => new
        {
            facebookid = person,
            score = Shorten(ScoresOf(db.Number($"SELECT account FROM people WHERE id = {person}"))),
        }),
    };

    static string Shorten(string scores) => scores.Length <= LongestOfFriend ? scores : scores[..Math.Max(0, scores.LastIndexOf(',', LongestOfFriend))];

    // PERF: a ranking asks for 200 friends, and others wait while the rows of each are put together. So the lists are kept: another form needs another table.
    string ScoresOf(long? account) => db.Text($"SELECT list FROM score_lists WHERE account = {account}") ?? db.Text($"""
        INSERT OR REPLACE INTO score_lists SELECT id, (SELECT ifnull(group_concat(level || ':' || score), '0') FROM (SELECT level, score FROM scores
          WHERE account = id AND level NOT GLOB '*[^0-9A-Za-z_-]*' ORDER BY rowid LIMIT {Most})) FROM accounts WHERE id = {account}
        RETURNING list
        """) ?? "0";

    /// <summary>The kind of its series, the key, and the number.</summary>
    [GeneratedRegex(@"^[0-9]{1,3}_[0-9A-Za-z_-]{0,40}_[0-9]{1,5}\z")]
    private static partial Regex Level();
}
