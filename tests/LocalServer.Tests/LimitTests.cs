/*
 * Checks the bounds that keep one player, machine or web page from harming the rest: pauses after
 * wrong passwords, the line at the sign-in, connections, sizes, stored rows, names, hosts and file
 * rights. Most tests go through the server. Those on SignInPace, Door and Names call the class
 * itself, with a clock that moves only when told or a check that waits for the test. Several tests
 * write rows straight into the database, because thousands of requests would take too long or be
 * refused. Limits are tested from both sides, so a changed limit needs new numbers here.
 */
using System.IO;
using System.Linq;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading;
using System.Threading.Tasks;
using Xunit;

namespace Brisvale.LocalServer.Tests;

/// <summary>What nobody can do to the others, however they ask.</summary>
public sealed class LimitTests : IDisposable
{
    const int BadRequest = 1, Unauthorized = 2, TooMany = 6;

    /// <summary>Far more than the busiest machine needs: what never comes about fails here, and isn't waited for without end.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void Guessing_a_password_takes_longer_each_time_and_a_login_that_exists_goes_on()
    {
        var ann = server.NewClient().SignIn("Ann").LogIn();
        // The clock stands still between the calls to Pass. After the first wrong try even the
        // right password is refused. The second wrong try, 1.1 seconds later, brings a longer
        // pause, which isn't over after 1.1 seconds but is after 2.1.
        Assert.Equal(Unauthorized, Guess("guess"));
        Assert.Equal(TooMany, Guess("open sesame"));
        server.Clock.Pass(seconds: 1.1);
        Assert.Equal(Unauthorized, Guess("another guess"));
        server.Clock.Pass(seconds: 1.1);
        Assert.Equal(TooMany, Guess("open sesame"));
        // Her token from before the guesses isn't touched by the pause.
        Assert.Equal(0, ann.CodeOf("gifts.list", null, ann.AsPerson));

        server.Clock.Pass(seconds: 1);
        Assert.Equal(0, Guess("open sesame"));
        // The success has ended the pause, so this one is checked again and not turned away.
        Assert.Equal(Unauthorized, Guess("guess"));

        // A new client each time, so that no device known to Ann gets round the pause.
        int Guess(string password) => server.NewClient().CodeOf("../social/login", new { name = "Ann", password, picture = "" });
    }

    [Fact]
    public async Task A_stranger_can_neither_lock_a_player_out_nor_fill_the_server()
    {
        var pace = new SignInPace(new StoppedClock());
        Assert.False(await pace.Try("Ann", From("the stranger's"), "", () => false));
        // Refused before the check is run, which would have said yes.
        await Assert.ThrowsAsync<Refusal>(() => pace.Try("Ann", From("the stranger's"), "", () => true));
        // The pause belongs to the stranger's network. From her own she gets in at once.
        Assert.True(await pace.Try("Ann", From("her own"), "", () => true));

        // Starts at zero, so whoever waits on it stays in the check until the test lets them go.
        using var answer = new SemaphoreSlim(0);
        var (turns, before) = (0, 0);
        // Two checks run at a time and forty wait. The other 258 of the 300 are refused at once.
        var crowd = Enumerable.Range(0, 300).Select(i => pace.Try($"person {i}", From("the stranger's"), "", () =>
        {
            // The first ones take both places.
            if (Interlocked.Increment(ref turns) <= 2) answer.Wait();
            return true;
        })).ToList();
        // Can be counted right away, because a refusal doesn't wait for a place.
        var refused = crowd.Count(attempt => attempt.IsFaulted);
        // Notes how many of the crowd had begun when her turn came. At most two shows that she
        // went ahead of all forty who were waiting.
        var ann = pace.Try("Ann", From("her own"), "", () => (before = Volatile.Read(ref turns)) > 0);
        // Frees one of the two places, which is enough for Ann. The second release below lets the
        // other check end, and with it the crowd.
        answer.Release();
        Assert.True(await ann);
        Assert.InRange(before, 1, 2);
        answer.Release();
        Assert.Equal(258, refused);
        // Two that ran and forty that waited.
        Assert.Equal(42, (await Task.WhenAll(crowd.Where(attempt => !attempt.IsFaulted))).Length);
    }

    /// <summary>
    /// The pace looks only at the network here, so an empty body will do.
    /// </summary>
    static Call From(string network) => new(Body.Parse("{}"u8.ToArray())) { Network = network };

    [Fact]
    public async Task Who_guesses_from_many_addresses_waits_as_long_as_from_one_and_the_player_signs_in_at_home()
    {
        var clock = new StoppedClock();
        var (pace, checks) = (new SignInPace(clock), 0);
        foreach (var minute in Enumerable.Range(0, 24 * 60))
        {
            // 1440 tries in a day, each from an address that hasn't been seen before, so pauses
            // that went by address alone would stop none of them.
            await Guess($"address {minute}");
            clock.Pass(seconds: 60);
        }

        // Ten are free, then the pause doubles up to a quarter of an hour.
        Assert.InRange(checks, 90, 120);
        // The address is new, but the pause now belongs to the person.
        Assert.False(await Guess("a new address"));
        // The third argument lets her in, even from an address that was used for guessing. Others,
        // like Bo, aren't slowed down at all.
        Assert.True(await pace.Try("Ann", From("address 0"), "her own", () => true));
        Assert.True(await pace.Try("Bo", From("a new address"), "", () => true));

        // After more than a day without a try, ten are free again.
        clock.Pass(seconds: 25 * 3600);
        foreach (var i in Enumerable.Range(0, 10)) Assert.True(await Guess($"tomorrow's address {i}"));

        // Tells whether the password was looked at, not whether it was right. The check counts
        // itself and gives false each time.
        async Task<bool> Guess(string network)
        {
            try
            {
                await pace.Try("Ann", From(network), "", () => checks++ < 0);
                return true;
            }
            catch (Refusal)
            {
                return false;
            }
        }
    }

    [Fact]
    public async Task Wrong_tries_at_thousands_of_others_make_nobody_forget_those_at_one()
    {
        var clock = new StoppedClock();
        var pace = new SignInPace(clock);
        // Uses up the ten free tries, so that from now on each wrong one brings a pause.
        foreach (var i in Enumerable.Range(0, 12)) await Guess("Ann", $"address {i}");
        // Enough other names to push Ann's out of a memory that simply dropped the oldest.
        foreach (var i in Enumerable.Range(0, 6000)) await Guess($"Eve {i}", "the stranger's");
        await Guess("Ann", "a new address");
        // Comes at once after the last try and from a new address. It is refused only if the
        // earlier twelve are still counted, as otherwise ten would be free.
        await Assert.ThrowsAsync<Refusal>(() => pace.Try("Ann", From("another one"), "", () => false));

        Task Guess(string person, string network)
        {
            // Three seconds are longer than the pauses reached here. A refused try would throw and
            // end the test.
            clock.Pass(seconds: 3);
            return pace.Try(person, From(network), "", () => false);
        }
    }

    [Fact]
    public async Task Who_hangs_up_leaves_the_line_at_the_sign_in()
    {
        using (var web = new HttpClient())
        using (var end = new CancellationTokenSource())
        {
            // Sixty sign-ups at once, more than the two places and the line of forty can hold.
            var crowd = Enumerable.Range(0, 60).Select(i => web.PostAsync(server.Address + "social/login",
                new StringContent($$"""{"name":"Eve {{i}}","password":"p","picture":""}"""), end.Token)).ToList();
            // The line is full: those who aren't refused stand in it.
            await foreach (var reply in Task.WhenEach(crowd))
                if ((await reply).StatusCode == HttpStatusCode.TooManyRequests) break;
            // Drops the connections of all that are still waiting.
            await end.CancelAsync();
        }

        var ann = server.NewClient();
        // The server may need a moment to notice that they have gone, and until then the line can
        // still be full.
        Insist(() => ann.SignIn("Ann"));
        // The total counts the others who were signed up. Had the whole line been served, it would
        // be 42 or more, so at most 38 shows that some left it.
        Assert.InRange((int)ann.Ask("../social/me/friends", null, ann.AsPerson)["summary"]!["total_count"]!, 0, 38);
    }

    [Fact]
    public void A_device_is_its_players_own_once_they_have_played_there_and_after_they_have_signed_out()
    {
        var ann = server.NewClient().SignIn("Ann").LogIn();
        // From here on the device is no longer logged in under her name, but it is still known as
        // hers.
        ann.LogInAlone();
        Assert.Equal(Unauthorized, SignIn("guess", server.NewClient().Device));
        // The same right password at the same moment: a new device has to wait for the pause after
        // the wrong guess, her own doesn't.
        Assert.Equal((TooMany, 0), (SignIn("open sesame", server.NewClient().Device), SignIn("open sesame", ann.Device)));

        int SignIn(string password, string device) => server.NewClient().CodeOf("../social/login", new { name = "Ann", password, picture = "", device });
    }

    /// <summary>
    /// An IPv4 address counts the same when it is written as IPv6. Of an IPv6 address the first
    /// four groups decide, as a machine can choose the rest itself.
    /// </summary>
    [Theory]
    [InlineData("192.168.0.7", "::ffff:192.168.0.7", true)]
    [InlineData("192.168.0.7", "192.168.0.8", false)]
    [InlineData("2001:db8:1:2::1", "2001:db8:1:2:ffff::7", true)]
    [InlineData("2001:db8:1:2::1", "2001:db8:1:3::1", false)]
    public void A_machine_counts_as_one_whatever_address_it_takes(string one, string other, bool isSame) =>
        Assert.Equal(isSame, SignInPace.NetworkOf(IPAddress.Parse(one)) == SignInPace.NetworkOf(IPAddress.Parse(other)));

    [Fact]
    public void Idle_connections_leave_the_server_standing()
    {
        var port = new Uri(server.Address).Port;
        // These connect and send nothing. They are kept in a list so that all stay open until the
        // check is done.
        var idle = Enumerable.Range(0, 1100).Select(_ =>
        {
            var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
            socket.Connect(IPAddress.Loopback, port);
            return socket;
        }).ToList();
        // What is over the limit is closed at once. Any other one that is idle would stay a little longer than that.
        idle[^1].ReceiveTimeout = (int)Patience.TotalMilliseconds;
        // Receive gives 0 when the other side has closed the connection. If the server kept it
        // open, the timeout would throw instead.
        Assert.Equal(0, idle[^1].Receive(new byte[1]));
        foreach (var socket in idle) socket.Dispose();
        Insist(() => server.NewClient().LogIn());
    }

    /// <summary>Asks until the server has noticed who has hung up. If it never does, its last answer is the error.</summary>
    static void Insist(Action ask)
    {
        // The last call stands outside Record.Exception, so its own error reaches the test.
        if (!SpinWait.SpinUntil(() => Record.Exception(ask) is null, Patience)) ask();
    }

    [Fact]
    public async Task Who_signs_in_gets_a_turn_while_another_machine_signs_up_without_end()
    {
        using var end = new CancellationTokenSource();
        var isFull = new TaskCompletionSource();
        // Each client blocks while it waits, so each gets a thread of its own and doesn't use up
        // those of the pool.
        var crowd = Enumerable.Range(0, 50).Select(i => Task.Factory.StartNew(() =>
        {
            // The first refusal shows that the line is full. Several threads may see one, hence
            // TrySetResult.
            for (var time = 0; !end.IsCancellationRequested; time++)
                if (SignUp(server.NewClient(), $"Eve {i} {time}") == TooMany) isFull.TrySetResult();
        }, TaskCreationOptions.LongRunning)).ToList();
        // Without this wait Ann might sign up before there is a crowd, and the test would show
        // nothing.
        await isFull.Task.WaitAsync(Patience, TestContext.Current.CancellationToken);
        // Another loopback address, so the server takes her for another machine. The crowd goes on
        // until all three have their answer.
        var codes = Enumerable.Range(0, 3).Select(i => SignUp(new TestClient(server) { Machine = "127.0.0.2" }, $"Ann {i}")).ToList();
        end.Cancel();
        // Also brings up any error from the threads of the crowd.
        await Task.WhenAll(crowd);
        Assert.Equal([0, 0, 0], codes);

        static int SignUp(TestClient who, string name) => who.CodeOf("../social/login", new { name, password = "p", picture = "" });
    }

    [Fact]
    public void Made_up_people_with_long_scores_leave_each_ranking_short()
    {
        var people = Enumerable.Range(0, 20).Select(i => server.NewClient().SignIn($"Eve {i}").LogIn()).ToList();
        // Each person sends two lists of a thousand levels with names of forty letters. The "ä"
        // takes more room than a plain letter, both in UTF-8 and when JSON escapes it.
        foreach (var person in people)
            foreach (var letter in "aä")
                person.Ask("score.upload", new { score = string.Join(',', Enumerable.Range(1, 1000).Select(i => $"0_{new string(letter, 40)}_{i}:9")) });
        var ranking = people[0].Ask("score.download", new { listfacebookid = people.Select(person => person.Person) });
        // One such list alone is about 48,000 characters long, so 17,000 for each person means
        // that the lists are cut.
        Assert.InRange(ranking["listscoreItem"]!.ToJsonString().Length, 20, 20 * 17_000);
        // The cut falls between two entries. A list cut by length alone could end inside one.
        Assert.EndsWith(":9", (string)ranking["listscoreItem"]![1]!["score"]!);
    }

    [Fact]
    public void Friends_see_each_score_as_soon_as_it_is_better_or_new()
    {
        var (ann, bo) = (server.NewClient().SignIn("Ann").LogIn(), server.NewClient().SignIn("Bo").LogIn());
        // What friends see before there is any score.
        Assert.Equal("0", SeenByBo());
        foreach (var score in new[] { "0__1:50", "0__1:70", "0__1:70,0__2:30" })
        {
            ann.Ask("score.upload", new { score });
            // Read twice, so that the second answer is checked as well as the first one after the
            // upload.
            Assert.Equal((score, score), (SeenByBo(), SeenByBo()));
        }

        string SeenByBo() => (string)bo.Ask("score.download", new { listfacebookid = new[] { ann.Person } })["listscoreItem"]![0]!["score"]!;
    }

    /// <summary>
    /// A name is fit when cleaning changes nothing. Runs of blanks and line breaks become one
    /// blank, hidden letters go, and what is left may have 24 letters: the last e of "name" is the
    /// 25th. Thirteen bears take 26 chars of a string, but count as thirteen.
    /// </summary>
    [Theory]
    [InlineData("Ann", "Ann", true)]
    [InlineData("Zoë  of \u00A0 the\nvalley", "Zoë of the valley", false)]
    [InlineData("A\u200Bn\uFE0Fn\u202E", "Ann", false)]
    [InlineData("\u3164\u2800", "", false)]
    [InlineData("An\uFFFEn", "Ann", false)]
    [InlineData("a twenty-four letter name", "a twenty-four letter nam", false)]
    [InlineData("🐻🐻🐻🐻🐻🐻🐻🐻🐻🐻🐻🐻🐻", "🐻🐻🐻🐻🐻🐻🐻🐻🐻🐻🐻🐻🐻", true)]
    public void Others_see_a_name_as_one_line_without_hidden_letters(string typed, string shown, bool isFit) =>
        Assert.Equal((shown, isFit), (Names.Clean(typed), Names.IsFit(typed)));

    [Fact]
    public void Nobody_takes_a_name_that_looks_like_another_and_whoever_has_an_odd_one_keeps_it()
    {
        var ann = server.NewClient().SignIn("Ann").LogIn();
        // The hidden letter makes it look like "Ann". It is refused as unfit, not taken for a new
        // person.
        Assert.Equal(BadRequest, server.NewClient().CodeOf("../social/login", new { name = "Ann\u200B", password = "p", picture = "" }));
        // Without the tables of the system's library all letters count as they are.
        if ("\uFF21".Normalize(NormalizationForm.FormKC) == "A")
            Assert.Equal(ann.Person, server.NewClient().SignIn("\uFF21nn").Person);

        // Written past the check for new names, since a sign-up would refuse it.
        using (var db = new Database(server.Settings.Data)) db.Run($"UPDATE people SET name = {"Ann\n\u200B"} WHERE id = {ann.Person}");
        // A name that is already stored is looked up as typed, even if nobody could choose it now.
        Assert.Equal(ann.Person, server.NewClient().SignIn("Ann\n\u200B").Person);

        ann.Save(TestClient.State("Ann\n" + new string('n', 900)));
        var seen = (string)server.NewClient().LogIn().Ask("facebook.userinfo", new { facebookId = ann.Person })["gameName"]!;
        // The line break becomes a blank, and four letters with twenty more make the 24 that are
        // shown.
        Assert.Equal("Ann " + new string('n', 20), seen);
    }

    [Fact]
    public void Strangers_push_out_nobody_who_has_to_do_with_the_player()
    {
        var (ann, bo, cy) = (server.NewClient().SignIn("Ann"), server.NewClient().SignIn("Bo"), server.NewClient().SignIn("Cy"));
        // Bo has given to Ann, and Ann has given to Cy. These are the two ways to have to do with
        // her.
        bo.Ask("gifts.send", new { to = new[] { ann.Person } }, bo.AsPerson);
        ann.Ask("gifts.send", new { to = new[] { cy.Person } }, ann.AsPerson);
        using (var db = new Database(server.Settings.Data))
            foreach (var i in Enumerable.Range(0, 250))
            {
                db.Run($"INSERT INTO people VALUES ({"stranger " + i}, {"Stranger " + i}, '', x'', x'', NULL)");
                // In the last column 1 is an ask and 0 a life. Here each stranger asks Ann for
                // one.
                db.Run($"INSERT INTO messages VALUES ({"stranger " + i}, {ann.Person}, 1)");
            }

        var friends = ann.Ask("../social/me/friends", null, ann.AsPerson);
        // Whom she has given something herself comes first, then who has given her something, and
        // only then those who merely ask.
        Assert.Equal([cy.Person, bo.Person], friends["data"]!.AsArray().Take(2).Select(friend => (string)friend!["id"]!));
        // The list stops at 200, while the total still counts all 252.
        Assert.Equal((200, 252), (friends["data"]!.AsArray().Count, (int)friends["summary"]!["total_count"]!));
        var waiting = ann.Ask("state.check", null, ann.AsPerson);
        // Only those on the list count: 200 without Bo and Cy leaves 198 asks, and the one life is
        // Bo's.
        Assert.Equal((198, 1), ((int)waiting["requests"]!, (int)waiting["gifts"]!));

        // Now the strangers have given her something as well, but Cy, whom she chose herself, must
        // still come first.
        using (var db = new Database(server.Settings.Data)) db.Run($"INSERT INTO messages SELECT id, {ann.Person}, 0 FROM people WHERE id LIKE 'stranger%'");
        Assert.Equal(cy.Person, (string)ann.Ask("../social/me/friends", null, ann.AsPerson)["data"]![0]!["id"]!);
        // The game takes no list of any length.
        Assert.Equal(199, ann.Ask("gifts.list", null, ann.AsPerson).AsArray().Count);
    }

    /// <summary>Each request that reads a save makes all others wait as long as it takes.</summary>
    [Theory]
    [InlineData(100_000, true)]
    [InlineData(300_000, false)]
    public void A_save_is_only_so_large(int length, bool isTaken) =>
        Assert.Equal(isTaken ? 0 : BadRequest, server.NewClient().LogIn().CodeOf("state.save", new { state = TestClient.State(), previous = 0, more = new string('x', length) }));

    [Fact]
    public void An_account_stores_only_so_much()
    {
        var (ann, bo) = (server.NewClient().SignIn("Ann").LogIn(), server.NewClient().SignIn("Bo").LogIn());
        // Only two of the six are whole entries with a number and a plain name. The others are
        // dropped without an error.
        ann.Ask("score.upload", new { score = "0__1:50,nonsense,0__2:x,0_<b>_2:7,0__3:70,0__4" });
        Assert.Equal("0__1:50,0__3:70", MyScore());
        ann.Ask("score.upload", new { score = string.Join(',', Enumerable.Range(1, 9000).Select(i => $"0__{i}:60")) });
        Assert.Equal(1000, MyScore().Split(',').Length);
        // Level 1 has risen to 60, and level 3 keeps its better 70. Levels that were there before
        // keep their places when the thousand are full.
        Assert.StartsWith("0__1:60,0__3:70,", MyScore());

        // Two more than the hundred lives that are kept from one sender. The ask below has a place
        // of its own and still gets through.
        foreach (var _ in Enumerable.Range(0, 102)) ann.Ask("gifts.send", new { to = new[] { bo.Person } }, ann.AsPerson);
        ann.Ask("gifts.send", new { to = new[] { bo.Person }, requests = true }, ann.AsPerson);
        Assert.Equal(100, bo.Ask("gifts.list", null, bo.AsPerson).AsArray().Count);
        Assert.Single(bo.Ask("gifts.list", new { requests = true }, bo.AsPerson).AsArray());

        Assert.Equal(BadRequest, ann.CodeOf("analytics.upload", new { eventname = "event", more = new string('x', 2000) }));
        // Numbered from 0 to 1001. As a thousand are kept, the two oldest go and the first one
        // left has number 2.
        foreach (var i in Enumerable.Range(0, 1002)) ann.Ask("analytics.upload", new { eventname = "event", i });
        using var db = new Database(server.Settings.Data);
        Assert.Equal((1000, """{"eventname":"event","i":2}"""), (db.Number($"SELECT count(*) FROM reports"), db.Text($"SELECT body FROM reports ORDER BY rowid")));

        // The own scores come along even when no friend is listed.
        string MyScore() => (string)ann.Ask("score.download", new { listfacebookid = Array.Empty<string>() })["myscore"]!;
    }

    /// <summary>All others wait for each of these.</summary>
    [Fact]
    public void A_level_that_is_listed_thousands_of_times_is_written_once()
    {
        var ann = server.NewClient().LogIn();
        // The trigger notes each insert into scores that is tried, so a level written again and
        // again would show as many rows.
        server.Change("CREATE TABLE written (level TEXT); CREATE TRIGGER note BEFORE INSERT ON scores BEGIN INSERT INTO written VALUES (NEW.level); END");
        // The scores run from 0 to 69 and start over, so the best one comes up many times and not
        // just at the end.
        ann.Ask("score.upload", new { score = string.Join(',', Enumerable.Range(0, 20_000).Select(i => $"0__1:{i % 70}")) });
        Assert.Equal("0__1:69", (string)ann.Ask("score.download", new { listfacebookid = Array.Empty<string>() })["myscore"]!);
        using var db = new Database(server.Settings.Data);
        Assert.Equal(1, db.Number($"SELECT count(*) FROM written"));
    }

    [Fact]
    public void Whose_person_shows_for_an_account_is_looked_up_and_not_searched_for()
    {
        using var db = new Database(server.Settings.Data);
        // The fourth column of SQLite's query plan describes the step in words.
        var steps = db.Rows($"EXPLAIN QUERY PLAN SELECT * FROM players", row => row.GetString(3));
        // The condition in brackets appears only when SQLite finds rows by an index. A walk
        // through the whole table has none.
        Assert.Contains(steps, step => step.Contains("people") && step.Contains("(account=?)"));
    }

    [Fact]
    public void Whoever_logs_in_or_buys_without_end_pushes_out_only_their_own_oldest()
    {
        var (ann, bo) = (server.NewClient().SignIn("Ann").LogIn(), server.NewClient().SignIn("Bo").LogIn());
        using (var db = new Database(server.Settings.Data))
        {
            // Makes x1 to x5100 in a table that only this connection sees. That is more than any
            // of the limits below.
            db.Run($"CREATE TEMP TABLE many AS WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 5100) SELECT 'x' || i AS x FROM n");
            var account = db.Number($"SELECT account FROM people WHERE id = {ann.Person}");
            db.Run($"INSERT INTO tokens SELECT x, {account} FROM many");
            db.Run($"INSERT INTO sessions SELECT x, {account}, x FROM many");
            db.Run($"INSERT INTO purchases SELECT x, {account}, NULL FROM many");
            db.Run($"INSERT INTO people_tokens SELECT x, {ann.Person} FROM many");
            // The limits are 1000 tokens, 5000 sessions, 5000 purchases and 1000 tokens of a
            // person. The one row over in three of them is Bo's, and he has bought nothing.
            Assert.Equal([1001, 5001, 5000, 1001], db.Rows(
                $"SELECT count(*) FROM tokens UNION ALL SELECT count(*) FROM sessions UNION ALL SELECT count(*) FROM purchases UNION ALL SELECT count(*) FROM people_tokens",
                row => row.GetInt32(0)));
        }

        // Ann's real session was the oldest and has been pushed out by her own rows. Bo's is still
        // there.
        Assert.Equal((Unauthorized, 0), (ann.CodeOf("state.load"), bo.CodeOf("state.load")));
        Assert.Equal(0, ann.SignIn("Ann").LogIn().CodeOf("state.load"));
        Assert.Equal(0, bo.CodeOf("gifts.list", null, bo.AsPerson));
    }

    /// <summary>
    /// Refused are half a surrogate pair, in a value or in a name, a name that comes twice, and
    /// lists that go too deep. A whole pair inside forty lists is fine.
    /// </summary>
    [Theory]
    [InlineData(""" "half \ud800" """, 0, false)]
    [InlineData("""{"half \udc00":1}""", 0, false)]
    [InlineData(""" "whole \ud83d\udc3b" """, 40, true)]
    [InlineData("7", 62, false)]
    [InlineData("""{"a":1,"a":2}""", 0, false)]
    public void A_save_is_only_taken_when_it_can_be_given_back(string value, int lists, bool isTaken)
    {
        var ann = server.NewClient().LogIn();
        // The request and the state add two levels, so 62 lists reach 64. In the reply the state
        // lies one level deeper, beyond the 64 that System.Text.Json allows unless told otherwise.
        var state = """{"progressData":{"FireBoostersScore":0},"userData":{"userInputs":[]},"more":""" + new string('[', lists) + value + new string(']', lists) + "}";
        // Sent as text, because an object in C# couldn't hold the same name twice.
        Assert.Equal(isTaken ? 0 : BadRequest, ann.CodeOf("state.save", $$"""{"state":{{state}},"previous":0}"""));
        var loaded = ann.Ask("state.load")["state"];
        if (isTaken) Assert.True(JsonNode.DeepEquals(JsonNode.Parse(state), loaded));
        else Assert.Null(loaded);
    }

    /// <summary>
    /// An address of the machine passes only when the server listens on all of them. A foreign name
    /// is refused even then, unless it is one of the server's own addresses. A page must come from
    /// the server itself, with the same port.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1:5180", "localhost", null, 200)]
    [InlineData("http://127.0.0.1:5180", "[::1]:5180", null, 200)]
    [InlineData("http://127.0.0.1:5180", "rebound.example", null, 403)]
    [InlineData("http://127.0.0.1:5180", "192.168.0.7:5180", null, 403)]
    [InlineData("http://127.0.0.1:5180", "localhost:5180", "http://localhost:5180", 200)]
    [InlineData("http://127.0.0.1:5180", "localhost:5180", "http://localhost:3000", 403)]
    [InlineData("http://127.0.0.1:5180", "localhost:5180", "null", 403)]
    [InlineData("http://*:5180", "192.168.0.7:5180", null, 200)]
    [InlineData("http://*:5180", "MACHINE:5180", null, 200)]
    [InlineData("http://*:5180", "rebound.example:5180", null, 403)]
    [InlineData("http://*:5180;http://zoo.example:5180", "zoo.example:5180", null, 200)]
    public void The_server_answers_to_its_own_names_and_to_no_web_page(string address, string host, string? page, int status)
    {
        // A request without a connection is enough, since the door looks only at its headers and
        // scheme. MACHINE becomes the real name of the computer.
        var context = new Microsoft.AspNetCore.Http.DefaultHttpContext().Request;
        (context.Scheme, context.Host) = ("http", new(host.Replace("MACHINE", Environment.MachineName)));
        if (page is not null) context.Headers.Origin = page;
        // Check throws when it refuses, so no exception counts as 200.
        var refusal = Record.Exception(() => new Door(address).Check(context)) as Refusal;
        Assert.Equal(status, refusal?.HttpStatus ?? 200);
    }

    [Fact]
    public void A_page_that_comes_by_another_name_gets_no_reply_of_use()
    {
        Assert.Equal(403, server.NewClient().Get("v2/versions", host: "rebound.example").Status);
        Assert.Equal(403, server.NewClient().Get("v2/versions", origin: "http://rebound.example").Status);
        // The same path without a foreign name works, so the two refusals above are due to the
        // names.
        Assert.Equal(200, server.NewClient().Get("v2/versions").Status);
    }

    [Fact]
    public void Other_users_of_the_machine_cant_read_the_players_whatever_the_folder_allows()
    {
        // Windows has no such file modes, and the calls below would throw there.
        if (OperatingSystem.IsWindows()) return;
        // Reading and writing for owner, group and all others.
        var everybody = (UnixFileMode)0b110_110_110;
        server.NewClient().LogIn();
        File.SetUnixFileMode(server.Settings.Data, (UnixFileMode)0b111_111_111);
        // Opens up the files that are already there, so the server has to close them itself when
        // it starts again.
        foreach (var file in Directory.GetFiles(server.Settings.Data)) File.SetUnixFileMode(file, everybody);

        server.Restart();
        server.NewClient().LogIn();

        var files = Directory.GetFiles(server.Settings.Data);
        // Counted first, because a loop over an empty folder would succeed without checking a
        // file.
        Assert.Equal(3, files.Length);
        foreach (var file in files) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }
}
