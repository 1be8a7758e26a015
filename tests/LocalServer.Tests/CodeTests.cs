using System.IO;
using System.Linq;
using Microsoft.Data.Sqlite;
using Xunit;

namespace Brisvale.LocalServer.Tests;

/// <summary>Players show their code to friends, in windows and in links. It is good for an invitation, and for nothing else.</summary>
public sealed class CodeTests : IDisposable
{
    const int Unauthorized = 2;
    const string TokenOfAnn = "77405747e873494dc4002a242ae075e2c3f4f23a44f23f035221e997fed46392";

    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_code_is_the_same_on_all_devices_and_opens_nothing()
    {
        var desk = server.NewClient().SignIn("Ann").LogIn();
        desk.Save(TestClient.State("the town"));
        var laptop = server.NewClient().SignIn("Ann").LogIn();
        var code = desk.LogIn().Code;
        Assert.Matches("^[1-9][0-9]{14}$", code);
        Assert.Equal(code, laptop.Code);
        Assert.DoesNotContain(code, new[] { desk.Session, laptop.Session, server.NewClient().LogIn().Code });

        AssertOnlyInvites(code);
        Assert.Contains("the town", laptop.Ask("state.load")["state"]!.ToJsonString());
    }

    /// <summary>There a session was the code. The sample's Ann has shown that of her desk.</summary>
    [Fact]
    public void What_an_earlier_server_gave_out_as_a_code_stays_one_and_opens_nothing()
    {
        const string Shown = "718428941101019", OfLaptop = "581394052611650";
        StartWithEarlierPlayers();
        AssertOnlyInvites(Shown);
        AssertOnlyInvites(OfLaptop);

        // Her game is open, and logs in again by itself.
        var ann = new TestClient(server) { Device = "ann-desk", Token = TokenOfAnn }.LogIn();
        Assert.Equal(TokenOfAnn, ann.Token);
        Assert.Contains("the town", ann.Ask("state.load")["state"]!.ToJsonString());
        AssertOnlyInvites(Shown);
        AssertOnlyInvites(ann.Code);
        Assert.Equal(4, ann.Ask("invite.list")["listInvitedListFriendInfo"]!.AsArray().Count);
    }

    [Fact]
    public void Made_up_guests_fill_nobodys_save_and_each_still_gets_a_reward()
    {
        var host = server.NewClient().LogIn();
        var guests = Enumerable.Range(0, 102).Select(i => Enter(host.Code, $"Guest {i}")).ToList();
        Assert.Equal(Enumerable.Range(0, 100).Select(i => $"Guest {i}").Order(), Told().Order());

        // Who leaves makes no room for another one.
        foreach (var guest in guests) guest.Ask("data.remove", "null");
        Enter(host.Code, "Eve");
        Assert.Empty(Told());

        IEnumerable<string> Told() => host.Ask("invite.list")["listInvitedListFriendInfo"]!.AsArray().Select(guest => (string)guest!["gameName"]!);
    }

    [Fact]
    public void Those_made_up_on_an_earlier_server_fill_nobodys_save_either()
    {
        StartWithEarlierPlayers("""
            WITH RECURSIVE made(id) AS (SELECT 1 UNION ALL SELECT id + 1 FROM made WHERE id < 150) INSERT INTO accounts (id) SELECT id FROM made;
            INSERT INTO invites (guest, host, name) SELECT id, 867632321, 'Eve' FROM accounts WHERE id <= 150;
            """);
        var ann = new TestClient(server) { Device = "ann-desk", Token = TokenOfAnn }.LogIn();
        Assert.Equal(100, ann.Ask("invite.list")["listInvitedListFriendInfo"]!.AsArray().Count);
    }

    /// <param name="more">Done to the sample first, in SQL.</param>
    void StartWithEarlierPlayers(string more = "")
    {
        using (var earlier = new SqliteConnection("Data Source=:memory:"))
        {
            earlier.Open();
            using var fill = new SqliteCommand(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Samples", "earlier-players.sql")) + more, earlier);
            fill.ExecuteNonQuery();
            server.PutBack(earlier);
        }

        server.Restart();
    }

    /// <summary>Whoever has it tries to read, replace and delete the town, by each kind of proof.</summary>
    void AssertOnlyInvites(string code)
    {
        Enter(code, "Bo");
        var thief = server.NewClient().SignIn("Eve").LogIn();
        foreach (var proof in new[] { "Session ", "Bearer ", "Device ", "Facebook ", $"Facebook {thief.SocialToken};" })
        {
            Assert.Equal(Unauthorized, thief.CodeOf("state.load", authorization: proof + code));
            Assert.Equal(Unauthorized, thief.CodeOf("state.save", new { state = TestClient.State("Eve"), previous = 0 }, proof + code));
            Assert.Equal(Unauthorized, thief.CodeOf("data.remove", "null", proof + code));
            Assert.Equal(Unauthorized, thief.CodeOf("link.service", new { service = "facebook", token = thief.SocialToken }, proof + code));
        }

        var login = thief.Ask("link.login", new { facebook = code, facebookuserid = code, token = code, device = code });
        Assert.Null(thief.Ask("state.load", authorization: "Session " + login["session"])["state"]);
    }

    TestClient Enter(string code, string name)
    {
        var guest = server.NewClient().LogIn();
        Assert.Equal(0, (int)guest.Ask("invite.claimreward", new { inviteUseId = code, myGameName = name })["code"]!);
        return guest;
    }
}
