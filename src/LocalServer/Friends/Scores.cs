namespace Brisvale.LocalServer;

/// <summary>The best score of each level. On the wire they are one text, like "0__12:3400,1_k_3:1500".</summary>
public sealed class Scores(Database db)
{
    const int LongestList = 200_000;

    public void Serve(Api api)
    {
        api.Post("v2/score.upload", Access.Session | Access.Signed, Upload);
        api.Post("v2/score.download", Access.Session | Access.Signed, Download);
    }

    /// <summary>Another device of the account may know better scores.</summary>
    object? Upload(Call call)
    {
        foreach (var entry in call.Body.Text("score", LongestList).Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split(':') is not [var level, var points] || level.Split('_').Length < 3 || !int.TryParse(points, out var score))
                throw Refusal.BadRequest("a score can't be read");
            db.Run($"INSERT INTO scores VALUES ({call.Account}, {level}, {score}) ON CONFLICT DO UPDATE SET score = max(score, {score})");
        }

        return null;
    }

    object Download(Call call) => new
    {
        myscore = ScoresOf(call.Account),
        listscoreItem = call.Body.Texts("listfacebookid").ConvertAll(person => new
        {
            facebookid = person,
            score = ScoresOf(db.Number($"SELECT account FROM people WHERE id = {person}")),
        }),
    };

    string ScoresOf(long? account) => db.Text($"SELECT group_concat(level || ':' || score) FROM scores WHERE account = {account}") ?? "0";
}
