/*
 * Runs a LocalServer for each test and asks it through TestClient who may open, take over, link or
 * remove a town. SignIn shows who the person is by name and password, LogIn then gets a session,
 * and later requests carry that session unless another proof is passed. Ask yields the data of a
 * reply, CodeOf its number and Post the reply as a whole. Some tests open the server's database
 * file themselves, to prepare rows or to count them. Stored and Log show what a request has left
 * behind.
 */
using System.Linq;
using System.Text.Json;
using System.Threading.Tasks;
using Xunit;

namespace Brisvale.LocalServer.Tests;

public sealed class AccountTests : IDisposable
{
    /// <summary>
    /// Compared with the code of a reply, where 0 means that the request was carried out.
    /// </summary>
    const int BadRequest = 1, Unauthorized = 2, BadSignature = 4, Mismatch = 100;

    /// <summary>
    /// xUnit makes a new instance of the class for each test and each row of a theory, so none of
    /// them sees the accounts of another.
    /// </summary>
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_save_is_only_for_the_session_of_its_account()
    {
        var ann = server.NewClient().SignIn("Ann").LogIn();
        ann.Save(TestClient.State("Ann's town"));
        // A client that hasn't signed in gets an account of its own. The null is the empty save of
        // that account, not a refusal.
        Assert.Null(server.NewClient().LogIn().Ask("state.load")["state"]);

        // The last three belong to Ann herself, but under another scheme than the one that opens a
        // save.
        string[] others = ["", "Session ", "Session 100000000000000", "Session ' OR 1=1 --", "Bearer " + ann.Token, ann.AsPerson, "Device " + ann.Device];
        Assert.All(others, proof => Assert.Equal(Unauthorized, ann.CodeOf("state.load", authorization: proof)));
        Assert.Contains("Ann's town", ann.Ask("state.load")["state"]!["userData"]!["userInputs"]![0]!["name"]!.GetValue<string>());
    }

    [Fact]
    public void A_server_that_was_emptied_gives_nobody_the_number_of_another()
    {
        // ToList runs the three logins once. Without it each assertion below would run the query
        // again, with new servers and new numbers.
        var ids = Enumerable.Range(0, 3).Select(_ =>
        {
            // Disposed at the end of each pass, so each number comes from an empty server. One
            // that counted up from the same start would give the same number three times.
            using var emptied = new TestServer();
            // Read as a long, so that a number too large for an int fails at the range check below
            // and not here.
            return long.Parse((string)emptied.NewClient().Ask("link.login", new { device = "d" })["id"]!);
        }).ToList();
        Assert.Distinct(ids);
        Assert.All(ids, id => Assert.InRange(id, 1, int.MaxValue));
    }

    [Theory]
    [InlineData("")]
    [InlineData("2jmj7l5rSw0yVb/vlWAYkK/YBwk=")]
    public void A_body_counts_only_with_its_signature(string signature)
    {
        // The login gives a good session, so only the signature can be the reason for the
        // refusals.
        var ann = server.NewClient().LogIn();
        Assert.Equal(BadSignature, (int)ann.Post("link.login", new { device = "d" }, signature: signature)["code"]!);
        Assert.Equal(BadSignature, (int)ann.Post("state.save", new { state = TestClient.State(), previous = 0 }, signature: signature)["code"]!);
        Assert.Equal(BadSignature, (int)ann.Post("data.remove", "null", signature: signature)["code"]!);
        // If the refused upload had been stored all the same, it would show here.
        Assert.Null(ann.Ask("state.load")["state"]);
    }

    [Fact]
    public void A_session_ends_only_when_its_device_logs_in_again_and_stays_a_code()
    {
        var desk = server.NewClient().SignIn("Ann").LogIn();
        // Kept because the next LogIn replaces the session that the client holds.
        var first = desk.Session;
        var laptop = server.NewClient().SignIn("ann").LogIn();
        // Who knows only the name of the device can't end its session.
        new TestClient(server) { Device = desk.Device }.LogIn();
        Assert.Equal(0, desk.CodeOf("state.load"));

        // Sessions go by device: a new login at the desk ends the desk's earlier one and leaves
        // that of the laptop.
        desk.LogIn();
        // Passed by hand, as the client itself would now send its new session.
        Assert.Equal(Unauthorized, desk.CodeOf("state.load", authorization: "Session " + first));
        Assert.Equal(0, laptop.CodeOf("state.load"));
        // The ended session no longer opens the save, but a guest can still enter it as an
        // invitation.
        Assert.Equal(0, (int)server.NewClient().LogIn().Ask("invite.claimreward", new { inviteUseId = first, myGameName = "Bo" })["code"]!);
    }

    [Fact]
    public void A_session_that_nobody_uses_ends_after_days_and_stays_a_code()
    {
        // In seconds, as the clock of the server counts them: 86,400.
        const int days = 24 * 3600;
        var (idle, busy) = (server.NewClient().LogIn(), server.NewClient().LogIn());
        // Four rounds of three days. The busy client is never silent for longer than three days,
        // the idle one for all twelve, so the limit must lie between the two.
        for (var day = 0; day < 12; day += 3)
        {
            Assert.Equal(0, busy.CodeOf("state.load"));
            server.Clock.Pass(3 * days);
        }

        Assert.Equal((0, Unauthorized), (busy.CodeOf("state.load"), idle.CodeOf("state.load")));
        Assert.Equal(0, (int)busy.Ask("invite.claimreward", new { inviteUseId = idle.Session, myGameName = "Bo" })["code"]!);
    }

    [Fact]
    public void Who_leaves_a_shared_town_takes_nobody_along()
    {
        var ann = server.NewClient().SignIn("Ann").LogIn();
        ann.Save(TestClient.State("the town"));
        var bo = server.NewClient().SignIn("Bo").LogIn();
        // Puts Bo's person on Ann's account, because the Bearer token says whose account it is. Bo
        // needs the new login below to get a session for the shared town.
        bo.Ask("link.service", new { service = "facebook", token = bo.SocialToken }, "Bearer " + ann.Token);
        bo.LogIn();
        // Leaves a message that names Bo, so that his removal has to clean up more than his own
        // rows.
        ann.Ask("gifts.send", new { to = new[] { bo.Person } }, ann.AsPerson);

        bo.Ask("data.remove", "null");
        Assert.Equal(Unauthorized, bo.CodeOf("state.load"));
        // Ann's gift to him must have gone as well, since it would carry his id.
        Assert.DoesNotContain(bo.Person, server.Stored);
        Assert.Contains("the town", ann.Ask("state.load")["state"]!.ToJsonString());
        Assert.Equal(0, ann.CodeOf("gifts.list", null, ann.AsPerson));

        // With Bo gone she is the last one in the town, and now the town goes too.
        ann.Ask("data.remove", "null");
        Assert.DoesNotContain("the town", server.Stored);
    }

    /// <summary>Her brother plays there after her, and has no password.</summary>
    [Fact]
    public void Who_has_signed_out_removes_nothing_that_lies_under_a_name()
    {
        var ann = server.NewClient().SignIn("Ann").LogIn();
        ann.Save(TestClient.State("the town"));
        // Logs in on the same device without her name. The removal below therefore reaches only
        // what belongs to the device.
        ann.LogInAlone();
        ann.Ask("data.remove", "null");
        Assert.Equal(Unauthorized, ann.CodeOf("state.load"));
        // The town is still found under her name, although the device's own session has ended.
        Assert.Contains("the town", ann.LogIn().Ask("state.load")["state"]!.ToJsonString());
    }

    /// <summary>
    /// Asks only that the sign-in fails, whichever code it gives.
    /// </summary>
    [Fact]
    public void Nobody_gets_a_picture_that_would_lead_the_games_of_friends_to_another_address() =>
        Assert.NotEqual(0, server.NewClient().CodeOf("../social/login", new { name = "Eve", password = "p", picture = "http://localhost/watch.png" }));

    [Fact]
    public void A_newcomer_gets_the_town_of_the_device_unless_it_is_somebody_elses()
    {
        // Saved before anybody signs in, so the town belongs to the device alone.
        var desk = server.NewClient().LogIn();
        desk.Save(TestClient.State("the town"));
        // The order matters: Ann comes first and takes the town over, so Bo finds nothing on the
        // same device. The second round shows that it doesn't pass to whoever signed in last.
        Assert.Contains("the town", Town("Ann"));
        Assert.Equal("", Town("Bo"));
        Assert.Contains("the town", Town("Ann"));
        Assert.Equal("", Town("Bo"));

        // Signs in on the one client, so the device stays the same for both names. An account
        // without a save gives an empty text instead of null.
        string Town(string name) => desk.SignIn(name).LogIn().Ask("state.load")["state"]?.ToJsonString() ?? "";
    }

    [Fact]
    public void Who_has_forgotten_their_password_chooses_a_new_one_and_keeps_the_town()
    {
        server.NewClient().SignIn("Ann", "forgotten").LogIn().Save(TestClient.State("the town"));
        // Opens the file of the running server, and closes it again before the next sign-in.
        using (var db = new Database(server.Settings.Data))
        {
            var people = new SocialNetwork(db, TimeProvider.System);
            // Gives null for a name that nobody has, otherwise the name as it is stored: "ann "
            // finds "Ann" despite the small letter and the blank.
            Assert.Equal((null, "Ann"), (people.ForgetPassword("Bo"), people.ForgetPassword("ann ")));
        }

        // The first password given after that becomes the new one.
        Assert.Contains("the town", server.NewClient().SignIn("Ann", "new").LogIn().Ask("state.load")["state"]!.ToJsonString());
        // The right password goes first. A wrong try makes the next one wait, and in the other
        // order the good one would get the code for too many tries.
        Assert.Equal([0, Unauthorized], ((string[])["new", "forgotten"]).Select(password => server.NewClient().CodeOf("../social/login", new { name = "Ann", password, picture = "" })));
    }

    [Fact]
    public void A_name_is_of_no_use_without_its_password()
    {
        var ann = server.NewClient().SignIn("Ann").LogIn();
        ann.Save(TestClient.State());
        var thief = server.NewClient();
        // Other capitals find the same person, so this counts as a wrong password and not as a new
        // name.
        Assert.Equal(Unauthorized, thief.CodeOf("../social/login", new { name = "ANN", password = "guess", picture = "" }));

        // The login itself succeeds, but the made-up token is not believed: the session belongs to
        // an account without Ann's town.
        var session = (string)thief.Ask("link.login", new { facebook = "guess", facebookuserid = ann.Person, device = "d" })["session"]!;
        Assert.Null(thief.Ask("state.load", authorization: "Session " + session)["state"]);
        thief.SignIn("Thief").LogIn();
        // A token that is good for one person doesn't pass together with the id of another.
        Assert.Equal(Unauthorized, thief.CodeOf("gifts.list", authorization: $"Facebook {thief.SocialToken};{ann.Person}"));
        // Ids are known to friends, so an id must not do the work of a token.
        Assert.Equal(Unauthorized, thief.CodeOf("link.service", new { service = "facebook", token = ann.Person }, "Bearer " + thief.Token));

        // Includes "open sesame", the password that SignIn uses when none is given.
        string[] secrets = [ann.Token, ann.Session, ann.SocialToken, thief.SocialToken, "open sesame", "guess"];
        // An empty log would let the search below succeed without having looked at anything.
        Assert.NotEmpty(server.Log);
        Assert.All(secrets, secret => Assert.DoesNotContain(secret, server.Log + server.Stored));
    }

    /// <summary>
    /// The pairs differ in capitals, or in whether a letter and its mark are one character or two:
    /// E followed by U+0308 is the same letter as Ë.
    /// </summary>
    [Theory]
    [InlineData("Ann", "ANN")]
    [InlineData("Иван", "иван")]
    [InlineData("Zoë", "ZOË")]
    [InlineData("Zoë", "ZOE\u0308")]
    [InlineData("Işık", "ışık")]
    [InlineData("İbrahim", "ibrahim")]
    [InlineData("ΝΙΚΟΣ", "Νικος")]
    [InlineData("WEIẞ", "Weiß")]
    public void A_town_comes_however_its_player_writes_their_name_on_the_second_device(string name, string typed)
    {
        // Without the tables of the system's library a letter with a mark of its own is another one.
        if (typed.Contains('\u0308') && "e\u0308".Normalize().Length > 1) return;
        server.NewClient().SignIn(name).LogIn().Save(TestClient.State("the town"));
        Assert.Contains("the town", server.NewClient().SignIn(typed).LogIn().Ask("state.load")["state"]?.ToJsonString() ?? "");
        // A name that is still free would be signed up with code 0. Unauthorized shows that this
        // spelling is taken by the same person.
        Assert.Equal(Unauthorized, server.NewClient().CodeOf("../social/login", new { name = typed, password = "guess", picture = "" }));
    }

    [Fact]
    public void Who_is_in_the_file_in_two_spellings_stays_two()
    {
        var first = server.NewClient().SignIn("Zoë");
        // Copies the salt and password too, so one password fits both rows and only the spelling
        // decides who signs in.
        using (var db = new Database(server.Settings.Data))
            db.Run($"INSERT INTO people SELECT 'second', 'ZOË', picture, salt, password, NULL FROM people");
        // An exact spelling wins. Otherwise it goes to the one that differs only in plain Latin
        // letters: "zoë" is a Z away from "Zoë", and "zOË" a Z away from "ZOË".
        Assert.Equal([first.Person, "second", first.Person, "second"], new[] { "Zoë", "ZOË", "zoë", "zOË" }.Select(name => server.NewClient().SignIn(name).Person));
    }

    [Fact]
    public void Who_is_in_the_file_with_letters_in_two_pieces_is_found_by_the_whole_ones()
    {
        // Where the system can't join a letter with its mark, the two forms can't meet, and the
        // test ends without checking anything.
        if ("e\u0308".Normalize().Length > 1) return;
        var zoe = server.NewClient().SignIn("Zoë");
        // The stored name now has four characters, the typed one three. Values in the braces stand
        // without quotes, because Run hands them over as parameters.
        using (var db = new Database(server.Settings.Data)) db.Run($"UPDATE people SET name = {"Zoe\u0308"}");
        Assert.Equal(zoe.Person, server.NewClient().SignIn("zoë").Person);
    }

    [Fact]
    public void Two_who_take_a_name_at_the_same_moment_dont_both_get_it()
    {
        // Each has a password of its own, so whoever comes second can't simply sign in as the
        // first. Which one wins is left open.
        Parallel.ForEach(["Иван", "иван", "ИВАН"], name => server.NewClient().CodeOf("../social/login", new { name, password = name, picture = "" }));
        using var db = new Database(server.Settings.Data);
        // Looking for the name and adding it must be one step, or two requests could both find it
        // free.
        Assert.Equal(1, db.Number($"SELECT count(*) FROM people"));
    }

    [Fact]
    public void An_upload_must_know_what_another_device_has_saved()
    {
        var desk = server.NewClient().SignIn("Ann").LogIn();
        var laptop = server.NewClient().SignIn("Ann").LogIn();
        // Save returns the date of the save, which an upload has to send back as the previous one.
        var known = desk.Save(TestClient.State());
        // The reply to this one is lost.
        desk.Save(TestClient.State());
        // One save behind. The desk may still send it, because it made the newer save itself, but
        // the laptop is told of a mismatch.
        var upload = new { state = TestClient.State(), previous = known };
        Assert.Equal(Mismatch, laptop.CodeOf("state.save", upload));
        Assert.Equal(0, desk.CodeOf("state.save", upload));

        var date = laptop.Save(TestClient.State());
        // Who saved last must outlast a restart, or the outdated upload of the desk would now
        // replace the laptop's save.
        server.Restart();
        Assert.Equal(Mismatch, desk.CodeOf("state.save", upload));
        // The refused upload has left the laptop's save as the latest one.
        Assert.Equal(date.ToString(), (string)desk.Ask("state.load")["date"]!);
    }

    [Fact]
    public void Nothing_stays_of_a_player_who_has_their_data_removed()
    {
        var friend = server.NewClient().SignIn("Bo").LogIn();
        var leaver = server.NewClient().SignIn("Zebedee").LogIn();
        leaver.Save(TestClient.State("Zebedee", fireworks: 9));
        leaver.Ask("score.upload", new { score = "1_Zebedee_1:5" });
        // Lets the server read the leaver's scores for somebody else before the removal.
        friend.Ask("score.download", new { listfacebookid = new[] { leaver.Person } });
        leaver.Ask("analytics.upload", new { eventname = "Zebedee" });
        leaver.Ask("track.deposit", new { receipt = Receipt("Zebedee") });
        leaver.Ask("invite.claimreward", new { inviteUseId = friend.Code, myGameName = "Zebedee" });
        // Messages go both ways, as the leaver's id stands in one as the sender and in the other
        // as the receiver.
        leaver.Ask("gifts.send", new { to = new[] { friend.Person } }, leaver.AsPerson);
        friend.Ask("gifts.send", new { to = new[] { leaver.Person } }, friend.AsPerson);
        string[] traces = ["Zebedee", leaver.Person, leaver.Device];
        // All traces must be there first, otherwise their absence after the removal would prove
        // nothing.
        Assert.All(traces, trace => Assert.Contains(trace, server.Stored));

        leaver.Ask("data.remove", "null");
        Assert.All(traces, trace => Assert.DoesNotContain(trace, server.Stored));
        Assert.Equal(Unauthorized, leaver.CodeOf("state.load"));
        Assert.Equal(0, friend.CodeOf("state.load"));
    }

    [Fact]
    public void A_receipt_of_the_local_store_is_good_for_one_account()
    {
        var (ann, bo) = (server.NewClient().LogIn(), server.NewClient().LogIn());
        var deposit = new { receipt = Receipt("order 1") };
        Assert.True((bool)ann.Ask("track.deposit", deposit)["test"]!);
        // The same account may hand in its receipt again, for example when a reply was lost.
        // Another account gets null.
        Assert.NotNull(ann.Ask("track.deposit", deposit));
        Assert.Null(bo.Ask("track.deposit", deposit));
        Assert.Null(bo.Ask("track.deposit", new { receipt = Receipt("order 2", "forged") }));
        // Not even JSON, and still answered with null data.
        Assert.Null(bo.Ask("track.deposit", new { receipt = "paid" }));
    }

    [Fact]
    public void The_device_that_asked_first_may_ask_for_whoever_has_signed_in_there_since()
    {
        var ann = server.NewClient().SignIn("Ann").LogIn();
        // Another account, but the same device.
        var bo = new TestClient(server) { Device = ann.Device }.SignIn("Bo").LogIn();
        var deposit = new { receipt = Receipt("order 1") };
        ann.Ask("track.deposit", deposit);
        // Bo gets it here because the device is the one that asked first. The same Bo on a new
        // device gets null below, so his account alone isn't enough.
        Assert.NotNull(bo.Ask("track.deposit", deposit));
        Assert.Null(server.NewClient().SignIn("Bo").LogIn().Ask("track.deposit", deposit));
    }

    [Fact]
    public void Ten_thousand_spoilt_requests_get_an_error_reply_and_change_nothing()
    {
        var ann = server.NewClient().SignIn("Ann").LogIn();
        var bo = server.NewClient().SignIn("Bo").LogIn();
        var date = ann.Save(TestClient.State("Ann"));
        // The proofs and bodies in the table are good ones, as the last assertion shows. An error
        // in the loop therefore comes from the spoilt body.
        var (session, person, friends) = ("Session " + ann.Session, ann.AsPerson, new[] { bo.Person });
        (string Path, string Proof, object? Body)[] requests =
        [
            ("link.login", "", new { token = ann.Token, device = ann.Device }),
            ("link.service", "Bearer " + ann.Token, new { service = "facebook", token = bo.SocialToken }),
            ("state.save", session, new { state = TestClient.State("Other"), previous = date }),
            ("state.load", session, new { }), ("state.check", person, new { }), ("data.remove", session, null),
            ("track.deposit", session, new { receipt = Receipt("1") }), ("log", "", new { action = "payment" }),
            ("facebook.myinfo", session, new { facebookID = ann.Person }), ("facebook.userinfo", session, new { facebookId = bo.Person }),
            ("invite.list", session, new { }), ("invite.claimreward", session, new { inviteUseId = bo.Code, myGameName = "Ann" }),
            ("score.upload", session, new { score = "0__1:5" }), ("score.download", session, new { listfacebookid = friends }),
            ("guyfawkesnight.rank", session, new { }), ("applicationpause.state", session, new { state = true }),
            ("analytics.upload", session, new { eventname = "e" }), ("notifications.enqueue", session, new { template = "t" }),
            ("gifts.list", person, new { requests = true }), ("gifts.sendedlist", person, new { }),
            ("gifts.send", person, new { to = friends, requests = true }), ("gifts.accept", person, new { from = friends, requests = true }),
            ("offers.list", "", new { }), ("events.list", "", new { }), ("../social/login", "", new { name = "Cy", password = "p", picture = "" }),
        ];
        // Taken after the logins and the save, so that any difference later comes from the
        // requests in the loop.
        var before = server.Stored;
        // The fixed seed spoils the requests in the same way on each run.
        var rubbish = new Rubbish(seed: 19);
        foreach (var i in Enumerable.Range(0, 10_000))
        {
            // Goes through the 25 requests in turn, which makes 400 spoilt ones of each.
            var (path, proof, body) = requests[i % requests.Length];
            var reply = ann.Post(path, rubbish.From(JsonSerializer.Serialize(body)), proof);
            // The path is compared along with the reply only so that a failure names the request.
            Assert.Equal((path, "error", BadRequest), (path, (string?)reply["status"], (int?)reply["code"]));
        }

        // Well formed, but with 262,144 characters of padding it is too large.
        Assert.Equal(BadRequest, ann.CodeOf("state.save", new { state = TestClient.State(), previous = date, more = new string('x', 256 << 10) }));
        Assert.True(before == server.Stored);
        // The login goes last, because it ends the session that the others use as proof. The
        // removal is left out, as it would take the account away. OrderBy keeps the order of the
        // rest.
        Assert.All(requests.OrderBy(x => x.Path is "link.login" ? 1 : 0).Where(x => x.Path != "data.remove"),
            good => Assert.Equal(0, ann.CodeOf(good.Path, good.Body, good.Proof)));
    }

    /// <summary>
    /// The order is JSON text inside a JSON object, hence serialized twice. Only the signature
    /// "local-store" is accepted in these tests.
    /// </summary>
    static string Receipt(string orderId, string signature = "local-store") =>
        JsonSerializer.Serialize(new { json = JsonSerializer.Serialize(new { orderId }), signature });
}
