/*
 * Plays short stories in which the save on a device and the one on the server drift apart, then
 * restarts and checks that both sides agree on the right one. Each story chains the small steps at
 * the end of the class, which act on the shared `desk`, its disk and the server. `Copy` must come
 * before `PutBack`, as it fills the snapshot that is put back. Every story runs twice, against the
 * full server and against a plain one that `Answer` plays.
 */
using System.Text.Json.Nodes;
using Brisvale.LocalServer.Tests;
using Xunit;
using static Brisvale.Game.Tests.TestDevice;

namespace Brisvale.Game.Tests;

/// <summary>Of two saves of one person, the one that goes on from the other stays; if neither does, the further one.</summary>
public sealed class RivalSavesTests : IDisposable
{
    /// <summary>What befalls a player at level 30 with 500 coins, and where they are after the next start.</summary>
    static readonly Dictionary<string, (Action<RivalSavesTests> Story, int Level, int Coins)> Stories = new()
    {
        ["a backup"] = (x => x.Copy().Restart().Play(80, 500).PutBack(), 80, 500),
        ["a backup without a purchase"] = (x => x.Copy().Restart().Play(30, 5500).PutBack(), 30, 5500),
        ["a backup made while the game ran"] = (x => x.Play(31, 500).Copy().Play(80, 500).PutBack(), 80, 500),
        ["a backup made while the game ran, without a purchase"] = (x => x.Play(31, 500).Copy().Play(31, 5500).Play(31, 5400).PutBack(), 31, 5400),
        ["data.json of a backup"] = (x => x.Copy().Restart().Play(80, 500).PutBack("data.json"), 80, 500),
        ["data.json of a backup without a purchase"] = (x => x.Copy().Restart().Play(30, 5500).PutBack("data.json"), 30, 5500),
        ["data.json on a new computer"] = (x => x.PlayOffline(40, 400).Copy().Lose("").PutBack("data.json").SignIn(), 40, 400),
        ["a copy of the folder on another computer"] = (x => x.Copy().Restart().Play(80, 500).PutBack().Restart().Play(80, 400), 80, 400),
        ["lost preferences"] = (x => x.PlayOffline(35, 100).Lose("prefs.json"), 35, 100),
        ["an upload refused after a lost reply"] = (x => x.LoseReply(30, 400).Play(30, 100), 30, 100),
        ["a purchase after a lost reply"] = (x => x.LoseReply(30, 400).PlayOffline(30, 100), 30, 100),
        ["a kill right after the comparison"] = (x => x.PlayOffline(30, 400).Restart().Kill().PlayOffline(30, 100), 30, 100),
        ["a clock that was ahead"] = (x => x.TurnClock(1).Play(30, 400).TurnClock(-1).PlayOffline(30, 100), 30, 100),
        ["a backup, and the clock turned back"] = (x => x.Copy().Restart().Play(80, 500).TurnClock(-1).PutBack(), 80, 500),
        ["a backup, while level 5 was played again"] = (x => x.Copy().Restart().Play(80, 500).PlayAgain(5).PutBack(), 5, 500),
        ["a second device that is ahead"] = (x => x.PlayElsewhere(80, 500).PlayOffline(31, 500), 80, 500),
        ["a second device that is behind"] = (x => x.PlayElsewhere(31, 500).PlayOffline(80, 500), 80, 500),
    };

    readonly TestServer server = new();
    readonly TestClient ann;
    readonly TestDevice desk;
    QuietFiles copy = new();
    /// <summary>
    /// Read by `Answer` alone, and set only while `LoseReply` plays.
    /// </summary>
    bool losesReply;

    public RivalSavesTests()
    {
        ann = server.NewClient().SignIn("Ann");
        // Ann signs in at the first `Start`; later starts find her on the disk, unless a story
        // deletes it.
        desk = new TestDevice(server, ann);
    }

    /// <summary>
    /// Two cases for each story, so the 17 stories give 34.
    /// </summary>
    public static TheoryData<string, bool> Cases()
    {
        var cases = new TheoryData<string, bool>();
        foreach (var story in Stories.Keys)
        {
            cases.Add(story, false);
            cases.Add(story, true);
        }

        return cases;
    }

    public void Dispose()
    {
        desk.Dispose();
        server.Dispose();
    }

    /// <param name="befalls">The name of a story.</param>
    /// <param name="isPlain">The server keeps nothing of a save that isn't needed to tell two apart, and refuses whatever doesn't name the last one.</param>
    [Theory]
    [MemberData(nameof(Cases))]
    public void The_right_save_goes_on_after(string befalls, bool isPlain)
    {
        // Put in place before the first start, so that the plain server also handles the save at
        // level 30.
        if (isPlain) desk.Line.Instead = Answer;
        desk.Start().Reach(30, 500).Upload();
        var (story, level, coins) = Stories[befalls];
        story(this);
        // The comparison takes place in this start and login. Afterwards the device and the server
        // must show the same figures, without the player having been asked to choose.
        Restart();
        Assert.Equal(((level, coins), (level, coins)), (Figures, FiguresOnServer(ann)));
        Assert.False(Client.IsAskingForSave);
        Assert.Empty(desk.Game.Errors);
    }

    /// <summary>The backup has more coins, since they were spent afterwards.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 3)]
    public void A_backup_does_not_undo_what_was_bought_at_the_same_level(int quests, int boosters)
    {
        desk.Start().Reach(30, 500).Upload();
        Copy().Restart();
        // Fetched after the restart, so that it is the record of the running game. `Play` then
        // changes the level and coins of the current record and saves it with the quest or the
        // boosters.
        var record = Storage.GetLocalSaves();
        for (var i = 0; i < quests; i++) record.questData.quests.Add(new() { Name = $"quest{i}", State = Quest.State.Complete });
        record.progressData.Boosters[0] += boosters;
        // The backup has 500 coins against 100 at the same level, so only the finished quest or
        // the added boosters show that the poorer save is further on.
        Play(30, 100).PutBack().Restart();
        Assert.Equal(((30, 100), (30, 100)), (Figures, FiguresOnServer(ann)));
        Assert.Equal(boosters, Storage.GetLocalSaves().progressData.Boosters[0]);
    }

    /// <summary>In place of the server, when it is a plain one.</summary>
    HttpResult? Answer(HttpRequest request)
    {
        if (TestLine.PathOf(request) != "state.save") return null;
        var body = JsonNode.Parse(request.Body)!;
        // Without a save on the server the check is skipped and the first one is taken. After
        // that, an upload must name the date of the last save or it gets a 409 and nothing is
        // stored.
        if ((string?)ann.LogIn().Ask("state.load")["date"] is { } last && last != body["previous"]!.ToString())
            return TestLine.Answer("""{"status":"error","code":100}""", 409);
        // Only the state goes on to the real server; whatever else the body says is dropped.
        var date = ann.Save(body["state"]!);
        // The save is stored by now even if the reply gets lost. The device then doesn't learn the
        // new date, and its next upload names an older one.
        return losesReply ? HttpResult.Failure("lost") : TestLine.Answer($$$"""{"status":"ok","data":{"date":"{{{date}}}"}}""");
    }

    RivalSavesTests Restart()
    {
        // `LogIn` gives false while the login still waits for something, so a story that gets
        // stuck fails here and not at the figures.
        Assert.True(desk.Start().LogIn());
        return this;
    }

    RivalSavesTests Play(int level, int coins)
    {
        PlayOffline(level, coins);
        desk.Upload();
        return this;
    }

    RivalSavesTests PlayOffline(int level, int coins)
    {
        desk.Reach(level, coins);
        return this;
    }

    RivalSavesTests PlayAgain(int level)
    {
        // Unlike `Reach`, leaves `MaxMatch3Level` alone: after level 80 the record says level 5
        // with a maximum of 80, and it must still win over a backup at level 30.
        Storage.GetLocalSaves().progressData.Match3Level = level;
        Storage.SaveUserProgress(Storage.GetLocalSaves());
        desk.Upload();
        return this;
    }

    RivalSavesTests SignIn()
    {
        desk.Start().SignIn(ann);
        return this;
    }

    RivalSavesTests PlayElsewhere(int level, int coins)
    {
        // Goes through Ann's own client, so the desk hears nothing of it until it next asks the
        // server.
        SaveElsewhere(ann, level, coins);
        return this;
    }

    RivalSavesTests LoseReply(int level, int coins)
    {
        losesReply = true;
        // `Lose` would replace `Answer` in `Instead`, so with a plain server the flag does the
        // work. `Lose` removes itself after one save, and the flag is reset below, so later saves
        // get their replies.
        if (desk.Line.Instead is null) desk.Line.Lose("state.save");
        Play(level, coins);
        losesReply = false;
        return this;
    }

    RivalSavesTests TurnClock(int years)
    {
        // A year forward, a save and a year back let the later save be written at the earlier
        // time, so the clock can't tell which one is newer.
        desk.Game.Utc = desk.Game.Utc.AddYears(years);
        return this;
    }

    /// <summary>From then on nobody has asked the server.</summary>
    RivalSavesTests Kill()
    {
        // Starts without a login, unlike `Restart`, so what is played next is written before any
        // new comparison.
        desk.Game.Kill();
        desk.Start();
        return this;
    }

    RivalSavesTests Copy()
    {
        // Lets files that are still being written reach the disk, or the snapshot would miss the
        // latest save.
        desk.Settle();
        copy = ((QuietFiles)desk.Game.Disk).Copy();
        return this;
    }

    /// <summary>Only that file, if one is named.</summary>
    RivalSavesTests PutBack(string name = "")
    {
        desk.Game.Kill();
        // The whole disk takes the preferences back along with the save. A single name takes back
        // that file only, and the others stay as the later play left them.
        if (name == "") desk.Game.Disk = copy;
        else desk.Game.Disk.Write("/player/" + name, copy.Read("/player/" + name));
        return this;
    }

    /// <summary>All files whose names begin so.</summary>
    RivalSavesTests Lose(string name)
    {
        desk.Game.Kill();
        // An empty name matches each file of the player, as on a new computer; "prefs.json" leaves
        // the save in place.
        foreach (var file in desk.Game.Disk.FilesIn("/player"))
            if (file.StartsWith("/player/" + name)) desk.Game.Disk.Delete(file);
        return this;
    }
}
