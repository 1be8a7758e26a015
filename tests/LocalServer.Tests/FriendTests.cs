/*
 * Plays several clients against one server to check what passes between friends: lives and asks
 * for them, invitations, and the ranking with its divisions. A ranking round ends for a player
 * when a save brings the fireworks back to 0 or, with a contest file, when it shows that the
 * player has joined a later contest. Contest and robot files are written before their server
 * starts and given to it as arguments. The helpers at the end read the lists and counts that the
 * tests compare.
 */
using System.IO;
using System.Linq;
using System.Text.Json.Nodes;
using Xunit;

namespace Brisvale.LocalServer.Tests;

public sealed class FriendTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void An_ask_is_answered_with_a_life_that_is_taken_once()
    {
        var (ann, bo) = (server.NewClient().SignIn("Ann").LogIn(), server.NewClient().SignIn("Bo").LogIn());
        var ask = new { to = new[] { bo.Person }, requests = true };
        ann.Ask("gifts.send", ask, ann.AsPerson);
        // The same ask twice counts once, as the counts of (1, 0) show.
        ann.Ask("gifts.send", ask, ann.AsPerson);
        Assert.Equal([ann.Person], Users(bo.Ask("gifts.list", new { requests = true }, bo.AsPerson)));
        Assert.Empty(Users(bo.Ask("gifts.list", null, bo.AsPerson)));
        Assert.Equal((1, 0), Waiting(bo));

        // Sending the life doesn't remove the ask. Bo also has to accept it, with requests set.
        bo.Ask("gifts.send", new { to = new[] { ann.Person } }, bo.AsPerson);
        bo.Ask("gifts.accept", new { from = new[] { ann.Person }, requests = true }, bo.AsPerson);
        Assert.Equal(((0, 0), (0, 1)), (Waiting(bo), Waiting(ann)));
        Assert.Equal([ann.Person], Users(bo.Ask("gifts.sendedlist", null, bo.AsPerson)));

        // Two lives now wait for Ann. Ticket "a" takes one, and its repeat gets 0 again without
        // taking another. The empty ticket has no such memory: it takes the second life, then gets
        // 3. Ticket "b" finds nothing, and "a" is still answered with 0.
        bo.Ask("gifts.send", new { to = new[] { ann.Person } }, bo.AsPerson);
        // A game that has missed the answer asks again.
        foreach (var (ticket, code) in new[] { ("a", 0), ("a", 0), ("", 0), ("", 3), ("b", 3), ("b", 3), ("a", 0) })
            Assert.Equal(code, ann.CodeOf("gifts.accept", new { from = new[] { bo.Person }, ticket }, ann.AsPerson));
        Assert.Equal((0, 0), Waiting(ann));
        Assert.NotEqual(0, ann.CodeOf("gifts.send", new { to = new[] { ann.Person, "nobody" } }, ann.AsPerson));
    }

    [Fact]
    public void A_code_is_entered_once_and_its_owner_hears_of_it_once()
    {
        var (host, guest, other) = (server.NewClient().LogIn(), server.NewClient().LogIn(), server.NewClient().LogIn());
        // 10001 stands for a code that nobody has and for one's own.
        Assert.Equal(10001, Claim(guest, "123"));
        Assert.Equal(10001, Claim(guest, guest.Code));
        Assert.Equal(0, Claim(guest, host.Code));
        // 10002, because the two are already connected the other way round.
        Assert.Equal(10002, Claim(host, guest.Code));
        // A guest who has entered one code gets no data at all for another.
        Assert.Null(Claim(guest, other.Code));

        Assert.Equal("Newcomer", (string?)Assert.Single(host.Ask("invite.list")["listInvitedListFriendInfo"]!.AsArray())!["gameName"]);
        // Entering the same code again is still a success, but the host isn't told a second time.
        Assert.Equal(0, Claim(guest, host.Code));
        Assert.Empty(host.Ask("invite.list")["listInvitedListFriendInfo"]!.AsArray());

        // Uses Post, so that a reply without data gives null here instead of an error.
        static int? Claim(TestClient who, string code) =>
            (int?)who.Post("invite.claimreward", new { inviteUseId = code, myGameName = "Newcomer" })["data"]?["code"];
    }

    [Fact]
    public void A_guest_is_named_until_the_hosts_save_has_thanked_them()
    {
        var (host, guest) = (server.NewClient().LogIn(), server.NewClient().LogIn());
        // This save lists whom the host has thanked, and nobody yet. It makes the server go on
        // naming the guest, while a host without such a list hears of each guest once.
        host.Save(StateThanking());
        guest.Ask("invite.claimreward", new { inviteUseId = host.Code, myGameName = "Newcomer" });
        host.Ask("invite.list");
        var named = (long)Assert.Single(host.Ask("invite.list")["listInvitedListFriendInfo"]!.AsArray())!["userID"]!;

        // The id in the save is the receipt for the name.
        host.Save(StateThanking(named));
        Assert.Empty(host.Ask("invite.list")["listInvitedListFriendInfo"]!.AsArray());

        static object StateThanking(params long[] guests) =>
            new { progressData = new { FireBoostersScore = 0 }, userData = new { userInputs = Array.Empty<object>() }, requestData = new { thankedGuests = guests } };
    }

    [Fact]
    public void The_ranking_shows_nobody_elses_session_and_a_round_ends_with_a_new_division()
    {
        var players = Enumerable.Range(1, 21).Select(_ => server.NewClient().LogIn()).ToList();
        // Scores run from 100 down to 80, so the last two players have 81 and 80.
        foreach (var (i, player) in players.Index()) player.Save(TestClient.State(fireworks: 100 - i));
        var rows = Rows(players[1]);
        Assert.Equal(Enumerable.Range(80, 21).Reverse(), rows.Select(row => (int)row!["score"]!));
        // Only the row of whoever asks carries a session, their own. The next assertion checks
        // that none of the other twenty appears.
        Assert.Equal(players[1].Session, rows[1]!["friendInfo"]!["UserId"]!.ToString());
        Assert.Single(players, player => rows.ToString().Contains(player.Session));

        // Falling to 0 ends the round. The first twenty rise: 80 has twenty players above it and
        // stays in C1, 81 has nineteen and goes to B1, where it is alone.
        players[20].Save(TestClient.State(fireworks: 0));
        players[19].Save(TestClient.State(fireworks: 0));
        Assert.Equal("C1", (string?)Rows(players[20])[^1]!["division"]);
        Assert.Equal("B1", (string?)Assert.Single(Rows(players[19]))!["division"]);

        static JsonArray Rows(TestClient who) => who.Ask("guyfawkesnight.rank")["listRankInfo"]!.AsArray();
    }

    [Fact]
    public void Only_who_has_joined_the_same_contest_stands_in_its_ranking_and_a_round_is_judged_there()
    {
        // Moments in seconds. With six days of contest in each seven, First and Second are two
        // starts in a row.
        const int Day = 24 * 60 * 60, First = 7 * Day, Second = 14 * Day;
        var file = Path.GetTempFileName();
        File.WriteAllText(file, "<contest dayOfDuration='6' repeatDays='7' />");
        using var withDates = new TestServer("--contest", file);
        var me = Join("me", 10, First + 5);
        // Twenty better players in the same contest, so "me" can't rise and is still in C1 for the
        // second part.
        for (var i = 0; i < 20; i++) Join("first", 100, First + 1 + i);
        // None of these is in the first contest: the start itself doesn't count yet, and the
        // moment six days later no longer does.
        foreach (var moment in (long[])[0, First - Day / 2, First, First + 6 * Day, Second, Second + 1]) Join("other", 200, moment);
        // Who has got the prize stays until they join the next one.
        Join("paid", 50, First + 9).Save(TestClient.State("paid", 50, joined: Second));
        // Joined exactly at the second start, "paid" is not in the second contest yet and keeps
        // the place in the first.
        Assert.Equal([.. Enumerable.Repeat("first", 20), "paid", "me"], Names(me));

        me.Save(TestClient.State("me", 0, joined: Second + 5));
        // Only the one who joined at Second + 1 is there, not the one at Second.
        Assert.Equal(["other", "me"], Names(me));
        File.Delete(file);

        TestClient Join(string name, int fireworks, long moment)
        {
            var player = withDates.NewClient().LogIn();
            player.Save(TestClient.State(name, fireworks, moment));
            return player;
        }

        static IEnumerable<string?> Names(TestClient who) =>
            who.Ask("guyfawkesnight.rank")["listRankInfo"]!.AsArray().Select(static row => (string?)row!["friendInfo"]!["GameName"]);
    }

    /// <summary>
    /// In C1 the first twenty rise: 81 has 19 robots above it, 80 has 20. In B1 a score of 56 has
    /// 44 above it and stays, while 55 has 45 and falls back.
    /// </summary>
    [Theory]
    [InlineData("C1", 80)]
    [InlineData("B1", 81)]
    [InlineData("B1", 100, 56)]
    [InlineData("C1", 100, 55)]
    public void The_robots_that_fill_a_ranking_count_for_the_next_division(string division, params int[] rounds)
    {
        var file = Path.GetTempFileName();
        // Fifty robots with 100 down to 51 points.
        File.WriteAllText(file, $"<robots>{string.Concat(Enumerable.Range(0, 50).Select(i => $"<item score='{100 - i}' />"))}</robots>");
        using var withRobots = new TestServer("--robots", file);
        var player = withRobots.NewClient().LogIn();

        foreach (var fireworks in rounds)
        {
            player.Save(TestClient.State(fireworks: fireworks));
            // The drop to 0 closes the round, and only then is the division decided.
            player.Save(TestClient.State(fireworks: 0));
        }
        File.Delete(file);

        Assert.Equal(division, (string?)player.Ask("guyfawkesnight.rank")["listRankInfo"]![0]!["division"]);
    }

    [Fact]
    public void Who_has_risen_without_a_server_brings_the_division_along_once()
    {
        var player = server.NewClient().LogIn();
        player.Save(TestClient.State(division: "B1"));
        // Only the first save of an account may bring a division. This one is ignored.
        player.Save(TestClient.State(division: "A1"));
        Assert.Equal("B1", (string?)player.Ask("guyfawkesnight.rank")["listRankInfo"]![0]!["division"]);
    }

    /// <summary>Each save has fireworks and the moment of joining. Contests run on the first six days of each week.</summary>
    [Theory]
    [InlineData("C1", "the first save comes after the prize", "50 14", "0 14.1")]
    [InlineData("B1", "played on without the server", "50 7.1", "3 14.1")]
    [InlineData("C1", "another town in the same contest", "50 7.1", "0 7.2")]
    [InlineData("B1", "an older save leads through it again", "50 7.1", "0 14.1", "50 7.1", "50 14", "0 14.2")]
    [InlineData("A1", "two contests", "50 7.1", "50 13", "0 14.1", "50 14.1", "0 21.1")]
    public void A_division_moves_once_for_each_contest(string division, string story, params string[] saves)
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, "<contest dayOfDuration='6' repeatDays='7' />");
        using var withDates = new TestServer("--contest", file);
        var player = withDates.NewClient().LogIn();
        // A save such as "50 7.1" means 50 fireworks and joining 7.1 days after zero, which is
        // 613,440 seconds. The player is alone in the ranking, so each contest that counts lifts
        // the division by one.
        foreach (var save in saves.Select(save => save.Split(' ')))
            player.Save(TestClient.State(story, int.Parse(save[0]), (long)(double.Parse(save[1]) * 24 * 60 * 60)));

        Assert.Equal(division, (string?)player.Ask("guyfawkesnight.rank")["listRankInfo"]![0]!["division"]);
        File.Delete(file);
    }

    [Fact]
    public void A_contest_whose_month_lacks_its_day_begins_on_the_last_one()
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, "<contest year='2026' month='4' day='31' dayOfDuration='1' />");
        // April has thirty days, so the 31st becomes the 30th, at midnight UTC.
        var start = new DateTimeOffset(2026, 4, 30, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        // One second after the start, because whoever joins at the very start isn't in the contest
        // yet.
        Assert.Equal(start, ContestCalendar.Find(file, joined: start + 1)?.Start);
        File.Delete(file);
    }

    static IEnumerable<string?> Users(JsonNode list) => list.AsArray().Select(entry => (string?)entry!["user"]);

    /// <summary>
    /// The pattern with var matches whatever comes and only gives the reply a name, so that one
    /// request serves both counts.
    /// </summary>
    static (int Asks, int Lives) Waiting(TestClient who) =>
        who.Ask("state.check", null, who.AsPerson) is var state ? ((int)state["requests"]!, (int)state["gifts"]!) : default;
}
