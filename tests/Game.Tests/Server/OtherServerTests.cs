/*
 * Takes one device through changes of server and session, and checks that its account, token and
 * progress come out right. The device reads its `Server` only when a game starts, so a switch
 * takes effect with the next `Start`. xUnit makes a new instance for each test case, so each
 * begins with two fresh servers and an empty device, and `Dispose` ends them.
 */
using System.Linq;
using Brisvale.LocalServer.Tests;
using Xunit;
using static Brisvale.Game.Tests.TestDevice;

namespace Brisvale.Game.Tests;

/// <summary>One device that plays with two servers.</summary>
public sealed class OtherServerTests : IDisposable
{
    readonly TestServer home = new(), other = new();
    readonly TestDevice device;

    public OtherServerTests()
    {
        device = new TestDevice(home);
        // So that the ids of the accounts differ.
        other.NewClient().LogIn();
    }

    [Fact]
    public void A_server_for_all_machines_names_an_address_that_the_game_takes()
    {
        // Listens on the wildcard address at a port the system picks. `Address` must then name
        // something a client can connect to, or the login below fails.
        using var open = new TestServer("--address", "http://0.0.0.0:0");
        device.Server = open;
        device.Start().LogIn();
        Assert.True(Client.IsOnline);
    }

    [Fact]
    public void A_game_left_open_for_days_logs_in_again_and_saves()
    {
        device.Start().Reach(5, 500).LogIn();
        device.Upload();
        var (old, account) = (Client.GetAccount().Session, Client.GetActualId);
        home.Clock.Pass(seconds: 30 * 24 * 3600);
        // The rank request leaves before the next login, and its answer is kept back until the new
        // session is in use.
        device.Line.Holds = request => TestLine.PathOf(request) == "guyfawkesnight.rank";
        Client.GuyFawkesNightRank(null);
        device.Reach(6, 600).Upload();
        device.Settle();
        Assert.Equal(account, Client.GetActualId);
        Assert.NotEqual(old, Client.GetAccount().Session);
        // `BodiesOf` lists each attempt and `[^1]` is the last, while `Heard` keeps just the
        // latest answer. Together they show that the save at level 6 got through in the end.
        Assert.Contains("\"Match3Level\":6", device.Line.BodiesOf("state.save")[^1].ToString());
        Assert.Contains("ok", device.Line.Heard["state.save"]);

        // A late answer to the old session says nothing of the new one.
        device.Line.Release();
        device.Settle();
        // One login at the beginning and one after the thirty days; the late answer must not set
        // off a third.
        Assert.Equal(2, device.Line.BodiesOf("link.login").Count);
    }

    [Fact]
    public void A_server_that_knows_the_session_but_not_for_saves_isnt_pestered_with_logins()
    {
        device.Start().LogIn();
        // Forgets the first login, so the count at the end covers only what the ten refused saves
        // bring about.
        device.Line.Sent.Clear();
        // Returning null passes the request on, so logins reach the real server and succeed while
        // saves go on failing.
        device.Line.Instead = request => TestLine.PathOf(request) == "state.save" ? TestLine.Answer("""{"status":"error","code":2}""") : null;
        for (var left = 10; left > 0; left--)
        {
            // Short answers are faster than those to a save.
            device.Line.Holds = request => TestLine.PathOf(request) == "state.save";
            // Set anew in each round, because `Release` clears it.
            device.Reach(5, 500).Upload();
            device.Line.Release();
            device.Settle();
        }

        Assert.Single(device.Line.BodiesOf("link.login"));
    }

    public void Dispose()
    {
        device.Dispose();
        home.Dispose();
        other.Dispose();
    }

    /// <summary>
    /// The device leaves home at level 5 with 450 coins. It returns once further on and once at the
    /// same level with fewer coins, and what it played last must stay in both cases.
    /// </summary>
    [Theory]
    [InlineData(6, 400)]
    [InlineData(5, 100)]
    public void Who_tries_another_server_and_comes_back_has_their_account_and_what_they_played_meanwhile(int level, int coins)
    {
        device.Start().Reach(5, 500).LogIn();
        var (id, token) = (Client.GetActualId, Client.GetAccount().Token);
        device.Reach(5, 450).Upload();
        device.Start().LogIn();
        Assert.Equal(token, device.Line.BodiesOf("link.login")[^1]["token"]!.Text);

        // From here on `Sent` holds only the traffic with the other server, where home's token
        // must appear neither in a header nor in a login.
        device.Line.Sent.Clear();
        device.Server = other;
        device.Start().LogIn();
        device.Reach(level, coins).Upload();
        Assert.DoesNotContain(device.Line.Sent, request => request.Headers.Values.Any(text => text.Contains(token)));
        Assert.All(device.Line.BodiesOf("link.login"), body => Assert.Null(body["token"]));

        device.Server = home;
        device.Start().LogIn();
        Assert.Equal((id, token, (level, coins)), (Client.GetActualId, Client.GetAccount().Token, Figures));
    }
}
