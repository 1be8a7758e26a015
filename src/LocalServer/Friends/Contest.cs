using System.Xml.Linq;

namespace Brisvale.LocalServer;

/// <summary>
/// The firework contest. Scores come with the saves, and so does the moment of joining, which tells the contest. It is over for a player
/// who has joined a later one, and their rank at that moment decides their next division.
/// </summary>
public sealed class Contest(Database db, Settings settings)
{
    const int Rows = 50;

    /// <summary>From the lowest: so many go up from the top, and so many down from the bottom.</summary>
    static readonly (string Name, int Up, int Down)[] Divisions = [("C1", 20, 0), ("B1", 15, 5), ("A1", 0, 15)];

    public void Serve(Api api) => api.Post("v2/guyfawkesnight.rank", Access.Session, Ranking);

    /// <summary>Who has played without a server so far brings their division along.</summary>
    public void Begin(long account, string division) =>
        db.Run($"UPDATE accounts SET division = {Math.Max(Array.FindIndex(Divisions, x => x.Name == division), 0)} WHERE id = {account}");

    /// <param name="account">Whose save has come.</param>
    /// <param name="score">Their fireworks.</param>
    /// <param name="joined">In seconds since 1970. A moment outside all contests, as a paid prize leaves it, keeps the player in their last one.</param>
    public void Take(long account, int score, long joined)
    {
        var next = ContestCalendar.Find(settings.Contest, joined);
        if (db.Number($"SELECT fireworks FROM accounts WHERE id = {account}") > 0 && IsOver(account, score, next?.Start)) EndRound(account);
        db.Run($"UPDATE accounts SET fireworks = {score} WHERE id = {account}");
        if (next is not null) db.Run($"UPDATE accounts SET joined = {joined} WHERE id = {account}");
    }

    /// <summary>True once for each contest.</summary>
    bool IsOver(long account, int score, long? next)
    {
        // Without dates only the score tells. In the same contest it may be 0 again: in an older save, or in another town.
        if (!File.Exists(settings.Contest)) return score == 0;
        return ContestOf(account)?.Start is { } last && last < next
            && db.Run($"UPDATE accounts SET judged = {last} WHERE id = {account} AND judged < {last}") > 0;
    }

    /// <summary>The one that the account has joined last; none for who was paid for it before they had a server.</summary>
    (long Start, long End)? ContestOf(long account) =>
        ContestCalendar.Find(settings.Contest, db.Number($"SELECT joined FROM accounts WHERE id = {account}") ?? 0);

    void EndRound(long account)
    {
        var group = GroupOf(account);
        var me = group.Find(player => player.Id == account)!;
        var robots = RobotScores().Take(Rows - group.Count).ToList();
        var (place, count) = (group.IndexOf(me) + robots.Count(score => score > me.Score), group.Count + robots.Count);
        var (_, up, down) = Divisions[me.Division];
        // Nobody goes down from a group that is too small to have a bottom.
        var step = place < up ? 1 : count > down && place >= count - down ? -1 : 0;
        db.Run($"UPDATE accounts SET division = division + {step} WHERE id = {account}");
    }

    /// <summary>The game fills a short ranking with them, so they count for the rank that the player has seen.</summary>
    IEnumerable<int> RobotScores() =>
        File.Exists(settings.Robots) ? XDocument.Load(settings.Robots).Descendants("item").Select(robot => (int?)robot.Attribute("score") ?? 0) : [];

    /// <summary>The game finds its own row by its session. Nobody else's may show: it is their login.</summary>
    object Ranking(Call call) => new
    {
        listRankInfo = GroupOf(call.Account).ConvertAll(player => new
        {
            friendInfo = new
            {
                Id = player.Person,
                Name = player.PersonName,
                FirstName = player.PersonName,
                PictureUrl = player.Picture,
                PictureIsSilhouette = false,
                UserId = player.Id == call.Account ? long.Parse(call.Session) : player.Id,
                GameName = player.Name,
            },
            score = player.Score,
            division = Divisions[player.Division].Name,
            country = player.Country,
        }),
    };

    /// <summary>The account and the best others of its division in the same contest, best first.</summary>
    List<Player> GroupOf(long account)
    {
        var (start, end) = ContestOf(account) ?? (0, 0);
        return db.Rows($"""
            SELECT * FROM (
              SELECT id, name, country, fireworks, division, person, person_name, picture FROM players
              WHERE id = {account} OR fireworks > 0 AND joined > {start} AND joined < {end} AND division = (SELECT division FROM accounts WHERE id = {account})
              ORDER BY id = {account} DESC, fireworks DESC LIMIT {Rows})
            ORDER BY fireworks DESC, id
            """,
            row => new Player(row.GetInt64(0), row.GetString(1), row.GetString(2), row.GetInt32(3), row.GetInt32(4),
                row.GetString(5), row.GetString(6), row.GetString(7)));
    }

    sealed record Player(long Id, string Name, string Country, int Score, int Division, string Person, string PersonName, string Picture);
}
