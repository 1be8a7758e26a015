/*
 * Checks what the analytics code writes, keeps and sends: the JSON of single events, packs that
 * wait in storage for the server's answer, a web client that holds events until login, and offline
 * packs. The constructor gives the app a local Listener as its Http, so a test sets server.Answer,
 * calls Step to let frames pass, and then reads the requests back from server.Heard. xunit makes a
 * new instance for each test, so listener, folder and app are not shared between tests.
 */
using System.IO;
using System.Linq;
using Backoffice;
using Backoffice.SessionEventParams;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class SessionEventTests : IDisposable
{
    readonly Listener server = new();
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly App app;

    public SessionEventTests() => app = new App(new Platform { Http = server });

    [Fact]
    public void Slots_become_members_of_their_event()
    {
        // Index 2 comes out as resource2_id and resource_amount_2, so the index goes into the
        // names unchanged. The quotes in the id must survive escaping and parsing, and 1.5 has an
        // exact float form, so it equals the double read back.
        var level = new SetLevelEventParams { level_id = 7 };
        level.resourceData[2]!.Set("say \"coins\"", 1.5f);

        var json = SerializeHelper.ToJson(level);

        // The raw text pins what parsing would hide: the unset slot 1 is still written, with an
        // empty id and amount 0, ahead of slot 2.
        Assert.Contains(""","resource1_id":"","resource_amount_1":0,"resource2_id":""", json);
        var read = JsonTree.Parse(json)!;
        Assert.Equal(("SET_LEVEL", 7, "say \"coins\"", 1.5),
            (read["event_name"]!.Text, read["level_id"]!.Int, read["resource2_id"]!.Text, read["resource_amount_2"]!.Double));
    }

    [Fact]
    public void Every_kind_of_event_can_be_written_and_has_a_name_of_its_own()
    {
        EventParams[] events =
        [
            new ConnectEventParams(), new DisconnectEventParams(), new LoginEventParams(), new RegistrationEventParams(), new UserProfileEventParams(),
            new ProgressStartEventParams(), new ProgressFinishEventParams(), new SetLevelEventParams(), new ProductMovementEventParams(),
            new PurchaseEventParams(), new SendTransactionEventParams(), new TransactionResultEventParams(), new CustomEventParams("PICNIC"),
        ];
        // An event that can't be serialized or has no event_name fails here too, because each one
        // is written and parsed before the names are compared.
        Assert.Distinct(events.Select(x => JsonTree.Parse(SerializeHelper.ToJson(x))!["event_name"]!.Text));
    }

    [Theory]
    [InlineData("files")]
    [InlineData("scrambled files")]
    [InlineData("preferences")]
    public void A_pack_stays_until_the_server_has_taken_it(string keptIn)
    {
        // Queue() builds a new object at each call, so a later one finds only what an earlier one
        // left in storage, not what it held in memory.
        Queue().AddEvent(new ConnectEventParams());
        var queue = Queue();
        queue.AddEvent("../up", new PurchaseEventParams { price = 2 });
        queue.UpdateSessionId("UNAUTH");
        // Under the session id UNAUTH no pack is offered for sending, although a purchase is
        // already stored. The change of id on the next line makes it available.
        Assert.Empty(Queue().GetPostSteppers(null));
        queue.UpdateSessionId("../up");

        // The order matters: an answer that is no JSON list gives ERROR and must leave the pack in
        // place, otherwise the second Post would find nothing to send. The list "[]" gives OK and
        // removes it.
        Assert.Equal(Status.ERROR, Post("no list"));
        Assert.Equal(Status.OK, Post("[]"));

        Assert.Equal("Bearer token", server.Heard[^1].Headers["authorization"]);
        Assert.Equal("PURCHASE", Assert.Single(JsonTree.Parse(server.Heard[^1].Body)!.Items)["event_name"]!.Text);
        Assert.Empty(Queue().GetPostSteppers(null));
        // The session id "../up" contains a step to the parent, so used unchanged as a name in a
        // subfolder of the store it would create folder/up.
        Assert.False(Directory.Exists(folder + "/up"));

        Backoffice.Analytics Queue()
        {
            var made = new Backoffice.Analytics(keptIn == "preferences" ? new WebGLBackofficeStorage() : new MobileBackofficeStorage(folder))
            {
                Url = Listener.Address,
                AuthorizationToken = "token",
                IsEncrypt = keptIn == "scrambled files",
            };
            // Events are read only after the initializer has set IsEncrypt, the one setting in
            // which the two file cases differ.
            made.ReadEvents();
            return made;
        }

        Status? Post(string answer)
        {
            Status? status = null;
            server.Answer = _ => answer;
            // Exactly one pack must be waiting. Its callback fills status during Step; if it never
            // runs, status stays null and matches neither expected value.
            InvokeHelper.CreateInstance(dontDestroyOnLoad: true).Run(Assert.Single(Queue().GetPostSteppers(x => status = x.status)));
            Step();
            return status;
        }
    }

    [Fact]
    public void The_web_client_keeps_events_until_its_login()
    {
        var client = AnalyticsWeb.Init(Listener.Address, AnalyticsEnums.SNTypeEnum.MOBILE_ANDROID, AnalyticsEnums.ClientType.ANDROID, gameId: 9);
        // Both events are tracked before any login. The unreadable first answer leaves the client
        // logged out and must not cost it these events.
        client.TrackEvent("first", new JsonTree().Add("level", 3));
        client.TrackEvent("second");
        server.Answer = _ => "rubbish";
        client.Login("me", null);
        Step();
        Assert.False(client.IsLogin);

        server.Answer = _ => """{"success":true,"response":{"token":{"user_id":5,"access_token":"t"}}}""";
        client.Login("me", null);
        Step();

        // Cutting the address off the front and the ten characters of "?game_id=9" off the end
        // leaves the method name. Both logins come first, then the kept events in the order they
        // were tracked.
        Assert.Equal(["CreateAccount", "CreateAccount", "first", "second"], server.Heard.Select(x => x.Url[Listener.Address.Length..^"?game_id=9".Length]));
        Assert.DoesNotContain("access_token", server.Heard[1].Body);
        // The token and user id from the login answer are appended after the event's own fields,
        // even though the event was tracked before they were known.
        Assert.Equal("""{"level":3,"access_token":"t","userId":5}""", server.Heard[2].Body);
        Assert.Equal(0, Prefs.Int("EventsInCache"));
    }

    [Fact]
    public void An_offline_pack_tells_what_the_player_had_and_forgets_only_what_was_sent()
    {
        GameController.CreateInstance(dontDestroyOnLoad: true);
        Step();
        var pack = new GameServerOfflineEventsPack("old");
        pack.AddEvent(GameServerOfflineEventType.Login, isOnlineEvent: true, customTime: 5, rest: null);
        pack.AddEvent(GameServerOfflineEventType.SetLevel, isOnlineEvent: false, customTime: 6, new JsonTree().Add("level_id", 2));
        // ResetSentEvents takes this mark back, so only the login, marked afterwards, is removed.
        // Without the reset both events would go and Assert.Single would fail.
        pack.List[1].Status = GameServerOfflineEventStatus.Sent;
        pack.ResetSentEvents();
        pack.List[0].Status = GameServerOfflineEventStatus.Sent;

        pack.RemoveSentEvents();

        var sent = Assert.Single(new OfflineEventsPackDTO(pack.List).ToJson()["actions"]!.Items);
        Assert.Equal(("SET_LEVEL", GameController.Instance!.GetCoins(), 2), (sent["type"]!.Text, sent["coins"]!.Int, sent["rest"]!["level_id"]!.Int));
        Assert.Equal("Session old", pack.GetAuthorizationString(GameServerAuthType.Session));
    }

    public void Dispose()
    {
        app.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Runs five frames, about 0.083 seconds of game time, in which the tests expect a request, its
    /// answer and the callback to be finished.
    /// </summary>
    void Step()
    {
        for (var i = 0; i < 5; i++) app.Step(1 / 60f);
    }
}
