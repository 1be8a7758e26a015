/*
 * Checks the path of analytics events from the Track methods through a queue to the game's server
 * and on to the analytics service, and also which milestones, coins and boosters the game reports.
 * The test object is the service, so LogEvent fills logged, lastValues and coinsReceived, while
 * Listener holds what the server answered. Tests of the queue call Start, which can be repeated on
 * the same disk to imitate a restart; others run a HeadlessGame. Sending takes frames, so a Step
 * usually stands between an event and its check.
 */
using System.Linq;
using System.Text;
using AppTracker;
using BackOfficeSDK;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class ReportTests : IAnalyticsSdk, IDisposable
{
    const string QueueFile = "/player/" + AnalyticsController.OfflineFile;

    /// <summary>
    /// The server and the disk outlive the app, so a second Start finds the files that the first
    /// one left.
    /// </summary>
    readonly Listener server = new();
    readonly QuietFiles disk = new();
    readonly List<string> logged = [];
    /// <summary>
    /// Holds the latest value for each key over all events, so a value may stem from an earlier
    /// event than the last.
    /// </summary>
    readonly Dictionary<string, object> lastValues = [];
    readonly List<(long Coins, object Level)> coinsReceived = [];
    App app = null!;

    public ReportTests() => IAnalyticsSdk.Current = this;

    static AnalyticsController Reports => AnalyticsController.Instance!;

    /// <summary>
    /// Counts uploads of events only; requests to other addresses of the server are left out.
    /// </summary>
    IEnumerable<string> Bodies => server.Heard.Where(x => x.Url.EndsWith("v2/analytics.upload")).Select(x => x.Body);

    /// <summary>
    /// Cuts off the name of the parameter, so "tutorial_step_id:a" gives "a". It suits only tests
    /// whose uploads are all tutorial steps.
    /// </summary>
    IEnumerable<string> StepsHeard => Bodies.Select(x => JsonTree.Parse(x)!["stringmap"]!.Text["tutorial_step_id:".Length..]);

    [Fact]
    public void The_server_gets_the_body_to_the_letter_and_then_the_service_hears_of_it()
    {
        Start();
        Reports.TrackIAPFail(new TrackBuyIAPFailData
        {
            purchaseName = "coins_1",
            price = 0.5f,
            levelId = 12,
            sourceTypeId = "default",
            curCurrencyBalance = { [(int)SoftCurrencyType.Coins] = 500 },
            curBoosterBalance = { [BoosterType.Hammer] = 3 },
            RefBooster = -1,
            BtnGolds = true,
        });
        // The service hears nothing yet, because the event has to reach the server first.
        Assert.DoesNotContain("BuyIAP_Fail", logged);
        Step();

        // The maps travel as texts of name:value pairs. The 500 coins appear as pre_curr2, the 3
        // hammers as pre_boost4, and true as 1; members that weren't set are sent as empty or 0.
        Assert.Equal(
            """{"eventname":"BuyIAP_Fail","stringmap":"purchase_name:coins_1,source_type_id:default,source_id:,reason:","longmap":"level_id:12,"""
            + """pre_curr2:500,pre_boost4:3,friends:0,RefBooster:-1,BtnGolds:1,BtnGoToShop:0,UIShopOpenTime:0,ShopMoreBtn:0","doublemap":"price:0.5"}""",
            Assert.Single(Bodies));
        Assert.Contains("BuyIAP_Fail", logged);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Events_wait_over_a_restart_and_then_arrive_in_order_once(bool hasNetwork)
    {
        // Kept to be put back later. An answer of null makes the server refuse, so the two cases
        // are a network with a dead server and no network at all.
        var answer = server.Answer;
        (server.Online, server.Answer) = (hasNetwork, _ => null);
        Start();
        foreach (var step in new[] { "a", "b", "c" }) Reports.TutorialStep(step);
        Step();
        // The three events are still undelivered here and must be on the disk for the next start.
        app.Quit();

        (server.Online, server.Answer) = (true, answer);
        Start();
        Assert.Equal(["a", "b", "c"], StepsHeard);

        // Killed, not closed.
        app.Dispose();
        // The app before this one had no Quit, so the delivered events must already have left the
        // saved queue. Otherwise they would arrive a second time.
        Start();
        Assert.Equal(["a", "b", "c"], StepsHeard);
    }

    [Fact]
    public void An_event_that_the_server_refuses_holds_up_no_other()
    {
        server.Online = false;
        Start();
        Reports.TutorialStep("refused");
        Reports.TutorialStep("good");
        server.Online = true;
        // The server hears the first event but its reply makes no sense, so that event counts as
        // undelivered and has to stay in the queue.
        server.Answer = x => Encoding.UTF8.GetString(x.Body!).Contains("refused") ? "rubbish" : """{"status":"ok"}""";

        // One long step of ten minutes passes the wait before the next attempt; the Step after it
        // gives the sending its frames.
        app.Step(600);
        Step();

        Assert.Equal(["refused", "good"], StepsHeard);
        Assert.Equal("refused", Assert.Single(Reports.Waiting).InfoParas.GetString("tutorial_step_id"));
    }

    [Fact]
    public void A_new_account_is_also_reported_when_there_was_no_network()
    {
        server.Online = false;
        Start();
        Reports.TrackAccountCreated();
        // Without a network the event only waits, and the service must not hear of it before the
        // server does.
        Assert.DoesNotContain("AccoutEntered", logged);

        server.Online = true;
        app.Step(600);
        Step();
        Assert.Contains("AccoutEntered", logged);
        Assert.Empty(Reports.Waiting);
    }

    [Fact]
    public void Only_the_newest_thousand_wait()
    {
        server.Online = false;
        Start();
        // One more than the limit, so the oldest, step 1, is dropped and step 2 becomes the first.
        for (var i = 1; i <= 1001; i++) Reports.TutorialStep($"{i}");

        Assert.Equal(1000, Reports.Waiting.Count);
        Assert.Equal("2", Reports.Waiting[0].InfoParas.GetString("tutorial_step_id"));
    }

    [Fact]
    public void Without_an_address_nothing_is_sent_and_nothing_waits()
    {
        // With an empty address the service still gets its event, but no request goes out, and
        // even quitting leaves no queue file.
        Start(address: "");
        Reports.TutorialStep("a");
        Step();
        app.Quit();

        Assert.Empty(server.Heard);
        Assert.False(disk.Has(QueueFile));
        Assert.Contains("tutor_seq", logged);
    }

    [Fact]
    public void A_broken_queue_file_is_put_aside()
    {
        // The text breaks off inside an object. Starting must go on with an empty queue and keep
        // the broken text under another name.
        disk.Write(QueueFile, "{\"data\":[{"u8);
        Start();

        Assert.Empty(Reports.Waiting);
        Assert.True(disk.Has(QueueFile + ".bad"));
    }

    [Fact]
    public void Parameters_come_back_from_their_texts_up_to_the_first_broken_one()
    {
        using var app = App.Headless();
        var written = new CustomParams();
        written.PutDouble("p", 0.25);
        written.PutString("s", "a;b");
        written.PutInt("n", 12);
        // Fills the three texts from the parameters; those texts are what the JSON holds.
        written.Serialize();
        var read = Json.Read<CustomParams>(Json.Write(written));
        // The entry "broken" has no separator, so reading stops there and returns false. What came
        // before it stays, and "late" is not read, which leaves a size of 3.
        read.strMapLong += "broken@@late;1@@";

        Assert.Equal("""{"strMapDuble":"p;0.25@@","strMapString":"s@;a;b@@","strMapLong":"n;12@@"}""", Json.Write(written));
        Assert.False(read.DeSerialize());
        Assert.Equal((0.25, "a;b", 12, 3), (read.GetDouble("p"), read.GetString("s"), read.GetInt("n"), read.Size));
    }

    [Fact]
    public void A_milestone_is_reported_once_in_a_players_life()
    {
        using var player = new TestPlayer();
        for (var start = 1; start <= 12; start++)
        {
            // Looks at one start at a time, so the name can be in the list only if this start
            // reported it.
            logged.Clear();
            AppTrackerController.CreateInstance(dontDestroyOnLoad: true).TrackSessionEvents();
            // The second start on the first day, and the tenth.
            Assert.Equal(start is 2 or 10, logged.Contains("TrackSessionEvents"));
            // The saved player stays while the controller is made anew, so the number of starts
            // must come from what was saved.
            player.Restart(seconds: 60);
        }
    }

    [Fact]
    public void The_steps_of_a_new_player_are_reported_up_to_the_first_level_and_never_again()
    {
        using var game = new HeadlessGame();
        game.EnterTown();
        PlayAndLeave(game);
        Assert.Equal(["VarnGamesLogo", "PlayBtnClick", "Level1Splash"], logged.Where(IsStep));

        // Also removes "level_setup", which StartLevel waits for; left in the list, it would end
        // that wait at once.
        logged.Clear();
        game.Close();
        game.EnterTown();
        PlayAndLeave(game);
        Assert.DoesNotContain(logged, IsStep);

        static bool IsStep(string name) => name is "VarnGamesLogo" or "PlayBtnClick" or "Level1Splash";
    }

    [Fact]
    public void Every_coin_of_a_win_is_reported_also_those_of_its_last_phase()
    {
        using var game = new HeadlessGame();
        game.EnterTown();
        StartLevel(game);
        var coins = game.Game.GetCoins();
        LevelTry.Current!.End(LevelOutcome.Won);
        // Raises the coins after the level has ended. These seven must be reported as well, or the
        // sum falls short of what the player received.
        LevelTry.Current.RaiseCoins(LevelTry.Current.Coins + 7);

        Assert.Equal(game.Game.GetCoins() - coins, coinsReceived.Sum(x => x.Coins));
        // The level may be boxed as different number types, so it is converted before comparing.
        Assert.Equal([1], coinsReceived.Select(x => Convert.ToInt32(x.Level)).Distinct());
    }

    [Fact]
    public void A_booster_bought_before_another_save_was_taken_over_does_not_count_for_its_level()
    {
        using var game = new HeadlessGame();
        game.EnterTown();
        // Notes a purchase for a level that hasn't begun. The reset that follows must discard it,
        // so the next level reports no coins spent.
        Match3AnalyiticsController.Current!.OnBuyBooster(BoosterType.Hammer);
        game.Game.SoftReset();
        SceneLoader.Instance!.LoadGarden();
        game.Until(() => game.IsInTown, "no town");
        PlayAndLeave(game);

        Assert.Equal(0L, lastValues["coins_spent"]);
    }

    [Fact]
    public void Parameters_keep_their_kinds_through_a_file()
    {
        var written = new CustomParams();
        written.PutBool("won", true);
        written.PutDouble("share", 0.5);
        written.PutString("name", "a;b");
        written.Serialize();
        // Only the three texts are carried over, so the bool has to come back from one of them
        // too.
        var read = new CustomParams { strMapLong = written.strMapLong, strMapDuble = written.strMapDuble, strMapString = written.strMapString };

        Assert.True(read.DeSerialize() && read.GetBool("won") && read.ContainsBool("won") && read.ContainsDouble("share") && read.ContainsString("name"));
        // A name belongs to the kind it was put in with: "share" is no int and "won" no string.
        // Asking for a bool under the name of a string gives false instead of an exception.
        Assert.False(read.ContainsInt("share") || read.ContainsString("won") || read.GetBool("name"));
        Assert.Equal("name=a;b\n", CustomParams.MapToString(read.StringMap()));
    }

    [Fact]
    public void A_download_a_try_and_a_new_account_are_reported()
    {
        Start();
        // The duration is already set when the start is reported, yet only the report of the end
        // may contain it.
        var download = new TrackBundlesData { startTime = 5, duration = 7 };
        Reports.TrackAccountCreated();
        Reports.TrackStartBundlesLoading(download);
        Reports.TrackEndBundlesLoading(download);
        // An unusual level number, so that the upload can be found by searching for its digits.
        Reports.TrackLevelAttempts(new TrackLevelData { levelId = 4321 });
        Step();
        Assert.Contains("AccoutEntered", logged);
        Assert.DoesNotContain("duration", Assert.Single(Bodies, x => x.Contains("StartBundlesLoading")));
        Assert.Contains("duration:7", Assert.Single(Bodies, x => x.Contains("EndBundlesLoading")));
        Assert.Single(Bodies, x => x.Contains("4321"));
    }

    [Fact]
    public void A_new_booster_is_reported_and_the_others_keep_their_names()
    {
        using var game = new HeadlessGame();
        game.EnterTown();
        var old = Booster.All[0];
        // The level report and the session report spell the booster names differently, and both
        // spellings are fixed here. The first booster was used twice and is given as 1, whereas
        // the hammer is given with its count of 3; the session report gives the 2 that are owned.
        Assert.Equal("booster_twoBombs 1, booster_lighting 0, booster_dynamiteAndLightning 0, booster_Hammer 3", OfLevel(old.Type));
        Assert.Equal("booster_two_bombs 2, booster_lightning 0, booster_dynamite_and_lightning 0, booster_hammer 0", OfSession(old.Type));
        try
        {
            Booster.All[0] = new Booster(BoosterType.Warhead) { Lays = old.Lays, ReportId = 5, Product = (17, "new") };
            Assert.StartsWith("booster_Warhead 1, booster_lighting 0", OfLevel(BoosterType.Warhead));
            Assert.StartsWith("booster_Warhead 2, booster_lightning 0", OfSession(BoosterType.Warhead));
        }
        finally
        {
            // Booster.All is shared by the whole process, so the old entry must return even when a
            // check fails.
            Booster.All[0] = old;
        }

        string OfLevel(BoosterType used)
        {
            // Without this, names from the call before would still be in the joined text.
            lastValues.Clear();
            Reports.TrackLevelAttempts(new TrackLevelData { boosterUsed = { [used] = 2, [BoosterType.Hammer] = 3 } });
            return string.Join(", ", lastValues.Where(static x => x.Key.StartsWith("booster_")).Select(static x => $"{x.Key} {x.Value}"));
        }

        string OfSession(BoosterType owned)
        {
            game.Progress.Boosters[(int)owned] = 2;
            var told = new GameServerOfflineEvent(GameServerOfflineEventType.Login, isOnlineEvent: false, customTime: 0, pRest: null).ToJson();
            return string.Join(", ", told.Members.Where(static x => x.Name.StartsWith("booster_")).Select(static x => $"{x.Name} {x.Value.Int}"));
        }
    }

    /// <summary>
    /// The milestone needs 2 videos by day 1. Two after half a day reach it, one is too few, and
    /// two after three days come too late.
    /// </summary>
    [Theory]
    [InlineData(2, 0.5, true)]
    [InlineData(1, 0.5, false)]
    [InlineData(2, 3, false)]
    public void A_milestone_of_videos_may_count_only_on_the_first_day(int watched, double days, bool isReached)
    {
        using var game = new HeadlessGame();
        game.EnterTown();
        AppTrackerController.Stats.adsWatched = watched;
        game.Utc = game.Utc.AddDays(days);
        game.Step();
        Assert.Equal(isReached, new TrackerAdsOnRegDayEvent { ads = 2, regDay = 1 }.IsReady());
    }

    [Fact]
    public void Levels_of_each_series_are_told_apart_by_their_ids()
    {
        Match3Type[] series = [Match3Type.Default, Match3Type.Additional, Match3Type.Training, Match3Type.Business];
        Assert.Distinct(series.Select(AnalyticsConstants.GetLevelTypeId));
        Assert.Distinct(series.Select(AnalyticsConstants.GetMovementSourceId));
        // Event levels share the id of the default series on purpose of this check, so Event is
        // missing from the distinct ones above.
        Assert.Equal(AnalyticsConstants.GetLevelTypeId(Match3Type.Default), AnalyticsConstants.GetLevelTypeId(Match3Type.Event));
        // A known business gets its product name, and one without an entry comes back unchanged.
        Assert.Equal([AnalyticsConstants.Plover_PRODUCT_FOODCART, "kiosk"], Array.ConvertAll(["HotDogBus", "kiosk"], AnalyticsConstants.GetBusinessName));
    }

    void IAnalyticsSdk.LogEvent(string name, params ReadOnlySpan<(string Key, object Value)> parameters)
    {
        logged.Add(name);
        // The values must be stored before the next line reads them. The cast there unboxes, so it
        // demands that the coins were logged as a long.
        foreach (var (key, value) in parameters) lastValues[key] = value;
        if (name == "coins_received") coinsReceived.Add(((long)lastValues["coins_received"], lastValues["level_id"]));
    }

    void IAnalyticsSdk.SetUserId(string userId) { }

    void IAnalyticsSdk.LogSocialEvent(string name, string key, int value) { }

    void IAnalyticsSdk.StartAttribution(string developerKey, string appId) { }

    public void Dispose()
    {
        IAnalyticsSdk.Current = null;
        // Tests that run a HeadlessGame or a TestPlayer never call Start, so there may be no app.
        app?.Dispose();
    }

    void PlayAndLeave(HeadlessGame game)
    {
        StartLevel(game);
        // The level is left, not won.
        LevelTry.Current!.End(LevelOutcome.Left);
    }

    /// <summary>
    /// Skips whatever scenes are playing before it presses the button, then confirms the task
    /// window. It returns when "level_setup" has been logged, so a test that starts a second level
    /// must clear the list in between.
    /// </summary>
    void StartLevel(HeadlessGame game)
    {
        while (ActionManager.IsPlaying) ActionManager.Instance!.NextStage();
        UIGameWindow.Current!.OnStartMatch3ButtonClick();
        game.Await<UIMatch3TaskWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL).StartLevel();
        game.Until(() => logged.Contains("level_setup"), "no level is reported");
    }

    void Start(string address = Listener.Address)
    {
        app = new App(new Platform { Files = disk, Http = server });
        // The addresses are replaced after the app exists and before the analytics object is made,
        // so that it starts with the test's server.
        Array.Fill(ResourceManager.GetGeneralSettings().serverBaseUrls, address);
        Templates.Make("Analytics");
        // Lets events that were waiting on the disk go out before the test continues.
        Step();
    }

    void Step()
    {
        // Twenty frames, a third of a second, in which several waiting events can be sent.
        for (var i = 0; i < 20; i++) app.Step(1 / 60f);
    }
}
