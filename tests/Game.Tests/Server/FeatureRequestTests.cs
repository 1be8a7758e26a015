/*
 * Checks the requests that a game makes beside its plain saves, such as purchases, scores, the
 * contest, payments and reminders, and how it takes late or spoilt replies. The constructor signs
 * Ann in on a TestDevice that talks to a TestServer of its own. A test lets that server answer, or
 * puts a reply of its own in device.Line.Instead, where null leaves the request to the server. Ask
 * makes one request, settles the device and insists on exactly one callback. What the game sent is
 * read back from device.Line, so a test clears Sent when earlier traffic would blur the result.
 */
using System.Linq;
using System.Text;
using Brisvale.LocalServer.Tests;
using Match3Engine;
using Xunit;
using static Brisvale.Game.Tests.TestDevice;

namespace Brisvale.Game.Tests;

public sealed class FeatureRequestTests : IDisposable
{
    /// <summary>
    /// The order is JSON inside a JSON string, so it is serialised before it is added. The
    /// signature marks the local store, which is why this receipt passes as SuccessTest even
    /// without a server.
    /// </summary>
    static readonly DepositDTO LocalPurchase = new()
    {
        receipt = new JsonTree().Add("json", new JsonTree().Add("orderId", "1").ToString()).Add("signature", DepositDTO.LocalStoreSignature).ToString(),
    };

    readonly TestServer server = new();
    readonly TestClient ann;
    readonly TestDevice device;

    public FeatureRequestTests()
    {
        ann = server.NewClient().SignIn("Ann");
        device = new TestDevice(server, ann);
    }

    public void Dispose()
    {
        device.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// With null the real server judges the receipt. An "ok" needs data to count as Success;
    /// without it the purchase has Failed, as with code 4. Code 2 and an unknown status give Error,
    /// and "OK" is unknown because the status is compared by case.
    /// </summary>
    [Theory]
    [InlineData(null, ValidationResult.SuccessTest)]
    [InlineData("""{"status":"ok","data":{"id":"7"}}""", ValidationResult.Success)]
    [InlineData("""{"status":"ok"}""", ValidationResult.Failed)]
    [InlineData("""{"status":"error","code":4}""", ValidationResult.Failed)]
    [InlineData("""{"status":"error","code":2}""", ValidationResult.Error)]
    [InlineData("""{"status":"OK","data":{"id":"7"}}""", ValidationResult.Error)]
    public void A_purchase_is_granted_only_on_the_servers_word(string? reply, ValidationResult expected)
    {
        device.Start().LogIn();
        if (reply is not null) device.Line.Instead = _ => TestLine.Answer(reply);
        Assert.Equal(expected, Ask<ValidationResult>(done => Client.ValidatePurchase(LocalPurchase, done)));
        // The names are compared in order, so a moved field fails here just as a missing one does.
        Assert.Equal(["level", "platform", "receipt", "gold", "iso", "amount"], device.Line.BodiesOf("track.deposit")[0].Members.Select(x => x.Name));
    }

    [Fact]
    public void Each_town_has_its_own_best_scores()
    {
        device.Start();
        Score(level: 1, 4000);
        device.SignOut().SignIn(server.NewClient().SignIn("Bo"));
        Score(level: 2, 300);
        // Ann's 4000 on level 1 must not show up in Bo's town.
        Assert.Equal((0, 300), (ScoreOf(level: 1), ScoreOf(level: 2)));
        // An entry reads type, key, level and score: 0 is Default, the key between the underscores
        // is empty, then come level 2 and 300 points. Had Ann's score leaked, 0__1:4000 would be
        // listed too.
        Assert.Equal("0__2:300", device.Line.BodiesOf("score.upload")[^1]["score"]!.Text);

        device.SignOut().SignIn(ann);
        device.Start().LogIn();
        Assert.Equal((4000, 0), (ScoreOf(level: 1), ScoreOf(level: 2)));

        static int ScoreOf(int level) => Client.Scores.GetMyScore(Match3Type.Default, "", level);

        // The upload finishes before the account changes, so the score goes out under the player
        // who made it.
        void Score(int level, int score)
        {
            Client.Scores.SetMyScore(Match3Type.Default, "", level, score, needupload: true);
            device.Upload();
        }
    }

    [Fact]
    public void Without_an_address_nothing_is_sent_and_only_the_local_store_sells()
    {
        // OnStart is what gives the game its server address, so clearing it must come before
        // Start.
        device.Game.OnStart = null;
        Assert.True(device.Start().LogIn());
        Assert.Equal(ValidationResult.SuccessTest, Ask<ValidationResult>(done => Client.ValidatePurchase(LocalPurchase, done)));
        // This receipt lacks the local store's signature, and with no server to ask it is turned
        // down.
        Assert.Equal(ValidationResult.Failed, Ask<ValidationResult>(done => Client.ValidatePurchase(new DepositDTO { receipt = "{}" }, done)));
        // The callback still comes, with false, so a caller is not left waiting.
        Assert.False(Ask<bool>(done => Server.Instance.GetEvents((ok, _) => done(ok))));
        Assert.Empty(device.Line.Sent);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_contest_has_the_players_row_among_robots(bool withServer)
    {
        if (!withServer) device.Game.OnStart = null;
        device.Start();
        Storage.GetLocalSaves().progressData.FireBoostersScore = 33;
        device.Reach(30, 1).LogIn();
        var rows = Ask<List<GuyFawkesNightRankUserInfo>>(Client.GuyFawkesNightRank);

        Assert.Equal(33, Assert.Single(rows, row => row.IsMine).score);
        // The player's row takes one of the FireworkShowMinRankItem places and robots fill the
        // rest.
        Assert.Equal(ResourceManager.GetGeneralSettings().FireworkShowMinRankItem - 1, rows.Count(row => row.IsRobot));
        // OrderByDescending keeps ties in place, so equality means that the rows were already
        // sorted.
        Assert.Equal(rows.OrderByDescending(row => row.score), rows);
        Assert.All(rows, row => Assert.Equal("C1", row.division));
        Assert.Same(rows, GameController.listGuyFawkesNightRankUserInfo);
    }

    /// <summary>An older server knows no code beside the session.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_the_game_shows_of_its_account_is_the_code_for_friends(bool hasCodes)
    {
        // With inviteCode cut from the login reply, the game has to fall back on its session as
        // the code.
        if (!hasCodes) device.Line.Change("link.login", login => login.Remove("inviteCode"));
        device.Start().Reach(30, 1).LogIn();
        device.Line.Instead = null;
        var session = Client.GetAccount().Session;
        var code = hasCodes ? ann.LogIn().Code : session;
        Assert.Equal((code, hasCodes), (Client.GetCurrentSessionId(), code != session));

        var bo = server.NewClient().LogIn();
        Assert.True(Ask<InviteClaimRewardResponse>(done => Client.InviteClaimReward(bo.Code, done)).IsOk);
        Assert.Equal(code, device.Line.BodiesOf("invite.claimreward")[0]["myUserID"]!.Text);
        Assert.Equal(code, Assert.Single(Ask<List<GuyFawkesNightRankUserInfo>>(Client.GuyFawkesNightRank), row => row.IsMine).friendInfo.UserId.ToString());
        // Where a code exists, the session must not appear in any request body. Without one the
        // session is itself the code and has to be sent, so that case looks for a phrase that no
        // body holds.
        Assert.All(device.Line.Sent, request => Assert.DoesNotContain(hasCodes ? session : "a session", Encoding.UTF8.GetString(request.Body ?? [])));
    }

    [Fact]
    public void Scores_meet_on_the_server_and_the_higher_one_stays()
    {
        var bo = server.NewClient().SignIn("Bo").LogIn();
        // The second entry is of another type, with the key k and level 30; it counts towards Bo's
        // highest level below.
        bo.Ask("score.upload", new { score = "0__12:850,1_k_30:1" });
        ann.LogIn().Ask("score.upload", new { score = "0__12:700,0__13:900" });
        device.Start();
        var scores = Client.Scores;
        // Neither score asks for an upload, so they meet the server's 700 and 900 only at login.
        scores.SetMyScore(Match3Type.Default, "", 12, 800);
        scores.SetMyScore(Match3Type.Default, "", 13, 800);
        device.LogIn();
        Client.StartLoadingScore([bo.Person]);
        device.Settle();

        // The higher one wins on each level: 800 over 700 on level 12, and 900 over 800 on level
        // 13.
        Assert.Equal((800, 900), (scores.GetMyScore(Match3Type.Default, "", 12), scores.GetMyScore(Match3Type.Default, "", 13)));
        Assert.Equal([(bo.Person, 850), (ann.Person, 800)], scores.GetRank(Match3Type.Default, "", 12, showRobot: false).Select(x => (x.facebookid, x.score)));
        Assert.Equal(30, scores.GetFriendMaxLevel(bo.Person));

        // A robot with 820 points belongs between Bo's 850 and Ann's 800, hence the second place
        // in the list.
        var robot = new RobotScore { robotID = ResourceManager.GetRobotSettings().listRobot[0].robotID, score = 820 };
        ResourceManager.GetRobotLevelScoreSettings().listRobotLevelScore = [new() { level = 12, listRobotScore = [robot] }];
        Assert.Equal([false, true, false], scores.GetRank(Match3Type.Default, "", 12, showRobot: true).Select(x => x.isRobot));

        // A lower score is set with an upload, and the server still answers 800.
        scores.SetMyScore(Match3Type.Default, "", 12, 500, needupload: true);
        Assert.Equal("0__12:800,0__13:900", (string?)ann.Ask("score.download", new { listfacebookid = Array.Empty<string>() })["myscore"]);

        // Only the first entry can be read: "x" is no score and "7" has no level. They are passed
        // over without spoiling the first. The reply names no friends, so Bo's highest level falls
        // from 30 to 0.
        scores.Apply(new() { myscore = "1_k_12:450,2_b_3:x,7" });
        Assert.Equal((450, 0), (scores.GetMyScore(Match3Type.Area, "k", 12), scores.GetFriendMaxLevel(bo.Person)));
    }

    [Fact]
    public void The_location_comes_from_the_service_that_the_settings_name()
    {
        device.Start();
        var user = Storage.GetLocalSaves().userData;
        ResourceManager.GetGeneralSettings().geolocationUrl = "https://example.org/";
        // The country is the part of the address before the bar, and the city loses its inner
        // quotes.
        device.Line.Instead = _ => TestLine.Answer("""{"address":"NZ|Otago","content":{"address_detail":{"city":"'Dunedin'"}}}""");
        user.Apply();
        device.Settle();
        Assert.Equal(("NZ", "Dunedin"), (user.country, user.city));
    }

    [Fact]
    public void A_payment_that_a_state_check_names_is_granted_and_acknowledged_once()
    {
        device.EnterTown();
        var (hub, coins) = (IapController.Instance, Figures.Coins);
        (hub.PaymentSystem = new FBPaymentSystem(null!)).InitializePaymentSystem(hub);
        hub.ReadProductsData("""{ "ProductsData": [{ "productKey": "heap", "price": 1, "rewards": [{ "id": "Coins", "amount": 10 }] }] }""");
        // The product comes as a page path, from which the key heap is taken, and the quantity
        // comes as a string. Two heaps of 10 coins make 20.
        const string paid = """{"status":"ok","data":{"payments":[{"id":"7","status":"completed","items":[{"product":"fb/heap.html","quantity":"2"}]}]}}""";
        device.Line.Instead = request => TestLine.PathOf(request) == "state.check" ? TestLine.Answer(paid) : null;
        // The second round repeats the same payment, and the coins must rise by 20 in all, not by
        // 40.
        for (var i = 0; i < 2; i++)
        {
            Client.CheckServer();
            device.Settle();
            device.Upload();
        }

        Assert.Equal(coins + 20, Figures.Coins);
        var acknowledged = device.Line.BodiesOf("state.save").ConvertAll(body => body["payments"]!.ToString());
        // One save has to name payment 7 as acknowledged, and the last one must have an empty list
        // again.
        Assert.Contains("[\"7\"]", acknowledged);
        Assert.Equal("[]", acknowledged[^1]);
    }

    [Fact]
    public void Unsigned_reminders_and_saves_name_the_device_and_leave_out_a_time_that_has_passed()
    {
        device.Start().SignOut();
        device.Line.Sent.Clear();
        device.Line.Instead = _ => TestLine.Answer("""{"status":"ok"}""");
        Server.Instance.SheduleFbNotification("lives", 60);
        Server.Instance.SheduleFbNotification("gift", -1);
        Server.Instance.PostSave("""{"previous":3}""", null);
        device.Settle();
        // The passed time of -1 leaves the timeout out of the body altogether, while the reminder
        // itself is still sent.
        Assert.Equal(
            ["""{"template":"lives","timeout":60}""", """{"template":"gift"}"""],
            device.Line.BodiesOf("notifications.enqueue").ConvertAll(body => body.ToString()));
        // With no session to sign the request, the header carries the device's id.
        Assert.Equal("Device " + Device.Id, device.Line.Sent.Find(x => TestLine.PathOf(x) == "state.save")!.Headers["Authorization"]);
    }

    [Fact]
    public void A_late_reply_renews_only_the_session_that_it_belongs_to()
    {
        device.Start().LogIn();
        var session = Client.GetAccount().Session;
        var reply = GameServerAPI.Read<GameServerResponse<TrackOfflineEventResponseDTO>>("""{"status":"ok","data":{"session":"7"}}""");
        // The second argument is the session under which the request went out. It differs from the
        // current one, so the 7 in the reply is ignored; the next call passes the current session
        // and the 7 is taken.
        Client.OnTrackEventOffline(reply, "an older one", null);
        Assert.Equal(session, Client.GetAccount().Session);
        Client.OnTrackEventOffline(reply, session, null);
        Assert.Equal("7", Client.GetAccount().Session);
    }

    [Fact]
    public void Ten_thousand_spoilt_replies_give_one_callback_each_and_leave_the_save_alone()
    {
        var bo = server.NewClient().SignIn("Bo").LogIn();
        device.Start().Reach(20, 500).LogIn();
        var requests = Requests(bo);
        var lines = new List<string>();
        void Hear(LogLine line) => lines.Add(line.Text);
        Log.Written += Hear;

        // The real server answers each once; these replies are spoilt.
        foreach (var request in requests) Ask<int>(done => request(() => done(0)));
        // The first round leaves a good answer for each path in Heard. Removal was not part of it,
        // so its good answer is written by hand.
        var good = new Dictionary<string, string>(device.Line.Heard) { ["data.remove"] = """{"status":"ok"}""" };
        // The path is in the pair so that a failure names it. A reply without a status counts as
        // ok.
        Assert.All(good.Where(x => !x.Key.StartsWith("bundles")), x => Assert.Equal((x.Key, "ok"), (x.Key, JsonTree.Parse(x.Value)!["status"]?.Text ?? "ok")));
        var rubbish = new Rubbish(seed: 10);
        var replies = 0;
        // Every seventh reply also has status 502; the others are spoilt in their text alone. The
        // fixed seed makes the same run of rubbish each time.
        device.Line.Instead = request => new HttpResult(++replies % 7 == 0 ? 502 : 200, rubbish.From(good[TestLine.PathOf(request)]));
        // Added only after the round with the real server, which would otherwise have removed
        // Ann's town. A spoilt reply must not be taken for a yes.
        requests.Add(done => Client.DataRemove(reply => Check(!reply.IsOk, done)));
        // Taken after the good round, as that one may rightly change the save and the token.
        var (record, file, token) = (Storage.GetLocalSaves().ToString(), SaveFile(), Client.GetAccount().Token);

        // The count is checked between rounds, so the last round may carry it past ten thousand.
        while (replies < 10_000)
        {
            var calls = new int[requests.Count];
            // Callbacks are counted per request, so one that is called twice cannot make up for
            // one that is left out.
            foreach (var (i, request) in requests.Index()) request(() => calls[i]++);
            device.Game.Step(3);
            Assert.All(calls, count => Assert.Equal(1, count));
            device.Line.Sent.Clear();
        }

        Log.Written -= Hear;
        Assert.Empty(device.Game.Errors);
        Assert.Equal((record, file, token), (Storage.GetLocalSaves().ToString(), SaveFile(), Client.GetAccount().Token));
        // Spoilt replies get logged, but the token, the session and the social token must not show
        // up in the log.
        Assert.DoesNotContain(lines, line => line.Contains(token) || line.Contains(Client.GetAccount().Session) || line.Contains(ann.SocialToken));

        string SaveFile() => Encoding.UTF8.GetString(Files.ReadGood("/player/data.json")!);

        static void Check(bool holds, Action done)
        {
            Assert.True(holds);
            done();
        }
    }

    /// <summary>Each calls back once. Those without a callback of their own do so at once.</summary>
    static List<Action<Action>> Requests(TestClient friend)
    {
        var to = new JsonTree().Add("to", JsonTree.List([friend.Person])).ToString();
        return
        [
            done =>
            {
                // Unlinking makes TryLogin ask the server again. The link is restored without
                // waiting for the reply, so the requests after it in the round find a linked
                // account.
                Client.GetAccount().Unlink();
                Client.TryLogin(done);
                Client.GetAccount().SetLinked(Client.GetAccount().Session, Client.GetAccount().InviteCode);
            },
            done => Client.LoadSave(Client.GetAccount(), _ => done()),
            done => Client.ValidatePurchase(LocalPurchase, _ => done()),
            done => Client.InviteClaimReward(friend.Code, _ => done()),
            done => FacebookActions.GetFbFriends(_ => done()),
            done => MessagesManager.Instance.RequestSendedList(_ => done()),
            done => Client.GuyFawkesNightRank(_ => done()),
            done => Client.UploadAnalytics(() => new JsonTree().Add("eventname", "e"), _ => done()),
            done => Client.SendFBRequest(ConstantsNetwork.FB_NOTIFICATIONS, new JsonTree().Add("template", "t"), _ => done()),
            done => Server.Instance.CheckVersion(done),
            done => Server.Instance.Request(Server.BundleListPath, (_, _) => done()),
            done => Server.Instance.GetSpecialOffers((_, _) => done()),
            done => Server.Instance.GetEvents((_, _) => done(), dailyLogins: 3),
            done => Server.Instance.RequestWithFacebook(ConstantsNetwork.GIFTS_SEND, to, (_, _) => done()),
            done => Server.Instance.RequestWithAuth(ConstantsNetwork.GIFTS_INCOMING, null, (_, _) => done()),
            done =>
            {
                // No callback reports on these calls, so they are judged by the empty error list
                // and the unchanged save.
                Client.UploadSave(Storage.GetLocalSaves());
                Client.CheckServer();
                Client.LinkService("facebook");
                Client.StartLoadingScore([friend.Person]);
                Client.UploadMyScore("0__1:5");
                Client.GetFacebookUserInfo(friend.Person, null);
                Client.PostFacebookUserInfoToServer(new FacebookActions.UserInfo());
                Client.ApplicationPause(true);
                Server.Instance.CheckServer();
                Server.Instance.SaveMoney("coins", "1", "EUR", "1");
                done();
            },
        ];
    }

    /// <summary>The one answer to a request.</summary>
    T Ask<T>(Action<Action<T>> request)
    {
        // A list keeps every answer, so a missing callback and a repeated one both fail at Single.
        var answers = new List<T>();
        request(answers.Add);
        device.Settle();
        return Assert.Single(answers);
    }
}
