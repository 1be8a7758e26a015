/*
 * Plays short stories on two headless devices, "desk" and "laptop", that share a test server, and
 * then checks which towns each device and each account has. A story is a chain of steps that
 * return this instance: At picks the device, and the first step that needs its game starts it
 * through Open. Steps such as SignIn, Play and SignOut fail if a question to the player is still
 * open, so a story has to answer with Choose, Dismiss or Leave. Look then starts the game once
 * more and describes what it finds in the same words as the expected outcome. Other tests repeat a
 * change on a disk that fails after a growing number of steps, or follow single windows and
 * messages.
 */
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Text.RegularExpressions;
using Brisvale.Engine.Tests;
using Brisvale.LocalServer;
using Brisvale.LocalServer.Tests;
using Microsoft.Data.Sqlite;
using Xunit;
using static Brisvale.Game.Tests.TestDevice;

namespace Brisvale.Game.Tests;

/// <summary>People who share computers and servers: each finds their own town, the computer keeps its own, and nobody is asked without need.</summary>
public sealed class TownStoriesTests : IDisposable
{
    const string Window = UIConstants.POPUP_SAVES_RESOLVER;

    /// <summary>The buttons of that window. At a first sign-in the left one is a copy of the computer's town.</summary>
    const string Left = "keep", Right = "take";

    /// <summary>Everybody's, unless the story has another one.</summary>
    const string Password = "open sesame";

    /// <summary>
    /// What comes out, after one more start: the towns on a device, first the open one, then those that wait, then what was put aside; and what the
    /// server has for a person. A town is its level, with its owner's name, if it isn't the computer's, and with its coins, if they aren't 500.
    /// Nobody is asked but where the story has an answer.
    /// </summary>
    static readonly Dictionary<string, (Action<TownStoriesTests> Story, string Outcome)> Stories = new()
    {
        // The first sign-in on a computer.
        ["nobody has played there"] = (x => x.Elsewhere("Ann", 60).At("desk").SignIn("Ann"), "desk: Ann 60, new; Ann: 60"),
        ["her town is further than the computer's"] = (x => x.Elsewhere("Ann", 60).At("desk").Play(50).SignIn("Ann").Play(61).SignOut(), "desk: 50, Ann 61; laptop: Ann 61, new"),
        ["hers is behind, and she goes on with it"] = (x => x.Elsewhere("Ann", 20).At("desk").Play(50).SignIn("Ann").Choose(Right).SignOut(), "desk: 50, Ann 20; Ann: 20"),
        ["hers is behind, and she wants a copy of the computer's"] =
            (x => x.Elsewhere("Ann", 20).At("desk").Play(50).SignIn("Ann").Choose(Left).Play(51), "desk: Ann 51, 50, old Ann 20; laptop: Ann 51, new; Ann: 51"),
        ["she has played alone for weeks, and takes a copy along"] =
            (x => x.At("desk").Play(50).SignIn("Ann").Choose(Left).SignOut().Play(52).SignIn("Ann").Play(51).SignOut(), "desk: 52, Ann 51; Ann: 51"),
        ["she does so in the town, without a stop at the title"] = (x => x.At("desk").Play(50).Idle().SignIn("Ann").Choose(Left).Play(51).SignOut(), "desk: 50, Ann 51; Ann: 51"),
        ["she has played alone for weeks, and begins anew"] = (x => x.At("desk").Play(50).SignIn("Ann").Choose(Right).Play(3).SignOut(), "desk: 50, Ann 3; Ann: 3"),
        ["she closes the question"] = (x => x.At("desk").Play(50).SignIn("Ann").Dismiss().Play(51), "desk: 51"),
        ["she closes the game at the question, and signs in the next day"] =
            (x => x.At("desk").Play(50).SignIn("Ann").Leave().Open().Play(51).SignIn("Ann").Choose(Left), "desk: Ann 51, 51"),
        ["the server can't be reached"] = (x => x.At("desk").Play(50).Offline().SignIn("Ann").Play(51).Online(), "desk: 51"),
        ["the server falls silent in the middle"] = (x => x.Elsewhere("Ann", 60).At("desk").Play(50).Hold("state.load").SignIn("Ann").Wait(6).Release().Play(51), "desk: 51"),

        // From then on.
        ["two children take turns, and somebody who has no name plays in between"] =
            (x => x.At("desk").SignIn("Ann").Play(30).SignOut().SignIn("Ben").Play(40).SignOut().Play(5).SignIn("Ann").Play(31).SignOut().SignIn("Ben"),
            "desk: Ben 40, 5, Ann 31; Ann: 31; Ben: 40"),
        ["the same in the town"] =
            (x => x.At("desk").SignIn("Ann").Play(30).Idle().SignOut().SignIn("Ben").Idle().SignOut().SignIn("Ann").Idle(), "desk: Ann 30, Ben new, new; Ann: 30"),
        ["Işık comes back by a keyboard that writes her name otherwise"] = (x => x.At("desk").SignIn("Işık").Play(50).SignOut().WithoutServer().SignIn("IŞIK"), "desk: Işık 50, new"),
        ["Mary Ann comes back by a keyboard that puts another space between the two"] =
            (x => x.At("desk").SignIn("Mary Ann").Play(50).SignOut().WithoutServer().SignIn("Mary\u00a0Ann"), "desk: Mary Ann 50, new"),
        ["another name begins like hers"] = (x => x.At("desk").SignIn("Ann").Play(50).SignOut().SignIn("Ann-1").Play(20).SignOut(), "desk: new, Ann 50, Ann-1 20"),
        ["she has a new password"] =
            (x => x.Elsewhere("Ann", 50).At("desk").SignIn("Ann").SignOut().ForgetPassword("Ann").SignIn("Ann", "another").Play(51).At("laptop").SignOut().SignIn("Ann", "another"),
            "desk: Ann 51, new; laptop: Ann 51, new"),
        ["somebody tries another password with her name"] = (x => x.At("desk").SignIn("Ann").Play(50).SignOut().SignIn("Ann", "guessed").Play(2), "desk: 2, Ann 50"),
        ["she has played elsewhere since she signed out"] = (x => x.OnBothDevices(30).SignOut().At("laptop").Play(40).At("desk").SignIn("Ann"), "desk: Ann 40, new; Ann: 40"),
        ["Ben plays there while hers is still on its way to the server"] =
            (x => x.At("desk").SignIn("Ann").Play(50).Hold("state.save").Play(51).SignOut().SignIn("Ben").Release().Play(20).SignOut(), "desk: new, Ann 51, Ben 20; Ann: 51; Ben: 20"),
        ["she signs out while the saves are compared"] =
            (x => x.OnBothDevices(50).At("laptop").Play(60).At("desk").Hold("state.load").Open().SignOut().Release().Play(5).SignIn("Ann"), "desk: Ann 60, 5; Ann: 60"),

        // The server is away, or there is none.
        ["she comes back to her town while the server is away"] =
            (x => x.At("desk").SignIn("Ann").Play(50).SignOut().Offline().SignIn("Ann").Play(51).Online(), "desk: Ann 51, new; Ann: 51"),
        ["what she has played without the server reaches it though she has signed out"] =
            (x => x.At("desk").SignIn("Ann").Play(50).Offline().Play(51).SignOut().Play(7).Online().Restart(), "desk: 7, Ann 51; Ann: 51; laptop: new"),
        ["the same, and she has played elsewhere before that arrives"] =
            (x => x.OnBothDevices(50).Offline().Play(51, 400).SignOut().Close().Online().At("laptop").Play(50, 900).At("desk").Open(), "desk: new, Ann 51/400; Ann: 50/900"),
        ["the same, and then she chooses"] =
            (x => x.OnBothDevices(50).Offline().Play(51, 400).SignOut().Close().Online().At("laptop").Play(50, 900).At("desk").SignIn("Ann").Choose(Left),
            "desk: Ann 51/400, new, old Ann 50/900; laptop: Ann 51/400, new; Ann: 51/400"),
        ["without a server a new name is only what one is called"] = (x => x.At("desk").Play(12).WithoutServer().SignIn("Kim").Play(13).SignOut().Play(14), "desk: 14"),
        ["without a server a name opens the town that waits for it"] =
            (x => x.At("desk").Play(12).SignIn("Ann").Choose(Right).Play(50).WithoutServer().SignOut().Play(13).SignIn("Ann").Play(51).AtHomeServer(), "desk: Ann 51, 13; Ann: 51"),

        // The server has lost something, or is another one.
        ["the server is emptied"] =
            (x => x.OnBothDevices(50).SignOut().SignIn("Ben").Play(20).EmptyServer().Restart().SignOut().SignIn("Ann"), "desk: Ann 50, Ben 20, new; laptop: Ann 50, new"),
        ["the server goes back to an older backup"] =
            (x => x.OnBothDevices(30).CopyServer().Play(31, 400).RestoreServer(), "desk: Ann 31/400, new; laptop: Ann 31/400, new; Ann: 31/400"),
        ["the server has a new address"] = (x => x.OnBothDevices(30).Play(31, 400).MoveServer().Play(32).SignIn("Ann"), "desk: Ann 32, new; laptop: Ann 30, new; Ann: 32"),
        ["her login is lost"] = (x => x.At("desk").Play(20).SignIn("Ann").Choose(Right).Play(50).LoseLogins().Idle().SignIn("Ann").Play(51), "desk: Ann 51, 20; Ann: 51"),
        ["her login is lost, and she signs out"] = (x => x.At("desk").Play(20).SignIn("Ann").Choose(Right).Play(50).LoseLogins().Idle().SignOut(), "desk: 20, Ann 50; Ann: 50"),
        ["her login is lost, and Ben signs in in her town, and wants a copy of the computer's"] =
            (x => x.Elsewhere("Ben", 10).At("desk").Play(20).SignIn("Ann").Choose(Right).Play(50).LoseLogins().Idle().SignIn("Ben").Choose(Left),
            "desk: Ben 20, 20, Ann 50, old Ben 10; Ann: 50; Ben: 20"),
        ["all logins are lost with the secrets"] =
            (x => x.Crowd().Lose("vault").Play(51).SignIn("Ann").Play(31).SignOut().SignIn("Ben").Play(41), "desk: Ben 41, 51, Ann 31, old Ann 20; Ann: 31; Ben: 41"),
        ["she takes her town to a friend's server and home again"] =
            (x => x.At("desk").SignIn("Ann").Play(50).AtFriendsServer().SignIn("Ann").Play(55).AtHomeServer(), "desk: Ann 55, new; Ann: 55"),
        ["Ben signs in there on her computer"] =
            (x => x.Elsewhere("Ben", 10).At("desk").SignIn("Ann").Play(50).AtFriendsServer().SignOut().SignIn("Ben").Play(20).AtHomeServer().SignOut().SignIn("Ann"),
            "desk: Ann 50, Ben 20, new; Ann: 50"),

        // One person with two devices, or with copies.
        ["the laptop lay idle"] = (x => x.OnBothDevices(30).Play(31, 400), "laptop: Ann 31/400, new; desk: Ann 31/400, new; Ann: 31/400"),
        ["the desk was played offline, and the laptop only opened"] =
            (x => x.Elsewhere("Ann", 30).Idle().At("desk").SignIn("Ann").Offline().Play(31, 400).Close().Online().At("laptop").Idle(), "desk: Ann 31/400, new; laptop: Ann 31/400, new"),
        ["both were played on, and she has chosen once"] =
            (x => x.OnBothDevices(30).Offline().Play(31, 400).Close().Online().At("laptop").Play(30, 900).At("desk").Open().Choose(Left),
            "desk: Ann 31/400, new, old Ann 30/900; laptop: Ann 31/400, new; Ann: 31/400"),
        ["the laptop was left alone for 150 runs on the desk"] = (x => x.OnBothDevices(30).PlayOften(150).Play(31, 400), "laptop: Ann 31/400, new; desk: Ann 31/400, new"),
        ["a copy of the folder is put back after a purchase"] =
            (x => x.At("desk").SignIn("Ann").Play(30, 400).CopyFolder().Play(30, 5400).PutFolderBack(), "desk: Ann 30/5400, new; Ann: 30/5400"),
        ["she uses a save of the test build"] = (x => x.At("desk").SignIn("Ann").Play(30).UseSnapshot().Restart().Play(56), "desk: Ann 56, new; Ann: 56"),

        // Somebody copies a record into the folder.
        ["Ben's record takes the place of Ann's open town"] =
            (x => x.Elsewhere("Ben", 20).At("desk").SignIn("Ann").Play(50).Play(50).BringRecord("laptop", "data.json"), "desk: Ben 20, Ann 50, new; Ann: 50"),
        ["a stranger's takes the place of the computer's"] = (x => x.At("laptop").Play(20).At("desk").Play(50).Play(50).BringRecord("laptop", "data.json"), "desk: 20, old 50"),
        ["her own older one takes the place of the open one"] =
            (x => x.OnBothDevices(30).Offline().Play(31, 5400).Play(31, 5400).BringRecord("laptop", "data.json").Online(), "desk: Ann 30, new, old Ann 31/5400"),
        ["another state of hers comes where hers is open"] =
            (x => x.OnBothDevices(30).Offline().Play(31, 400).At("laptop").Play(30, 900).At("desk").BringRecord("laptop", "town-ANN.json"), "desk: Ann 31/400, new, old Ann 30/900"),
        ["another state of hers comes where hers waits"] =
            (x => x.OnBothDevices(30).Offline().Play(31, 400).SignOut().At("laptop").Play(30, 900).At("desk").BringRecord("laptop", "town-ANN.json").SignIn("Ann").SignOut(),
            "desk: new, Ann 30/900, old Ann 31/400"),
        ["a copy of Ben's gets her name"] =
            (x => x.Elsewhere("Ben", 20).At("desk").Play(50).BringRecord("laptop", "town-ANN.json").SignIn("Ann").SignOut().SignIn("Ben").Choose(Right),
            "desk: Ben 20, 50, Ann 20; Ann: 20; Ben: 20"),
        ["she fetches back the town that she has declined"] =
            (x => x.Crowd().BringRecord("desk", "data.json", "old-town-ANN-1.json").SignIn("Ann"), "desk: Ann 20, 50, Ben 40, old Ann 20, old Ann 30; Ann: 20"),
        ["the same without a server"] = (x => x.Crowd().WithoutServer().BringRecord("desk", "data.json", "old-town-ANN-1.json"), "desk: Ann 20, 50, Ben 40, old Ann 20, old Ann 30"),
        ["the town that waits for her is damaged"] =
            (x => x.Crowd().Damage("town-ANN.json", "town-ANN.json.old").SignIn("Ann").Choose(Right), "desk: Ann 30, 50, Ben 40, old Ann 20; Ann: 30"),
        ["the open record is damaged right after somebody else has signed in"] =
            (x => x.At("desk").Play(50).SignIn("Ben").Choose(Right).Damage("data.json"), "desk: Ben new, 50; Ben: new"),

        // A folder from before a town's record said whose it is.
        ["the update, while she is signed in at a host's"] = (x => x.UseFormerFolder("signed-in"), "desk: Ann 61, 50, Ben 70; Ann: 61"),
        ["the same, and all come back"] =
            (x => x.UseFormerFolder("signed-in").Play(62).SignOut().Play(51).SignIn("Ben").Play(71).SignOut().SignIn("Ann").SignOut(), "desk: 51, Ann 62, Ben 71; Ann: 62; Ben: 71"),
        ["the update, after she has taken hers along"] = (x => x.UseFormerFolder("taken-along").SignIn("Ann").Play(51), "desk: Ann 51, 20; Ann: 51"),
        ["the update after guests, of whom one has removed their town"] =
            (x => x.UseFormerFolder("after-guests").Play(33).SignIn("Ann").Choose(Right).Play(34), "desk: Ann 34, 33, Ben 20, old 31; Ann: 34"),
        ["the update of who has never had a server, and is called Kim"] = (x => x.WithoutServer().UseFormerFolder("alone").SignOut().Play(31), "desk: 31"),

        // Somebody removes the open town, and nothing else.
        ["she removes hers"] = (x => x.Crowd().SignIn("Ann").RemoveData(), "desk: 50, Ben 40; Ann: nothing; Ben: 40"),
        ["she removes hers, and the game is killed"] = (x => x.Crowd().SignIn("Ann").RemoveData(isKilled: true), "desk: 50, Ben 40; Ann: nothing; Ben: 40"),
        ["she removes hers, and something was put aside for a name that begins like it"] =
            (x => x.Elsewhere("Ann-", 20).At("desk").Play(30).SignIn("Ann-").Choose(Left).SignOut().SignIn("Ann").Choose(Right).RemoveData(), "desk: 30, Ann- 30, old Ann- 20"),
        ["somebody removes the computer's"] = (x => x.Crowd().RemoveData(), "desk: new, Ann 30, Ben 40, old Ann 20; Ann: 30; Ben: 40"),
        ["the same where there is no server"] = (x => x.Crowd().WithoutServer().SignIn("Kim").RemoveData(), "desk: new, Ann 30, Ben 40, old Ann 20"),
        ["she removes hers after her login was lost"] = (x => x.Crowd().SignIn("Ann").LoseLogins().Idle().RemoveData(), "desk: 50, Ben 40; Ann: 30; Ben: 40"),
        ["she removes hers elsewhere, and it doesn't come back from here"] =
            (x => x.OnBothDevices(30).Offline().Play(31).SignOut().Close().Online().At("laptop").RemoveData().At("desk").Restart().Restart(), "desk: new, Ann 31; Ann: nothing"),
        ["she removes hers elsewhere, begins anew, and finds the old one here"] =
            (x => x.OnBothDevices(30).SignOut().At("laptop").RemoveData().SignIn("Ann").Play(5).At("desk").SignIn("Ann").Choose(Right), "desk: Ann 5, new, old Ann 30; laptop: Ann 5, new; Ann: 5"),
    };

    readonly TestServer home = new();
    /// <summary>
    /// Lazy, because few stories visit a second server, and the others shouldn't start one.
    /// </summary>
    readonly Lazy<TestServer> friends = new(() => new());
    readonly Dictionary<string, TestDevice> devices;
    readonly SqliteConnection nothing;
    /// <summary>
    /// Names of the files that a story has spoilt on purpose. An error that mentions one of them is
    /// expected, and any other fails the story.
    /// </summary>
    readonly List<string> damaged = [];
    SqliteConnection? serverCopy;
    QuietFiles? folderCopy;
    /// <summary>
    /// The device that the next step acts on. After At it can differ from the running one until
    /// Open brings them together.
    /// </summary>
    TestDevice device;
    /// <summary>
    /// The device whose game is open, or null after Close, Kill and Leave, so that the next step
    /// starts the game again.
    /// </summary>
    TestDevice? running;

    public TownStoriesTests()
    {
        // Has to be copied here, before anybody signs in, since EmptyServer puts this state back.
        nothing = home.Copy();
        devices = new() { ["desk"] = new(home), ["laptop"] = new(home) };
        device = devices["desk"];
    }

    public static TheoryData<string> Cases() => [.. Stories.Keys];

    public void Dispose()
    {
        foreach (var each in devices.Values) each.Dispose();
        home.Dispose();
        // Asking for Value would start the friend's server just to dispose of it.
        if (friends.IsValueCreated) friends.Value.Dispose();
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public void Each_finds_their_own_town_after(string story)
    {
        var (tell, outcome) = Stories[story];
        tell(this);
        // Closed first, so that the look at a device is a real start from its disk, and a question
        // left unanswered by the story fails here.
        Close();
        // The outcome itself says where to look: "desk: Ann 60, new; Ann: 60" gives "desk" and
        // then "Ann". The order counts, because looking at a device starts its game and logs it
        // in, which can change what the later parts find on the server.
        Assert.Equal(outcome, string.Join("; ", outcome.Split("; ").Select(part => Look(part.Split(':')[0]))));
        AssertEachAccountIsItsOwners();
        Assert.DoesNotContain(device.Game.Errors, error => !damaged.Exists(error.Contains));
    }

    /// <summary>Each start finds it as it was before, or as it should be afterwards.</summary>
    [Theory]
    [InlineData("a first sign-in", "desk: 50, Ben 20", "desk: Ann 60, 50, Ben 20")]
    [InlineData("a first sign-in with a copy", "desk: 50, Ben 20", "desk: Cy 50, 50, Ben 20")]
    [InlineData("a sign-in", "desk: 50, Ben 20", "desk: Ben 20, 50")]
    [InlineData("a sign-out", "desk: Ben 20, 50", "desk: 50, Ben 20")]
    public void Whenever_the_game_is_killed_all_towns_are_whole_after(string what, string before, string after)
    {
        // Leaves Ann at 60 in her account, the computer's town at 50 and Ben's own at 20, with Ben
        // signed in. A sign-out starts from here, and the other changes start after he has left.
        Elsewhere("Ann", 60).At("desk").Play(50).SignIn("Ben").Choose(Right).Play(20);
        if (what != "a sign-out") SignOut();
        Close().CopyServer().CopyFolder();
        // Each round allows the disk one step more than the last. If a change takes seven steps,
        // the rounds with 0 to 7 leave none over, and the round with 8 has one left, which shows
        // that the change went through and ends the loop.
        for (var (steps, isThrough) = (0, false); !isThrough; steps++)
        {
            // A fresh copy for each round, since the round writes to it and folderCopy has to stay
            // as it was.
            var disk = CopyOf(folderCopy!);
            device.Game.Disk = disk;
            RestoreServer().Open();
            // Limited after the start, so that the steps counted belong to the change and not to
            // opening the game.
            disk.StepsLeft = steps;
            if (what == "a sign-out") SignOut();
            else if (what == "a sign-in") SignIn("Ben");
            else if (what == "a first sign-in") SignIn("Ann");
            else SignIn("Cy").Choose(Left);
            Kill();
            // Has to be read before the next line lifts the limit, which would make each round
            // look complete.
            isThrough = disk.StepsLeft > 0;
            disk.StepsLeft = int.MaxValue;
            var found = Look("desk");
            // While the steps run out, the state before and the state after are both right, but
            // nothing in between. Once the change is through, the state before is no longer
            // accepted, or a change that did nothing would pass.
            Assert.True(found == after || found == before && !isThrough, $"after {steps} steps {found}");
            AssertEachAccountIsItsOwners();
            // Look has started the game again, and the next round exchanges the disk underneath
            // it.
            Kill();
        }
    }

    [Theory]
    [InlineData("signed-in", "desk: Ann 61, 50, Ben 70")]
    [InlineData("taken-along", "desk: 20, Ann 50")]
    [InlineData("after-guests", "desk: 32, Ben 20, old 31")]
    public void Whenever_the_game_is_killed_during_the_update_of_a_former_folder_all_towns_are_whole(string sample, string outcome)
    {
        // Without the server the towns can come from the disk alone, so a loss there can't be
        // hidden by what an account still has.
        Offline();
        for (var (steps, isThrough) = (0, false); !isThrough; steps++)
        {
            // An empty disk for each round, which UseFormerFolder fills with the sample before the
            // limit applies.
            var disk = new FragileFiles();
            device.Game.Disk = disk;
            try
            {
                UseFormerFolder(sample, _ => disk.StepsLeft = steps);
            }
            catch (IOException)
            {
                // Nothing goes on without it.
            }

            // Works on the device's game and not on running, which is still null if the start
            // threw.
            Kill();
            isThrough = disk.StepsLeft > 0;
            disk.StepsLeft = int.MaxValue;
            // Unlike a sign-in, the update has a single right outcome at whatever step it stopped,
            // because the start in Look has to finish it. The number of steps is compared along
            // with it so that a failure shows where it happened.
            Assert.Equal((steps, outcome), (steps, Look("desk")));
            Kill();
        }
    }

    /// <summary>The next login and the next save that the disk takes know nothing of who has played there before.</summary>
    [Theory]
    [InlineData("signed-in", "desk: Ben 71, 51, Ann 62")]
    [InlineData("after-guests", "desk: Ben 71, 51, old 31")]
    public void Who_plays_on_though_the_disk_fails_during_the_update_of_a_former_folder_finds_all_towns(string sample, string outcome)
    {
        // Fourteen accidents: the whole folder is closed, the files of the waiting towns are
        // closed, or the disk stops after 0, 3, 6 and so on up to 33 steps. They are delegates
        // because the files to close can be listed only after the sample has been unpacked. The
        // game isn't killed this time but plays on.
        Action<FragileFiles>[] accidents =
        [
            disk => disk.IsFolderClosed = true,
            disk => disk.Closed.UnionWith(disk.FilesIn("/player").Where(static path => path.Contains("/town-"))),
            // Each file takes a few steps.
            .. Enumerable.Range(0, 12).Select(i => (Action<FragileFiles>)(disk => disk.StepsLeft = i * 3)),
        ];
        for (var i = 0; i < accidents.Length; i++)
        {
            var disk = new FragileFiles();
            device.Game.Disk = disk;
            UseFormerFolder(sample, accidents[i]);
            // Lets the pending writes meet the failing disk. If the disk recovered first, they
            // would succeed and the accident would be milder than meant.
            Files.FinishWriting();
            (disk.StepsLeft, disk.IsFolderClosed) = (int.MaxValue, false);
            disk.Closed.Clear();
            // In this sample Ann is signed in, so she plays on and leaves before the computer's
            // town can be played. In the other one the computer's town is open from the start.
            if (sample == "signed-in") Play(62).SignOut();
            Play(51).SignIn("Ben").Play(71).Close();
            // The index tells in a failure which accident it was.
            Assert.Equal((i, outcome), (i, Look("desk")));
            AssertEachAccountIsItsOwners();
            Kill();
        }
    }

    /// <summary>Else one player would be in its ranking twice.</summary>
    [Fact]
    public void Of_the_computers_town_and_its_copy_only_the_copy_stays_in_the_running_contest()
    {
        At("desk").Open();
        (Storage.GetLocalSaves().progressData.FireBoostersScore, Storage.GetLocalSaves().progressData.LastShowGuyFawkesNightPopTime) = (700, 7);
        Play(50).SignIn("Ann").Choose(Left);
        // Ann's copy is open now and has taken the score and the time along.
        Assert.Equal((700, 7), Contest());
        SignOut();
        // After the sign-out the computer's own town is open, and its part in the contest has been
        // cleared.
        Assert.Equal((0, 0), Contest());

        // Reads whichever town is open at the moment of the call. The pattern with var matches in
        // any case and serves to name the value, so the default isn't reached.
        static (int, int) Contest() => Storage.GetLocalSaves().progressData is var town ? (town.FireBoostersScore, town.LastShowGuyFawkesNightPopTime) : default;
    }

    [Fact]
    public void Who_takes_a_copy_is_called_as_they_signed_in()
    {
        At("desk").Play(50).Idle();
        // Gives the computer's town a name of its own. The Idle that follows saves it, so the copy
        // is made from a town that is called Mum.
        device.Game.Game.SetUserInput(Constants.USER_INPUT_NAME, "Mum");
        Idle().SignIn("Tom").Choose(Left);
        // Checks two places, since the settings and the dialogue text could take the name from
        // different sources. The copy must not keep Mum, and further down the computer's town must
        // not have become Tom's.
        Assert.Equal(("Tom", "Good morning, Tom."), Names());
        SignOut();
        Assert.Equal(("Mum", "Good morning, Mum."), Names());

        (string InSettings, string InTown) Names()
        {
            var settings = UIMainController.Instance.GetWindow<UISettingsWindow>(UIConstants.WINDOW_SETTINGS)!;
            settings.OpenWindow();
            return (settings.nameText.Text, Markup.Plain(TextUtils.ReplaceDialogueTextByUserInput("Good morning, %name%.")));
        }
    }

    /// <summary>Else the other one would get the wheel, the strongbox or, for good, an area that it hasn't reached.</summary>
    [Theory]
    [InlineData(9, 0.5f)]
    [InlineData(17, 0.5f)]
    [InlineData(20, 0.5f)]
    [InlineData(20, 4)]
    public void What_a_win_brings_ends_with_its_town(int level, float seconds)
    {
        // Ann declines the copy and has a town of her own at the level under test, while the
        // computer's waits at level 5.
        At("desk").Play(5).SignIn("Ann").Choose(Right).Play(level).Idle();
        device.Game.Progress.EverShowInputDialog = true;
        device.Game.Game.CompleteMatch3Level([]);
        // Decides how far the consequences of the win have come when she signs out: after half a
        // second they are still near their start, and after four seconds further on.
        device.Game.Play(seconds);
        SignOut();
        // Closes the message about the sign-out, which would otherwise be the top window in the
        // frames below.
        Hear();
        // Looks at each of 600 frames, because a window that opens late and closes again would be
        // missed by a single look at the end.
        for (var frame = 0; frame < 600; frame++)
        {
            device.Game.Step();
            device.Game.SkipOpening();
            Assert.Equal("GameUI", UIMainController.Instance.GetTopActiveWindowNameId());
        }

        // The computer's town at level 5 has its first area and nothing from Ann's win.
        Assert.Equal(["Area0"], device.Game.Progress.ListOpenedArea);
        SignIn("Ann");
        // Her win isn't lost by leaving: back in her town, the area is open after level 20, and
        // not after 9 or 17.
        Assert.Equal(level == 20, AreaController.Instance!.IsOpen(AreaType.Area2));
    }

    /// <summary>The board plays on while the clouds close.</summary>
    [Fact]
    public void What_is_won_while_another_state_takes_over_opens_nothing_there()
    {
        At("desk").SignIn("Ann").Play(20).Idle();
        device.Game.Progress.EverShowInputDialog = true;
        // The state that takes over is a copy of the saved one, so the two don't differ in level.
        // The win has to come after FollowRecord and before Arrive, while the change is under way.
        Storage.SaveUserProgress(Storage.GetSavedCopy());
        GameController.FollowRecord(null);
        device.Game.Game.CompleteMatch3Level([]);
        device.Arrive();
        device.Game.Play(10);
        // The test above shows that a win at level 20 opens an area. Here ten seconds pass after
        // the arrival, and its window must not have come up in the town that took over.
        Assert.True(device.Game.IsClosed(UIAreaUnlockPopup.NameId));
    }

    [Fact]
    public void Two_who_come_to_the_same_part_in_one_sitting_both_see_it()
    {
        At("desk").Idle();
        // Both go through the same running game without a restart, so anything remembered from
        // Ann's turn that isn't part of her town would keep the window from Ben.
        foreach (var name in (string[])["Ann", "Ben"])
        {
            SignIn(name).Play(13);
            device.Game.Game.CompleteMatch3Level([]);
            // The openings are skipped again and again until the award window is there, and if it
            // doesn't come the message names who has missed it.
            device.Game.Until(() =>
            {
                device.Game.SkipOpening();
                return !device.Game.IsClosed(UIShowGetAwardPopup.WindowName);
            }, name + " doesn't see it");
            SignOut();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whom_the_disk_doesnt_let_in_or_out_is_told_and_can_try_again(bool isFull)
    {
        At("desk").Play(50).SignIn("Ann").Choose(Right).Play(20).Close();
        // The ordinary disk is exchanged for one that can be made to fail, with the same files,
        // while the game is closed.
        var disk = CopyOf(device.Game.Disk);
        device.Game.Disk = disk;
        Idle();
        // Each row has the change, the file it depends on, the level that must stay while it fails
        // and the level after it succeeds. Ann is signed in at first, so the sign-out goes from 20
        // to 50, and the sign-in after it goes from 50 back to 20. The order of the rows can't be
        // changed.
        foreach (var (change, file, level, next) in new (Action, string, int, int)[]
        {
            (() => SignOut(), "/player/town.json", 20, 50),
            (() => SignIn("Ann"), "/player/town-ANN.json", 50, 20),
        })
        {
            // A full disk takes no step at all. Otherwise just the one record is out of reach, and
            // its .old file is closed with it so that it can't stand in.
            if (isFull) disk.StepsLeft = 0;
            else disk.Closed.UnionWith([file, file + ".old"]);
            change();
            Assert.StartsWith("The other town can’t open yet", Hear());
            // Level 20 is Ann's town, and there she must still be able to sign out. At level 50
            // nobody is signed in. A failed change must leave both the town and the sign-in as
            // they were.
            Assert.Equal((level, level == 20), (Figures.Level, FacebookActions.CanLogOut));

            disk.StepsLeft = int.MaxValue;
            disk.Closed.Clear();
            // The same change again in the same run: the failed try must not have left anything
            // that blocks it.
            change();
            Assert.Equal(next, Figures.Level);
            // Level 50 comes after the sign-out, which announces the computer's town. The message
            // is closed here, before the sign-in of the next row.
            if (next == 50) Assert.Equal("Ann’s town waits until Ann signs in again. This one is the computer’s.", Hear());
        }
    }

    /// <summary>The settings also let them sign out, since the town is still theirs.</summary>
    [Fact]
    public void Whose_login_is_lost_can_sign_in_again_in_the_town()
    {
        // The login is forgotten by the server alone, and Idle gives the game an occasion to find
        // out while the town stays open.
        At("desk").SignIn("Ann").Play(50).LoseLogins().Idle();
        UIMainController.Instance.GetWindow<UIBaseWindow>(UIConstants.WINDOW_SETTINGS)!.OpenWindow();
        device.Game.Press(UIConstants.WINDOW_SETTINGS, "panel/player/signInAgain");
        Assert.Equal("Ann", device.Game.Await<UISignInDialog>(UISignInDialog.WindowName).nameField.Text);
    }

    [Fact]
    public void Who_is_called_otherwise_in_their_town_is_offered_the_name_that_leads_to_it()
    {
        At("desk").SignIn("Ann").Play(50).Idle();
        // Changes what she is called in the town, but not whose town it is. The dialog has to
        // offer the owner's name, since Annabel would lead to another account.
        device.Game.Game.SetUserInput(Constants.USER_INPUT_NAME, "Annabel");
        Idle().LoseLogins().Restart();
        Assert.Equal("Ann", Offered());
        SignOut();
        // Asked again after the sign-out, when her town is no longer the open one.
        Assert.Equal("Ann", Offered());

        string Offered()
        {
            FacebookActions.LoginToFbWithoutWindow();
            var dialog = device.Game.Await<UISignInDialog>(UISignInDialog.WindowName);
            // Closed so that the next step finds no dialog open. The object is kept, and its name
            // field can still be read.
            dialog.CloseWindow();
            device.Arrive();
            return dialog.nameField.Text;
        }
    }

    static FragileFiles CopyOf(IFileStore disk)
    {
        var copy = new FragileFiles();
        // Takes the contents alone. The new disk has its own limits, whatever store the files came
        // from.
        foreach (var file in disk.FilesIn(disk.Persistent)) copy.Write(file, disk.Read(file));
        return copy;
    }

    static string Describe(SaveUserData town)
    {
        var progress = town.progressData;
        // Ann's town at level 31 gives "Ann 31/400" with 400 coins and "Ann 31" with 500. Without
        // an owner the leading space is trimmed and "31" is left, and an unplayed town is "new" or
        // "Ann new".
        var figures = town.IsUnplayed() ? "new" : progress.Coins == 500 ? $"{progress.Match3Level}" : $"{progress.Match3Level}/{progress.Coins}";
        return $"{progress.owner} {figures}".Trim();
    }

    /// <summary>What a message says, which is closed then.</summary>
    string Hear()
    {
        var text = device.Game.Await<UILostConnectionPopup>(UIConstants.POPUP_LOST_CONNECTION).titleTextElement.Text;
        device.Game.Press(UIConstants.POPUP_LOST_CONNECTION, "panel/button");
        // Gives the message time to close, so that the next call doesn't find the same one.
        device.Game.Play(0.5f);
        return text;
    }

    string Look(string where)
    {
        // What isn't a device is a person, whose account is read from the home server by a client
        // of its own, without touching either device.
        if (!devices.ContainsKey(where))
        {
            var state = home.NewClient().SignIn(where).LogIn().Ask("state.load")["state"];
            // Describe puts the owner first, so "Ann 60" loses the four characters of the name and
            // the space and becomes "60". This needs an owner's name as long as the one asked for.
            // An account without a state gives "nothing".
            return $"{where}: {(state is null ? "nothing" : Describe(Json.Read<SaveUserData>(state.ToJsonString()))[(where.Length + 1)..])}";
        }

        At(where).Open().ExpectNoQuestion();
        // The files are read directly below, so what the start has still to write must be there.
        Files.FinishWriting();
        var aside = device.Game.Disk.FilesIn("/player").Where(static path => path.Contains("/old-town"));
        // The open town comes first, then the waiting ones, then those put aside. Both lists are
        // sorted by ordinal value, since the order of files on a disk says nothing. Digits come
        // before capitals and capitals before small letters, which is why the outcomes have "5,
        // Ann 31" but "Ben new, new".
        return $"{where}: " + string.Join(", ", [Describe(Storage.GetLocalSaves()), .. Read(PlayerFiles.TownsIn(device.Game.Disk), ""), .. Read(aside, "old ")]);

        // A kill may have left half a file.
        static IEnumerable<string> Read(IEnumerable<string> paths, string mark) =>
            paths.Select(Storage.FindWaiting).OfType<SaveUserData>().Select(town => mark + Describe(town)).Order(StringComparer.Ordinal);
    }

    /// <summary>Nobody's town has come into somebody else's account.</summary>
    void AssertEachAccountIsItsOwners()
    {
        // Reads the server's database itself, so that all accounts are checked and not just those
        // in the outcome. A state without an owner counts as the person's own. The names are
        // compared with OwnerName.IsSame, because one person's name can be written in more than
        // one way.
        using var players = new Database(home.Settings.Data);
        var rows = players.Rows(
            $"SELECT name, ifnull(state ->> '$.progressData.owner', name) FROM people JOIN saves USING (account)", static row => (row.GetString(0), row.GetString(1)));
        foreach (var (person, owner) in rows)
            Assert.True(OwnerName.IsSame(person, owner), $"{person}'s account has the town of \"{owner}\"");
    }

    /// <summary>They are at home at the laptop.</summary>
    TownStoriesTests Elsewhere(string name, int level) => At("laptop").SignIn(name).Play(level);

    /// <summary>She is at the desk.</summary>
    TownStoriesTests OnBothDevices(int level) => Elsewhere("Ann", level).At("desk").SignIn("Ann");

    /// <summary>Three towns are on the desk, the computer's is open, and something of Ann's was put aside.</summary>
    TownStoriesTests Crowd() => Elsewhere("Ann", 20).At("desk").Play(30).SignIn("Ann").Choose(Left).SignOut().Play(50).SignIn("Ben").Choose(Right).Play(40).SignOut();

    /// <summary>The game there starts with the next thing that is done.</summary>
    TownStoriesTests At(string name)
    {
        // Has to come before the switch, since it looks at the device that is being left.
        ExpectNoQuestion();
        device = devices[name];
        return this;
    }

    TownStoriesTests AtFriendsServer() => On(friends.Value);

    TownStoriesTests AtHomeServer() => On(home);

    TownStoriesTests On(TestServer server)
    {
        // The game is closed before its server changes, so it meets the new one at a start.
        // IsAlone is reset as well, which is how AtHomeServer ends a time without a server.
        Close();
        (device.Server, device.IsAlone) = (server, false);
        return Open();
    }

    /// <summary>The family doesn't use its server any more.</summary>
    TownStoriesTests WithoutServer()
    {
        Close();
        device.IsAlone = true;
        return Open();
    }

    TownStoriesTests Open()
    {
        // Makes Open harmless to repeat, so each step can begin with it. After At the two differ,
        // and the chosen device is started and logged in.
        if (running == device) return this;
        device.Start().LogIn();
        running = device;
        return this;
    }

    TownStoriesTests Close()
    {
        ExpectNoQuestion();
        // Closes the running game, which after At can belong to the other device. If none is
        // running, nothing happens.
        running?.Game.Close();
        running = null;
        return this;
    }

    TownStoriesTests Restart() => Close().Open();

    TownStoriesTests Kill()
    {
        // Doesn't check for an open question, unlike Close, because a kill can come at any moment.
        device.Game.Kill();
        running = null;
        return this;
    }

    TownStoriesTests SignIn(string name, string password = Password)
    {
        // Signing in over an unanswered question would hide that the game has asked without need.
        Open().ExpectNoQuestion();
        device.SignIn(name, password);
        // It stays when nobody is let in.
        if (!device.Game.IsClosed(UISignInDialog.WindowName)) UIMainController.Instance.FindWindow(UISignInDialog.WindowName)!.CloseWindow();
        return this;
    }

    TownStoriesTests SignOut()
    {
        Open().ExpectNoQuestion();
        device.SignOut();
        return this;
    }

    TownStoriesTests Choose(string town)
    {
        // Takes two presses, the town and then the confirmation, with half a second for the latter
        // to open. It doesn't call Open, because the question belongs to the game that is running.
        device.Game.Press(Window, "panel/" + town);
        device.Game.Play(0.5f);
        device.Game.Press(Window, "ask/panel/select");
        device.Arrive();
        return this;
    }

    TownStoriesTests Dismiss()
    {
        device.Game.Press(Window, "panel/close");
        device.Game.Until(() => !device.IsAsked, "the question stays");
        device.Arrive();
        // Whoever closes the question has not signed in.
        Assert.False(FacebookActions.CanLogOut);
        return this;
    }

    /// <summary>Closes the game while the question is open.</summary>
    TownStoriesTests Leave()
    {
        // Waits until the question is really there, then closes the game directly, since Close
        // would fail on an open question.
        device.Game.Await<UISavesResolver>(Window);
        device.Game.Close();
        running = null;
        return this;
    }

    TownStoriesTests Play(int level, int coins = 500)
    {
        Open().ExpectNoQuestion();
        // Both figures are totals. The default of 500 coins is the one that Describe leaves out,
        // so most outcomes show a level alone.
        device.Reach(level, coins).Upload();
        return this;
    }

    /// <summary>So many runs have earned something.</summary>
    TownStoriesTests PlayOften(int times)
    {
        Open();
        // The body sees times already lowered: for 150 it runs from 149 down to 0. Odd numbers add
        // a booster and even ones take it away, so each run changes the town, yet after an even
        // count it has as many as before.
        while (times-- > 0)
        {
            // Follows the course of a new run: what is pending gets written first, and then the
            // record is cleared and asked for again.
            Files.FinishWriting();
            Storage.ClearSave();
            var record = Storage.GetLocalSaves();
            record.progressData.AddBooster(0, times % 2 * 2 - 1);
            Storage.SaveUserProgress(record);
            device.Upload();
        }

        return this;
    }

    /// <summary>In the town, which is saved because it is open.</summary>
    TownStoriesTests Idle()
    {
        // Goes into the town just when the game isn't there yet. A second Idle in a row therefore
        // adds no start, only a minute and another save.
        if (running != device || !device.Game.IsInTown) device.EnterTown();
        running = device;
        // The clock moves on, so this save is later than the one before.
        device.Game.Utc = device.Game.Utc.AddMinutes(1);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        device.Arrive();
        return this;
    }

    TownStoriesTests RemoveData(bool isKilled = false)
    {
        Open();
        var window = UIMainController.Instance.GetWindow<UIDataRemovePopup>(UIDataRemovePopup.NameId)!;
        window.OpenWindow();
        window.inputField.Text = "CONFIRM";
        device.Game.Press(UIDataRemovePopup.NameId, "panel/ok");
        device.Game.Press(UIConstants.POPUP_LOST_CONNECTION, "panel/button");
        // Either way the game ends here, and the next start has to find the removal done. The kill
        // shows that it doesn't depend on an orderly end.
        return isKilled ? Kill() : Close();
    }

    TownStoriesTests Offline() => Connect(false);

    TownStoriesTests Online() => Connect(true);

    TownStoriesTests Connect(bool online)
    {
        // Both devices lose or regain the line together, whichever is running.
        foreach (var each in devices.Values) each.Line.Online = online;
        return this;
    }

    TownStoriesTests CopyServer()
    {
        // There is one such copy at a time, and RestoreServer needs it to have been made. It can
        // be put back repeatedly, as the test with the kills does.
        serverCopy = home.Copy();
        return this;
    }

    TownStoriesTests RestoreServer()
    {
        home.PutBack(serverCopy!);
        return this;
    }

    TownStoriesTests EmptyServer()
    {
        home.PutBack(nothing);
        return this;
    }

    /// <summary>It has another port from now on.</summary>
    TownStoriesTests MoveServer()
    {
        Close();
        home.Restart();
        return this;
    }

    /// <summary>As the server's option does.</summary>
    TownStoriesTests ForgetPassword(string name)
    {
        using var players = new Database(home.Settings.Data);
        // The returned name shows that the person was found, so a misspelt story fails here and
        // not later at the sign-in.
        Assert.Equal(name, new SocialNetwork(players, TimeProvider.System).ForgetPassword(name));
        return this;
    }

    /// <summary>Nobody has signed out, and the social network doesn't know them any more.</summary>
    TownStoriesTests LoseLogins()
    {
        home.ForgetLogins();
        return this;
    }

    TownStoriesTests CopyFolder()
    {
        // A running game may still have something under way that belongs in the copy. A closed one
        // needs no settling.
        if (running == device) device.Settle();
        folderCopy = ((QuietFiles)device.Game.Disk).Copy();
        return this;
    }

    TownStoriesTests PutFolderBack()
    {
        // The game is killed so that it doesn't go on writing to the folder that is replaced. The
        // copy itself becomes the disk, so later writes go into it.
        Kill();
        device.Game.Disk = folderCopy!;
        return this;
    }

    /// <summary>Somebody copies a file into the folder of this device, mostly the open town of another one.</summary>
    TownStoriesTests BringRecord(string from, string name, string file = "data.json")
    {
        Close();
        // Name is what the file is called here and file what it was called there. With "desk" as
        // the source on the desk itself, a record that was put aside comes back as the open one.
        device.Game.Disk.Write("/player/" + name, devices[from].Game.Disk.Read("/player/" + file));
        return Open();
    }

    /// <summary>With what its server had.</summary>
    /// <param name="sample">Its name.</param>
    /// <param name="accident">Befalls the disk right before its first start.</param>
    TownStoriesTests UseFormerFolder(string sample, Action<FragileFiles>? accident = null)
    {
        Close();
        using (var zip = ZipFile.OpenRead(Path.Combine(AppContext.BaseDirectory, "Server", "Samples", sample + ".zip")))
        {
            foreach (var file in zip.Entries)
            {
                using var data = new MemoryStream();
                using (var packed = file.Open()) packed.CopyTo(data);
                // Entries under player/ go to the device's disk, and anything else is taken for
                // the server's database.
                if (file.FullName.StartsWith("player/")) device.Game.Disk.Write("/" + file.FullName, data.ToArray());
                else PutBackServer(data.ToArray());
            }
        }

        var start = device.Game.OnStart!;
        // Wraps the start for one time: the usual start runs, the addresses are adapted and
        // written, and then the accident happens. In this order the preparations don't use up the
        // steps of the failing disk. At the end the usual start is put back, so later starts are
        // ordinary.
        device.Game.OnStart = () =>
        {
            start();
            // It had another port then.
            foreach (var key in (string[])["server", "social", Logins.Key])
                if (Vault.Get(key) is { } secret) Vault.Set(key, Regex.Replace(secret, @"http://127.0.0.1:\d+/", home.Address));
            Files.FinishWriting();
            accident?.Invoke((FragileFiles)device.Game.Disk);
            device.Game.OnStart = start;
        };
        return Open();
    }

    void PutBackServer(byte[] data)
    {
        var file = Path.Combine(home.Settings.Data, "former.db");
        File.WriteAllBytes(file, data);
        // Without pooling the file is let go when the connection is disposed, so the next round of
        // a repeated test can write it again.
        using var players = new SqliteConnection($"Data Source={file};Pooling=False");
        players.Open();
        home.PutBack(players);
    }

    TownStoriesTests UseSnapshot()
    {
        Idle();
        // Idle has brought the game into the town before the save is exchanged, and the state then
        // arrives like any other.
        SaveSnapshots.Use(SaveSnapshots.Find("mid-game")!);
        device.Arrive();
        return this;
    }

    /// <summary>All files whose names begin so.</summary>
    TownStoriesTests Lose(string name)
    {
        // Killed first, so that an orderly end can't write the files again. The next step starts
        // without them.
        Kill();
        foreach (var file in device.Game.Disk.FilesIn("/player"))
            if (file.StartsWith("/player/" + name)) device.Game.Disk.Delete(file);
        return this;
    }

    TownStoriesTests Damage(params string[] files)
    {
        Close();
        foreach (var file in files) device.Game.Disk.Write("/player/" + file, "garbage"u8);
        // Remembered because the game may report these files, and the check at the end of a story
        // has to let such errors pass.
        damaged.AddRange(files);
        return this;
    }

    TownStoriesTests Hold(string path)
    {
        // Holds back the requests to this path on the current device's line alone. Release has to
        // be called while the same device is chosen.
        device.Line.Holds = request => TestLine.PathOf(request) == path;
        return this;
    }

    TownStoriesTests Wait(int seconds)
    {
        device.Game.Play(seconds);
        return this;
    }

    TownStoriesTests Release()
    {
        // The held requests go on first, and then the device gets time to deal with the answers.
        device.Line.Release();
        device.Arrive();
        return this;
    }

    void ExpectNoQuestion() => Assert.False(device.IsAsked, "somebody is asked without need");
}
