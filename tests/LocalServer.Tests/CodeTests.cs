/*
 * Checks what the code that players show around can do: bring guests, and nothing more. Enter
 * redeems a code as a new guest and returns that client, so a test can go on with it.
 * AssertOnlyInvites tries the same code as each kind of proof and in each field of a login.
 */
using System.Linq;
using Xunit;

namespace Brisvale.LocalServer.Tests;

/// <summary>Players show their code to friends, in windows and in links. It is good for an invitation, and for nothing else.</summary>
public sealed class CodeTests : IDisposable
{
    const int Unauthorized = 2;

    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_code_is_the_same_on_all_devices_and_opens_nothing()
    {
        var desk = server.NewClient().SignIn("Ann").LogIn();
        desk.Save(TestClient.State("the town"));
        var laptop = server.NewClient().SignIn("Ann").LogIn();
        // Logs in again first: the session changes with a login, the code must not.
        var code = desk.LogIn().Code;
        // Fifteen digits without a leading zero, so it stays the same when read as a number.
        Assert.Matches("^[1-9][0-9]{14}$", code);
        Assert.Equal(code, laptop.Code);
        Assert.DoesNotContain(code, new[] { desk.Session, laptop.Session, server.NewClient().LogIn().Code });

        AssertOnlyInvites(code);
        Assert.Contains("the town", laptop.Ask("state.load")["state"]!.ToJsonString());
    }

    [Fact]
    public void Made_up_guests_fill_nobodys_save_and_each_still_gets_a_reward()
    {
        var host = server.NewClient().LogIn();
        // Two more than the hundred that the host hears of. Enter checks that those two get their
        // reward as well.
        var guests = Enumerable.Range(0, 102).Select(i => Enter(host.Code, $"Guest {i}")).ToList();
        // Both sides are sorted as text, since the order of the guests is left open.
        Assert.Equal(Enumerable.Range(0, 100).Select(i => $"Guest {i}").Order(), Told().Order());

        // Who leaves makes no room for another one.
        foreach (var guest in guests) guest.Ask("data.remove", "null");
        // Eve is rewarded but not named: guests who have left still count towards the hundred.
        Enter(host.Code, "Eve");
        Assert.Empty(Told());

        IEnumerable<string> Told() => host.Ask("invite.list")["listInvitedListFriendInfo"]!.AsArray().Select(guest => (string)guest!["gameName"]!);
    }

    /// <summary>Whoever has it tries to read, replace and delete the town, by each kind of proof.</summary>
    void AssertOnlyInvites(string code)
    {
        Enter(code, "Bo");
        var thief = server.NewClient().SignIn("Eve").LogIn();
        // The last one pairs a good token of the thief's own with the code in place of an id.
        foreach (var proof in new[] { "Session ", "Bearer ", "Device ", "Facebook ", $"Facebook {thief.SocialToken};" })
        {
            Assert.Equal(Unauthorized, thief.CodeOf("state.load", authorization: proof + code));
            Assert.Equal(Unauthorized, thief.CodeOf("state.save", new { state = TestClient.State("Eve"), previous = 0 }, proof + code));
            Assert.Equal(Unauthorized, thief.CodeOf("data.remove", "null", proof + code));
            Assert.Equal(Unauthorized, thief.CodeOf("link.service", new { service = "facebook", token = thief.SocialToken }, proof + code));
        }

        // The login goes through, but leads to an account without a save.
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
