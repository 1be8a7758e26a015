/*
 * Runs a headless game against a real `TestServer` and checks how its start-up copes with silence,
 * no network, old builds and newer packs, and how the regular state check keeps it online.
 * `TestDevice` drives the game, while its `TestLine` carries the requests, records them and can
 * hold or replace answers. The tests set up the line first, then enter the town, and finally let
 * the line work again to see that the account still catches up.
 */
using System.IO;
using System.Linq;
using Brisvale.LocalServer.Tests;
using Xunit;
using static Brisvale.Game.Tests.TestDevice;

namespace Brisvale.Game.Tests;

public sealed class OnlineStartTests
{
    /// <summary>
    /// Listed in the order the start asks for them, since `Heard.Keys.Intersect(Road)` is compared
    /// with a prefix of it: `Road[..1]` is the login alone.
    /// </summary>
    static string[] Road => ["link.login", "state.load", "state.save", "versions", $"bundles/android/{PackServer.Build}"];

    [Theory]
    [InlineData("answers", 5)]
    [InlineData("is silent", 1)]
    [InlineData("has no network", 0)]
    public void Every_road_ends_in_the_town(string what, int requests)
    {
        using var server = new TestServer();
        using var device = new TestDevice(server);
        device.Line.Online = what != "has no network";
        // Holding delays only the delivery. The server has already answered and `Heard` has the
        // login, so silence counts one request, while an offline line counts none.
        device.Line.Holds = _ => what == "is silent";
        device.EnterTown();

        Assert.Equal(Road[..requests], device.Line.Heard.Keys.Intersect(Road));
        Assert.Equal(what == "answers", Client.IsOnline);
        Assert.Equal(what == "answers", Client.GetCurrentSessionId() != Constants.UNAUTHORIZED_SESSION);

        // When the server is there at last, the game catches up.
        device.Line.Online = true;
        // Also clears `Holds`, without which the upload below would wait for its answer too.
        device.Line.Release();
        device.Upload();
        Assert.True(Client.GetAccount().IsSynchronized());
        Assert.Empty(device.Game.Errors);
    }

    [Theory]
    [InlineData("state.load")]
    [InlineData("versions")]
    [InlineData("bundles/")]
    public void A_server_that_falls_silent_on_the_way_holds_the_start_up_for_five_seconds(string from)
    {
        using var server = new TestServer();
        using var device = new TestDevice(server);
        var isSilent = false;
        // The `|=` latches: from the first matching request on, each later one is held as well,
        // whatever its path.
        device.Line.Holds = request => isSilent |= TestLine.PathOf(request).StartsWith(from);
        var game = device.Start().Game;
        game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        // Together with the 1.5 seconds allowed below, this puts the arrival between 4.8 and about
        // 6.3 seconds after the press.
        game.Play(4.8f);
        Assert.False(Scenes.IsLoaded(SceneLoader.Town));
        game.Until(() => game.IsInTown, "no town", seconds: 1.5f);

        device.Line.Release();
        device.Settle();
        device.Upload();
        Assert.True(Client.GetAccount().IsSynchronized());
        Assert.True(game.IsInTown);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// With 118 as the least build and 120 as the newest, 117 may only exit, 119 may skip and 120
    /// sees no popup. Build 0 sees none either, although it is below the least.
    /// </summary>
    [Theory]
    [InlineData(117, "exit")]
    [InlineData(119, "skip")]
    [InlineData(120, null)]
    [InlineData(0, null)]
    public void An_old_build_is_offered_an_update_and_one_too_old_doesnt_start(int build, string? button)
    {
        using var server = new TestServer("--newestBuild", "120", "--leastBuild", "118");
        using var device = new TestDevice(server);
        var game = device.Start().Game;
        ResourceManager.GetGeneralSettings().androidVersionCode = build.ToString();
        game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        if (button is not null)
        {
            game.Await<UIUpdatePopup>(UIUpdatePopup.NameId);
            // Escape must not get round the popup: six seconds later the town is still closed and
            // the exit button can still be pressed.
            if (button == "exit") game.Escape();
            game.Play(6);
            Assert.False(game.IsInTown);
            game.Press(UIUpdatePopup.NameId, "panel/buttons/" + button);
        }

        Assert.Equal(button == "exit", App.Current.QuitAsked);
        if (button != "exit") game.Until(() => game.IsInTown, "the town doesn't come");
    }

    [Fact]
    public void A_newer_pack_in_the_servers_folder_is_fetched_once()
    {
        using var server = new TestServer();
        using var device = new TestDevice(server);
        device.Start();
        server.AddPack(PackServer.Build, PackServer.Newer, "settings", File.ReadAllBytes(Path.Combine(ContentFiles.Folder, Bundle.ShippedFolder, "settings.bundle")));
        device.EnterTown().EnterTown();
        // `Sent` spans both starts, so a second download after the restart would show up here as a
        // second path.
        Assert.Single(device.Line.Paths, path => path == $"android/gv{PackServer.Build}/v{PackServer.Newer}/settings.bundle");
        Assert.Empty(device.Game.Errors);
    }

    [Fact]
    public void The_state_check_comes_every_five_minutes_and_sets_the_clock()
    {
        using var server = new TestServer();
        var (ann, bo) = (server.NewClient().SignIn("Ann"), server.NewClient().SignIn("Bo"));
        // She has signed in, and starts the game again.
        using var device = new TestDevice(server, ann).Start().Start();
        // The second start stops at the title without a login, so the time is still the device's
        // own.
        Assert.Equal(new(GameServerTimerStatus.NotConnected, DateTimeUtils.GetCurrentTime()), Client.GetServerTime());
        device.LogIn();
        bo.Ask("gifts.send", new { to = new[] { ann.Person } }, bo.AsPerson);
        var waiting = new List<int>();
        Client.OnChecked += state => waiting.Add(state.gifts);

        // 290 steps of a second stay below the five minutes; the 15 that follow make 305 and let
        // just one check through.
        Pass(290);
        Assert.Empty(waiting);
        Pass(15);
        Assert.Equal([1], waiting);
        var stamp = (int)(JsonTree.Parse(device.Line.Heard["state.check"])!["data"]!["ts"]!.Long / 1000);
        (int Seconds, GameServerTimerStatus Status, int Ahead)[] readings =
            [(30, GameServerTimerStatus.Reliable, 30), (20, GameServerTimerStatus.NotReliable, 40), (-3600, GameServerTimerStatus.NotReliable, -40)];
        // The shifts add up to 30, 50 and -3550 seconds since the stamp. The expected time follows
        // the first, but goes no further than 40 seconds either way for the others, which also
        // count as not reliable.
        foreach (var (seconds, status, ahead) in readings)
        {
            device.Game.Utc = device.Game.Utc.AddSeconds(seconds);
            Assert.Equal(new(status, stamp + ahead), Client.GetServerTime());
        }

        // A failed check is enough to put the client offline, and the next one that gets through
        // brings it back without a new start.
        device.Line.Cut("state.check");
        Pass(305);
        Assert.False(Client.IsOnline);
        device.Line.Instead = null;
        Pass(305);
        Assert.True(Client.IsOnline);

        // Game time only; the device's clock stands still.
        static void Pass(int seconds)
        {
            while (seconds-- > 0) App.Current.Step(1);
        }
    }
}
