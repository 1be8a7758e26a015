/*
 * Runs the whole game against a server in memory and checks whether its content comes from a
 * downloaded pack or from what ships with the game. A test offers packs to the PackServer, calls
 * Enter, and reads the outcome from prices, texts, levels, the files under /player/bundles and the
 * paths the server was asked for. The disk outlives a start, so a second Enter shows what was
 * kept. The switches of the server may be changed between two starts, while its count of downloads
 * runs on over both.
 */
using System.Linq;
using Brisvale.Engine.Tests;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The start with a server, and what its packs change.</summary>
public sealed class PackTests : IDisposable
{
    readonly PackServer server = new();
    readonly HeadlessGame game;

    /// <summary>
    /// Game and test share one server object, so whatever a test offers or switches later is seen
    /// by the running game. The address is set in OnStart to lead its requests there.
    /// </summary>
    public PackTests() => game = new HeadlessGame { Http = server, OnStart = () => ResourceManager.GetGeneralSettings().SetBaseURL(PackServer.Address) };

    /// <summary>
    /// The shipped settings with the price of a heart raised from 250 to 777, so that Price tells
    /// which pack is in use. Every read builds new bytes, which lets a test spoil its copy.
    /// </summary>
    static byte[] DearLives => PackServer.Changed("settings", "/GameSettings.xml", "oneHeartPrice=\"250\"", "oneHeartPrice=\"777\"");

    /// <summary>
    /// The path contains the build number, so it has to be asked for rather than written out in a
    /// test.
    /// </summary>
    static string StoredList => StorageController.BundlesPath(PackServer.Build);

    int Price => game.Game.GameSettings.oneHeartPrice;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_newer_pack_changes_the_game_and_is_downloaded_once()
    {
        server.Offer("settings", PackServer.Newer, DearLives);
        // Published before this build.
        server.Offer("audio", 2, [0]);
        Enter();
        // The one download is the settings: the audio pack, at version 2, is older than what ships
        // and is passed over.
        Assert.Equal((777, 1), (Price, server.Downloads));

        game.Start();
        game.Press("StartScreen", "play");
        game.Until(() => GameController.HasInstance, "no town");
        Assert.Equal(777, Price);
        // Two more seconds in the town give a needless second download the time to show up in the
        // count.
        game.Play(2);
        Assert.Equal(1, server.Downloads);

        // Without a network the pack can only come from the disk, and that must not count as an
        // error.
        server.Online = false;
        Enter();
        Assert.Equal(777, Price);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_newer_pack_brings_other_rivals_for_the_contest()
    {
        // Puts 7000 in front of the digits of each score, so 25 would become 700025. Even a score
        // of one digit ends up at 70000 or more, which is the bound checked below.
        server.Offer("settings", PackServer.Newer, PackServer.Changed("settings", "RobotGuyFawkesNightScoreSettings.xml", "score=\"", "score=\"7000"));
        Enter();
        Assert.True(ResourceManager.GetRobotGuyFawkesNightScoreSettings().listRobotGuyFawkesNightScore[0].score >= 70000);
    }

    [Fact]
    public void Newer_texts_and_levels_are_read_from_their_packs()
    {
        server.Offer("settings", PackServer.Newer, PackServer.Changed("settings", "EN_Common.xml", ">Sign in<", ">Come in<"));
        server.Offer("settings_levels", PackServer.Newer, PackServer.Of(("Assets/Resources/leveldesign/MainLevels/st001.xml", "<new/>")));
        Enter();
        Assert.Equal("Come in", Language.Get("StartScreen.SignIn", "Common"));
        // The level is asked for in lower case, without the leading folders and the ending that
        // its name has in the pack.
        Assert.Equal("<new/>", AssetBundlesLoader.GetLevelFile("leveldesign/mainlevels/st001")!.Text);
        // The new pack has only level 1. It takes the place of the shipped pack as a whole, so
        // level 2 isn't filled in from there.
        Assert.False(LevelLoadController.HasLevel(2));
    }

    [Theory]
    [InlineData("<Line><Cell exists=\"true\" /></Line>", "rows differ in length")]
    [InlineData("<CollectChip1 CollectChipCount1=\"0\" />", "no goal")]
    [InlineData("<Treasures><treasure type=\"2147483647\" /></Treasures>", "no treasure of type 2147483647")]
    [InlineData("<Line><Cell exists=\"true\" lcks=\"-2147483648\" /><Cell /></Line>", "-2147483648 ropes")]
    [InlineData("<CollectChip2 CollectChipColor2=\"1\" CollectChipCount2=\"2147483647\" />", "can't ask for 2147483647 of goal 1")]
    [InlineData("<Line", "can't be read")]
    public void A_level_that_a_pack_has_spoilt_is_played_as_the_game_has_it_or_costs_nothing(string part, string fault)
    {
        // Only the part put first differs between the cases. A Line of one cell, for example,
        // meets the Line of two cells further on, and the rows differ in length.
        var level = $"""
            <root><Level>{part}<ChipSet><chip number="0" /><chip number="1" /><chip number="2" /></ChipSet><CollectChip1 CollectChipCount1="9" /><Line><Cell exists="true" isG="true" /><Cell /></Line></Level></root>
            """;
        const string Folder = "Assets/Resources/leveldesign/MainLevels/";
        // Both levels get the same fault, and the common file Match3Levels.xml is cut off as well,
        // so each case also has to do without that.
        server.Offer("settings_levels", PackServer.Newer, PackServer.Of(
            (Folder + "st001.xml", level), (Folder + "st131.xml", level), ("Assets/Resources/leveldesign/Match3Levels.xml", "<root")));
        Enter();
        Start(1);
        // The width tells the source: the board in the pack is 2 cells wide, the built-in one 7.
        Assert.Equal((1, 7), (LevelLoadController.loadedLevelNum, LevelLoadController.currFieldData!.width));
        // Having loaded isn't enough: the level needs steps to spend and at least one possible
        // move.
        Assert.True(LevelLoadController.currLevelBalance?.steps > 0 && SessionAssistant.main.FindMoves().Count > 0);
        game.Game.QuitMatch3Level();
        game.Until(() => game.IsInTown, "the town doesn't come back");

        // Taken before the level is tried, because a level that can't be played must neither cost
        // a heart nor stay marked as started.
        var hearts = game.Progress.Hearts;
        Start(131);
        game.Until(() => game.IsInTown && SceneLoader.IsAtRest, "the town doesn't come back");
        Assert.Equal((hearts, false), (game.Progress.Hearts, game.Progress.Match3LevelStarted));
        // Two kinds of line may be logged: those about Match3Levels, which is unreadable in every
        // case, and those that name the fault of this case.
        Assert.All(game.Errors, line => Assert.Matches(line.Contains("Match3Levels") ? "can't be read" : fault, line));

        void Start(int number)
        {
            // Sets the number both in the progress and in the controller before the switch. The
            // level scene is waited for even when the level is unplayable, since the way back to
            // the town begins only from there.
            game.Progress.Match3Level = number;
            LevelLoadController.SetMatch3Type(Match3Type.Default);
            LevelLoadController.SetCurrentLevelNum(number);
            SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: true);
            game.Until(() => SceneLoader.IsInLevel && LevelLoadController.loadedLevelNum == number, "the level doesn't come");
            game.Play(5);
        }
    }

    [Fact]
    public void What_a_pack_has_spoilt_is_as_the_game_has_it()
    {
        // Turns closing tags into opening ones, so the XML no longer parses while the pack around
        // it stays whole. The download is therefore accepted, and the fault shows only when a file
        // is read.
        server.Offer("settings", PackServer.Newer, PackServer.Changed("settings", ".xml", "</", "<"));
        server.Offer("characters", PackServer.Newer, PackServer.Changed("characters", ".xml", "</", "<"));
        Enter();
        Assert.Equal("Sign in", Language.Get("StartScreen.SignIn", "Common"));
        Assert.NotEmpty(AssetBundlesLoader.GetQuestsDatabase(null, "QuestsDatabase")!.quests);
        Assert.NotNull(AssetBundlesLoader.GetBundleAsset<SceneObject>("characters", "farmer"));
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("changed")]
    [InlineData("refused")]
    public void A_bad_download_leaves_the_built_in_content_and_bothers_nobody(string fault)
    {
        var pack = DearLives;
        // Flips one bit in the middle, which leaves the length as it was. The cut pack is also
        // offered with its own shorter length in the list, so comparing sizes finds neither fault.
        if (fault == "changed") pack[pack.Length / 2] ^= 1;
        if (fault == "refused") server.PackStatus = 500;
        server.Offer("settings", PackServer.Newer, fault == "cut" ? pack[..^100] : pack);
        Enter();
        game.Play(5);
        // One download after five more seconds in the town: a bad pack isn't fetched over and over
        // in the same run.
        Assert.Equal((250, 1), (Price, server.Downloads));
        Assert.True(game.IsClosed("LostConnection"));
        // Nothing of the failed download may stay behind, or the next start could take it for a
        // pack.
        Assert.Empty(game.Disk.FilesIn("/player/bundles"));
    }

    [Fact]
    public void A_download_that_broke_on_the_disk_is_fetched_again()
    {
        server.Offer("settings", PackServer.Newer, DearLives);
        Enter();
        game.Close();
        // Single also makes sure that exactly one pack was stored. It is spoilt between two runs,
        // so the damage is first met by the next start.
        game.Disk.Write(Assert.Single(game.Disk.FilesIn("/player/bundles"), x => x.EndsWith(".bundle")), "garbage"u8);
        Enter();
        // The count covers both starts: one download before the damage and one to replace the
        // broken file.
        Assert.Equal((777, 2), (Price, server.Downloads));
        Assert.Contains("no whole bundle", Assert.Single(game.Errors));
    }

    [Theory]
    [InlineData("used.json")]
    [InlineData(".bundle")]
    public void Downloads_that_the_disk_does_not_give_keep_nobody_from_playing(string ending)
    {
        var disk = new FragileFiles();
        game.Disk = disk;
        server.Offer("settings", PackServer.Newer, DearLives);
        Enter();
        game.Close();
        foreach (var file in disk.FilesIn("/player/bundles"))
            if (file.Contains(ending)) disk.Closed.Add(file);
        Enter();
        Assert.Equal(777, Price);
    }

    [Theory]
    [InlineData("<html>Bad gateway</html>")]
    [InlineData("""{"data": {}}""")]
    [InlineData("""{"data": {"settings": 3, "audio": 0}}""")]
    public void A_list_without_sense_never_replaces_the_good_one(string list)
    {
        server.Offer("settings", PackServer.Newer, DearLives);
        Enter();
        var good = game.Disk.Read(StoredList);
        // The three answers fail in different ways: no JSON at all, a list without packs, and
        // packs given as plain numbers where an object with v and fs belongs.
        server.List = list;
        Enter();
        Assert.Equal(good, game.Disk.Read(StoredList));
        // The pack from the first start stays in use, and the senseless list causes no second
        // download.
        Assert.Equal((777, 1), (Price, server.Downloads));
        Assert.StartsWith("Exception reading bundles json", Assert.Single(game.Errors));
    }

    [Fact]
    public void A_broken_stored_list_gives_way_to_the_built_in_one()
    {
        server.Online = false;
        game.Start();
        // JSON that breaks off in the middle of a name, as if writing had been interrupted.
        game.Disk.Write(StoredList, "{\"data\": {\"sett"u8);
        Enter();
        Assert.Equal(250, Price);
        Assert.NotEmpty(game.Errors);
        // The list and the packs both have "bundles" in their paths, so this shows that neither
        // was asked for. The server notes requests even while it is offline.
        Assert.Empty(server.Asked.FindAll(path => path.Contains("bundles")));
    }

    [Fact]
    public void A_silent_server_holds_the_start_up_for_five_seconds()
    {
        server.IsSilent = true;
        game.Start();
        game.Press("StartScreen", "play");
        // Just short of the five seconds. Up to here the login is the only request apart from
        // analytics, so the later ones wait for its answer.
        game.Play(4.8f);
        Assert.Equal(["/v2/link.login"], server.Asked.FindAll(path => !path.Contains("analytics")));
        Assert.False(Scenes.IsLoaded(SceneLoader.Town));
        // Leaves until 6.3 seconds after the press. That is enough for one wait of five seconds,
        // but not for a second one.
        game.Until(() => game.IsInTown, "no town", seconds: 1.5f);
        Assert.DoesNotContain("/v2/versions", server.Asked);
    }

    [Theory]
    [InlineData("settings", true)]
    [InlineData("far_levels", false)]
    public void Only_a_pack_that_nothing_stands_in_for_is_waited_for_when_the_server_falls_silent(string pack, bool expected)
    {
        Enter();
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = 131;
        StorageController.Instance!.SaveAll(fromMatch3: true);
        // The pack is in the list but never arrives. Settings ship with the game and can stand in
        // for it, while far_levels exist nowhere else.
        server.Offer(pack, PackServer.Newer, PackServer.Of());
        server.WithholdsPacks = true;
        // The restart reads the progress saved above, and the names are set before play is
        // pressed. With them, level 131 needs the pack far_levels.
        game.Start();
        (ResourceManager.GetGeneralSettings().AbLevels, ResourceManager.GetGeneralSettings().AbBundleResourceNames) = ([131], ["far_levels"]);
        game.Press("StartScreen", "play");
        game.Play(4.8f);
        Assert.False(Scenes.IsLoaded(SceneLoader.Town));
        // Makes 10.8 seconds since the press. By then the start has given up on the settings but
        // must still hold for far_levels.
        game.Play(6);
        Assert.Equal(expected, game.IsInTown);
    }

    [Fact]
    public void A_needed_pack_that_is_refused_is_told_once_and_asked_for_again_after_the_answer()
    {
        // The name looks like a path that leads out of its folder. It must work as a name all the
        // same, and the check at the end shows that the file on disk is called by 32 hexadecimal
        // digits instead.
        server.Offer("../../extra", 1, PackServer.Of(("Assets/Extra/Note.txt", "hello")));
        Enter();
        server.PackStatus = 503;
        var task = new LoadInitialBundleTask("../../extra");
        // The task moves on only when Do is called, so the test runs it in every step.
        game.OnStep = task.Do;
        game.Play(8);
        // In eight seconds a refused pack isn't tried again by itself; the next try waits for the
        // player to answer the window.
        Assert.Equal(1, server.Downloads);

        server.PackStatus = 200;
        game.Press("LostConnection", "panel/button");
        game.Until(() => task.IsCompleted, "the pack doesn't come", seconds: 1);
        Assert.Equal("hello", AssetBundlesLoader.GetBundleAssetByName<TextAsset>("../../extra", "note")!.Text);
        Files.Has(StoredList);
        Assert.Matches("^/player/bundles/[0-9a-f]{32}.bundle$", game.Disk.FilesIn("/player/bundles").Single(x => x.EndsWith(".bundle")));
    }

    [Fact]
    public void Without_a_network_the_pauses_between_tries_grow()
    {
        // Offered while the server is online, so that the pack is in the list before the network
        // goes.
        server.Offer("extra", 1, PackServer.Of());
        Enter();
        server.Online = false;
        game.OnStep = new LoadInitialBundleTask("extra").Do;
        game.Play(10);
        // At 0, 1, 3 and 7 seconds.
        Assert.Equal(4, server.Downloads);
        Assert.True(game.IsClosed("LostConnection"));
    }

    [Fact]
    public void A_player_who_reaches_a_pack_of_levels_fetches_it_behind_a_window()
    {
        Enter();
        var general = ResourceManager.GetGeneralSettings();
        (general.AbLevels, general.AbBundleResourceNames) = ([1, 800], ["Orchard", "Harbour"]);
        // A limit belongs to the pack before it: level 800 is still in Orchard, and 801 is the
        // first in Harbour.
        Assert.Equal(["Orchard", "Orchard", "Harbour"], ((int[])[1, 800, 801]).Select(AssetBundlesLoader.GetBundleResourceNameByLevel));
        // Offered in lower case although the settings write Orchard, so the name has to be lowered
        // before it is looked up in the list.
        server.Offer("orchard", 1, PackServer.Of(("Assets/Orchard/Levels/st777.xml", "<far/>")));
        game.Game.CheckAbLevelLoader();
        game.Until(() => !game.IsClosed("BackGroundDownloadPopup"), "no window");
        // While the pack is on its way the window has no button to close it, and the game window
        // shows its own download button. Both window and button go when the pack has come.
        Assert.False(UIMainController.Instance.GetWindow<UIBackGroundDownloadPopup>("BackGroundDownloadPopup")!.BtnClose.Active);
        Assert.True(UIGameWindow.Current!.backGroundDownloadBtn.Active);
        game.Until(() => game.IsClosed("BackGroundDownloadPopup"), "the window stays");
        Assert.False(UIGameWindow.Current.backGroundDownloadBtn.Active);
        Assert.Equal("<far/>", AssetBundlesLoader.GetMatch3LevelData(777, "st777")!.Text);
    }

    [Fact]
    public void The_last_level_won_does_not_make_the_game_need_a_server()
    {
        server.Online = false;
        Enter();
        // Places the player exactly on the first limit, saved so that the next start finds it. A
        // start without a server must still reach the town from there.
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = ResourceManager.GetGeneralSettings().AbLevels[0];
        StorageController.Instance!.SaveAll(fromMatch3: true);
        Enter();
        // Shows that the saved record was taken up, not that of a new player at level 1.
        Assert.True(game.Progress.Match3Level > 1);
    }

    /// <summary>
    /// Starts the game, or starts it again, and goes on into the town. The actions that play on
    /// arrival are stopped so that they don't disturb the test, and one second lets things settle.
    /// </summary>
    void Enter()
    {
        game.EnterTown();
        ActionManager.Instance!.Stop();
        game.Play(1);
    }
}
