/*
 * Checks how a game's local save and the one on the server are reconciled when the same account is
 * played in several places. Most tests bring a device to a known level and number of coins, upload
 * that, let the other side save by hand through SaveElsewhere, and then cause the meeting by a
 * login or an upload. The outcome is read from both ends: Figures for the local save and
 * FiguresOnServer for the account. The devices' Line holds, cuts or replaces traffic to imitate a
 * bad network or a refusing server. When both saves are ahead in something, the resolver window
 * must ask, and Answer chooses and confirms.
 */
using System.Linq;
using Brisvale.LocalServer.Tests;
using Match3Engine;
using Xunit;
using static Brisvale.Game.Tests.TestDevice;

namespace Brisvale.Game.Tests;

/// <summary>Two data folders play one account.</summary>
public sealed class CloudSaveTests : IDisposable
{
    const string Window = UIConstants.POPUP_SAVES_RESOLVER;

    /// <summary>
    /// Both devices sign in as the same client, so whatever one uploads is what the other meets.
    /// </summary>
    readonly TestServer server = new();
    readonly TestClient ann;
    readonly TestDevice desk, laptop;

    public CloudSaveTests()
    {
        ann = server.NewClient().SignIn("Ann");
        (desk, laptop) = (new TestDevice(server, ann), new TestDevice(server, ann));
    }

    /// <summary>
    /// Start meets the server's save by a login after a restart, Mismatch by an upload from the
    /// game that is still running.
    /// </summary>
    public enum Occasion
    {
        Start,
        Mismatch,
    }

    public enum Outcome
    {
        Local,
        Server,
        Asks,
    }

    public void Dispose()
    {
        // The devices go before the server that they speak to.
        desk.Dispose();
        laptop.Dispose();
        server.Dispose();
    }

    /// <summary>The local save is at level 50 with 1000 coins.</summary>
    [Theory]
    [InlineData(Occasion.Start, Outcome.Local)]
    [InlineData(Occasion.Mismatch, Outcome.Server)]
    public void Of_two_saves_that_went_on_the_further_one_stays_and_the_player_is_asked_only_when_each_is_ahead(Occasion occasion, Outcome whenEqual) => Compare(occasion,
    [
        (50, 1000, whenEqual), (51, 1000, Outcome.Server), (50, 1001, Outcome.Server), (50, 900, Outcome.Local), (49, 1000, Outcome.Local),
        (51, 900, Outcome.Asks), (49, 1100, Outcome.Asks),
    ]);

    /// <summary>
    /// Takes a new device for each case, so that an open question or a replaced record can't leak
    /// into the next; the account is the same throughout.
    /// </summary>
    void Compare(Occasion occasion, (int Level, int Coins, Outcome Expected)[] cases)
    {
        foreach (var (level, coins, expected) in cases)
        {
            using var device = new TestDevice(server, ann);
            var mine = Meet(device, occasion, level, coins);
            // With no question open, the record tells who won: it is still the one that Meet
            // returned if the local save stayed, and another if the server's was taken.
            var outcome = !device.Game.IsClosed(Window) ? Outcome.Asks : Storage.GetLocalSaves() == mine ? Outcome.Local : Outcome.Server;
            // Level and coins stand on both sides only to name the failing case.
            Assert.Equal((level, coins, expected), (level, coins, outcome));
            // Only the winner is copied over. While the player is asked, both sides keep their
            // own: for (51, 900) the device stays at 50 and 1000.
            Assert.Equal(expected == Outcome.Server ? (level, coins) : (50, 1000), Figures);
            Assert.Equal(expected == Outcome.Local ? (50, 1000) : (level, coins), FiguresOnServer(ann));
            Assert.Empty(device.Game.Errors);
        }
    }

    [Theory]
    [InlineData("keep", 50, 1000)]
    [InlineData("take", 51, 900)]
    public void The_start_waits_for_a_confirmed_choice(string choice, int level, int coins)
    {
        // Level 40 is the common past. After it the server gets the higher level and the device
        // more coins, so neither save is simply further.
        desk.Start().Reach(40, 5).Upload();
        SaveElsewhere(51, 900);
        desk.Reach(50, 1000);
        var game = desk.Start().Game;
        game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        var window = game.Await<UISavesResolver>(Window);
        Assert.Equal("50 1,000 51 900",
            $"{window.currentLevelText.Text} {window.currentCoinsText.Text} {window.serverLevelText.Text} {window.serverCoinsText.Text}");

        // The other one first; Escape takes that back, and does nothing more.
        game.Press(Window, choice == "keep" ? "panel/take" : "panel/keep");
        for (var i = 0; i < 2; i++)
        {
            game.Play(3);
            game.Escape();
        }

        // The opposite choice was pressed but not confirmed, so neither the town nor the server
        // may have changed.
        Assert.False(game.IsInTown);
        Assert.Equal((51, 900), FiguresOnServer(ann));
        Answer(game, choice);
        game.Until(() => game.IsInTown, "the town doesn't come");
        Assert.Equal((level, coins), (game.Progress.Match3Level, game.Progress.Coins));
        // Either choice ends with both sides equal: keep sends 50 and 1000 up, take brings 51 and
        // 900 down.
        Assert.Equal((level, coins), FiguresOnServer(ann));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_level_waits_for_the_choice_and_costs_no_move_meanwhile()
    {
        var game = desk.EnterTown().Game;
        desk.LogIn();
        desk.Reach(40, 5).Upload();
        SaveElsewhere(51, 900);
        desk.Reach(50, 1000);
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        // A swap counts only once the level accepts moves, so being in the level isn't enough.
        game.Until(() =>
        {
            Bot.Listen();
            return SessionAssistant.IsPlaying && SessionAssistant.main.enableUserMoveRound;
        }, "the level doesn't begin");

        // Brings the two saves together while the level is already running.
        desk.Upload();
        game.Await<UISavesResolver>(Window);
        var moves = SessionAssistant.MovesCount;
        Swap();
        Assert.Equal(moves, SessionAssistant.MovesCount);

        Answer(game, "keep");
        // The same kind of swap now costs a move, which shows that it was the open window that
        // stopped the first one.
        Swap();
        Assert.Equal(moves - 1, SessionAssistant.MovesCount);

        // Drags the first move that the board offers, then plays half a second so that the count
        // can change.
        void Swap()
        {
            var move = SessionAssistant.main.FindMoves()[0];
            game.Drag(Pupil.Cell(move.fromX, move.fromY), Pupil.Cell(move.toX, move.toY), hold: 0.2f);
            game.Play(0.5f);
        }
    }

    [Fact]
    public void The_choice_comes_after_what_a_level_says_at_its_beginning()
    {
        desk.Game.TutorialMode = TutorialMode.On;
        var game = desk.EnterTown().Game;
        desk.LogIn();
        desk.Reach(5, 5).Upload();
        SaveElsewhere(13, 900);
        desk.Reach(12, 1000);
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        game.Until(() =>
        {
            // Checked at each poll, so the question may not even flash up before the lesson is
            // there.
            Assert.True(game.IsClosed(Window));
            Bot.Listen();
            HUDController.HideTaskPanel();
            return SceneLoader.IsInLevel && Tutorials.Expected is not null;
        }, "no lesson");

        game.FollowTutorial();
        game.Await<UISavesResolver>(Window);
        Assert.True(LevelTry.Current!.IsPaused);
    }

    [Fact]
    public void A_scene_begins_after_the_choice()
    {
        var game = desk.EnterTown().Game;
        desk.LogIn();
        desk.Reach(40, 5).Upload();
        SaveElsewhere(51, 900);
        desk.Reach(50, 1000).Upload();
        game.Await<UISavesResolver>(Window);
        // The scene is started while the question is open; three seconds without a dialogue show
        // that it waits, and the answer lets it go on.
        QuestSystem.Instance!.GetQuestByName("pool")!.Start();
        game.Play(3);
        Assert.True(game.IsClosed(UIConstants.WINDOW_CHARACTER_DIALOGUE));

        Answer(game, "keep");
        game.Await<UICharacterDialogueWindow>(UIConstants.WINDOW_CHARACTER_DIALOGUE);
    }

    [Theory]
    [InlineData("a b", "b a", "")]
    [InlineData("a", "a b", "server")]
    [InlineData("a b", "b", "here")]
    [InlineData("a", "b", "here server")]
    public void The_choice_names_the_town_with_a_purchase_that_the_other_lacks(string here, string there, string named)
    {
        desk.Start();
        var window = UIMainController.Instance.GetWindow<UISavesResolver>(Window)!;
        window.OpenWindow();
        // Shows made-up saves directly, without a server, so only their delivered purchases
        // differ.
        window.Show(new OnMismatchResolverBehaviour(), Buyer(here), Buyer(there));
        Assert.Equal(named, string.Join(' ', Named()));

        // The purchases are given by name with spaces between; "a b" against "b a" must count as
        // equal, so their order can't matter.
        static SaveUserData Buyer(string purchases) => new(init: true) { iapData = { deliveredTransactions = [.. purchases.Split(' ')] } };

        // Yields the device before the server, which is the order the expected text relies on.
        IEnumerable<string> Named()
        {
            if (window.currentPlayedText.Text.Contains("purchase")) yield return "here";
            if (window.serverPlayedText.Text.Contains("purchase")) yield return "server";
        }
    }

    [Fact]
    public void A_new_device_takes_the_save_without_asking_though_it_starts_with_more_coins()
    {
        desk.Start().Reach(12, 5).Upload();
        // The laptop has never uploaded, so its starting coins don't make it a rival to level 12
        // with 5 coins, and no question may stop the login.
        Assert.True(laptop.Start().LogIn());
        Assert.Equal((12, 5), Figures);
    }

    [Fact]
    public void A_login_that_comes_late_brings_the_save_without_asking_but_the_terms_are_for_each_device()
    {
        const string Terms = UIConstants.POPUP_ACCEPT_TERMS;
        laptop.Start();
        desk.Start().Reach(40, 5).Upload();
        // With the line held the login gets no answer, so the player is let in as a new one and
        // meets the terms before the save can come.
        laptop.Line.Holds = _ => true;
        var game = laptop.Start().Game;
        game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        game.Await<UIAcceptTermsPopup>(Terms, seconds: 60);
        laptop.Line.Release();
        game.Until(() => game.IsInTown && game.Progress.Match3Level == 40, "the save doesn't come");
        // The save from the desk replaces the town, but must not bring an acceptance of the terms
        // with it.
        game.Await<UIAcceptTermsPopup>(Terms);

        game.Kill();
        laptop.Start();
        // The game was killed with the terms still open, so they are due after the restart too.
        // Entering the town settles them, as the last checks show.
        Assert.True(UIAcceptTermsPopup.IsDue);
        laptop.EnterTown();
        Assert.Equal((40, 5), FiguresOnServer(ann));
        Assert.False(UIAcceptTermsPopup.IsDue);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("")]
    [InlineData("its reply was lost")]
    [InlineData("the clock was ahead")]
    public void Coins_spent_offline_stay_spent_when_nobody_else_has_saved(string lastUpload)
    {
        desk.Start().Reach(5, 500).Upload();
        // Kept because one case moves the clock a year ahead for a single upload; the later
        // spending happens at the right time again.
        var today = desk.Game.Utc;
        if (lastUpload == "its reply was lost") desk.Line.Holds = _ => true;
        if (lastUpload == "the clock was ahead") desk.Game.Utc = today.AddYears(1);
        desk.Reach(5, 400).Upload();
        desk.Game.Utc = today;
        // Killed without an upload, so the 100 coins are known only to this device while the
        // server still has 400.
        desk.Reach(5, 100).Game.Kill();
        desk.Line.Holds = null;
        Assert.True(desk.Start().LogIn());
        // More coins on the server don't win here, since its save is one that this device made
        // itself and then went on from.
        Assert.Equal(((5, 100), (5, 100)), (Figures, FiguresOnServer(ann)));
    }

    [Fact]
    public void An_upload_that_is_refused_because_a_reply_was_lost_takes_nothing_back()
    {
        desk.Start().Reach(5, 500).Upload();
        // The server stores the 400 coins, but the device never hears of it and goes on naming an
        // older save as its last.
        desk.Line.Lose("state.save");
        desk.Reach(5, 400).Upload();
        // Some servers refuse what doesn't name their last save.
        var isRefused = RefuseNextUpload();
        desk.Reach(5, 100).Upload();
        // Without this the test could pass although no refusal was ever met.
        Assert.True(isRefused());
        Assert.Equal(((5, 100), (5, 100)), (Figures, FiguresOnServer(ann)));
    }

    [Fact]
    public void A_new_player_keeps_the_coins_for_signing_in_when_an_upload_is_refused()
    {
        desk.Start();
        Storage.GetLocalSaves().progressData.GiveFBGift = true;
        desk.Reach(1, 300).LogIn();
        var isRefused = RefuseNextUpload();
        desk.Reach(1, 500).Upload();
        Assert.True(isRefused());
        Assert.Equal(((1, 500), (1, 500)), (Figures, FiguresOnServer(ann)));
    }

    [Theory]
    [InlineData("data.json")]
    [InlineData("data.json data.json.old")]
    public void A_backup_or_a_new_record_doesnt_replace_the_save_on_the_server(string damaged)
    {
        desk.Start().Reach(5, 500).Upload();
        // Goes to 9 in two steps, so that there is an earlier save than the uploaded one for a
        // backup to hold.
        desk.Reach(6, 500).Reach(9, 500).Upload();
        // Closed before the files are damaged, so that closing can't write good ones over the
        // garbage.
        desk.Game.Close();
        foreach (var file in damaged.Split(' ')) desk.Game.Disk.Write("/player/" + file, "garbage"u8);
        // Also when the game ends before it has asked the server.
        desk.Start().Game.Kill();
        desk.Start().LogIn();
        Assert.Equal(((9, 500), (9, 500)), (Figures, FiguresOnServer(ann)));
    }

    [Fact]
    public void While_the_server_cant_tell_its_save_nothing_is_replaced_and_the_tries_grow_rare()
    {
        desk.Start().Reach(3, 100);
        laptop.Start().Reach(40, 900).Upload();
        desk.Line.Cut("state.load");
        // Cleared before the restart, so the load that belongs to the login is among the three
        // counted below.
        desk.Line.Sent.Clear();
        Assert.True(desk.Start().LogIn());
        // Twenty uploads in twenty seconds may lead to only three questions about the server's
        // save, so the pauses between them must grow.
        for (var second = 0; second < 20; second++)
        {
            desk.Upload();
            desk.Game.Play(1);
        }

        Assert.Equal(3, desk.Line.Paths.Count(path => path == "state.load"));
        Assert.Equal(((3, 100), (40, 900)), (Figures, FiguresOnServer(ann)));

        // Takes back the cut; the play that follows lets the current pause run out, so that the
        // next upload may ask again.
        desk.Line.Instead = null;
        desk.Game.Play(20);
        // Without a session there is no state check; the next save tries again.
        desk.Upload();
        desk.Settle();
        Assert.Equal((40, 900), Figures);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_server_that_goes_on_refusing_uploads_is_asked_ever_more_rarely(bool isAhead)
    {
        desk.Start().Reach(5, 500);
        var game = desk.EnterTown().Game;
        desk.Settle();
        // One that is behind has gone on from an earlier state.
        TestDevice.SaveElsewhere(ann, isAhead ? 9 : 4, 500, progress =>
        {
            // Keeps each run but resets the rest of its entry, so the save no longer looks like a
            // continuation of the device's latest state.
            if (!isAhead) progress.history = progress.history.ConvertAll(x => new ProgressData.Run { run = x.run });
        });
        // Each upload is refused with a conflict, while other requests still reach the server.
        desk.Line.Instead = request => TestLine.PathOf(request) == "state.save" ? TestLine.Answer("""{"status":"error","code":100}""", 409) : null;
        desk.Line.Sent.Clear();
        var towns = 0;
        SceneLoader.OnSceneChanged += Count;
        SaveEverySecond(game, 60);
        // The event is static and would go on calling Count after this test.
        SceneLoader.OnSceneChanged -= Count;
        // A further save reloads the town once, not at each refusal; one that is behind must not
        // disturb the player at all.
        Assert.Equal(isAhead ? 1 : 0, towns);
        // Sixty saves are made, but at most ten may be sent.
        Assert.InRange(desk.Line.Paths.Count(path => path == "state.save"), 2, 10);

        desk.Line.Instead = null;
        SaveEverySecond(game, 60);
        Assert.Equal(((isAhead ? 9 : 5, 500), (isAhead ? 9 : 5, 500)), (Figures, FiguresOnServer(ann)));
        Assert.Empty(game.Errors);

        void Count(string previous, string current) => towns++;
    }

    [Theory]
    [InlineData("\"0\"")]
    [InlineData("0")]
    [InlineData("\"\"")]
    [InlineData("null")]
    public void An_account_without_a_save_gets_one_however_the_server_writes_that_there_is_none(string date)
    {
        var asked = false;
        // The assignment inside the condition makes this answer only the first load; null lets
        // later ones through to the server.
        desk.Line.Instead = request => TestLine.PathOf(request) == "state.load" && !asked && (asked = true)
            ? TestLine.Answer($$$"""{"status":"ok","data":{"state":null,"ts":"1780315200000","date":{{{date}}}}}""")
            : null;
        desk.Start().Reach(5, 500).Upload();
        Assert.Equal((5, 500), FiguresOnServer(ann));
    }

    [Fact]
    public void Of_the_saves_during_an_upload_only_the_newest_follows_and_never_an_older_one()
    {
        desk.Start().Reach(1, 1).Upload();
        desk.Line.Sent.Clear();
        desk.Line.Holds = _ => true;
        // 2 is sent and waits for its reply; 3 and 4 come meanwhile, and 4 takes the place of 3.
        for (var level = 2; level <= 4; level++) desk.Reach(level, 1).Upload();
        desk.Line.Release();
        desk.Settle();

        // 5 fails while 6 waits.
        desk.Line.Holds = _ => true;
        desk.Line.Cut("state.save");
        for (var level = 5; level <= 6; level++) desk.Reach(level, 1).Upload();
        desk.Line.Instead = null;
        desk.Line.Release();
        desk.Settle();
        desk.Reach(7, 1).Upload();

        var uploads = desk.Line.BodiesOf("state.save");
        // 3 was overtaken by 4. The failure of 5 doesn't send the waiting 6 after it; the next
        // upload carries 7, which is newer than both.
        Assert.Equal([2, 4, 5, 7], uploads.Select(body => body["state"]!["progressData"]!["Match3Level"]!.Int));
        // Each upload names the save it follows, so the reply to 2 must have been taken in before
        // 4 went out.
        Assert.True(uploads[1]["previous"]!.Long > uploads[0]["previous"]!.Long);
        Assert.Equal((7, 1), FiguresOnServer(ann));
    }

    [Fact]
    public void A_running_town_goes_on_with_the_further_save_of_another_device()
    {
        desk.Start().Reach(4, 100);
        var game = desk.EnterTown().Game;
        desk.Settle();
        SaveElsewhere(9, 700);
        desk.Upload();
        game.Until(() => game.IsInTown && game.Progress.Match3Level == 9, "the town keeps the old save");
        Assert.Equal(700, game.Progress.Coins);

        // What is earned in the last frame still reaches the server.
        game.Game.AddCoins(5, ignoreSave: true);
        game.Close();
        desk.Start();
        Assert.Equal(((9, 705), (9, 705)), (Figures, FiguresOnServer(ann)));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_window_of_a_level_goes_with_its_town()
    {
        laptop.Start().Reach(40, 900).Upload();
        // Has no account yet, so that signing in below brings level 40 into a town that is already
        // running.
        using var device = new TestDevice(server);
        var game = device.EnterTown().Game;
        UIGameWindow.Current!.OnStartMatch3ButtonClick();
        game.Until(() => UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_TASK_FOR_LEVEL), "the level's window doesn't open");
        device.SignIn(ann);
        Assert.Equal(40, game.Progress.Match3Level);
        game.SkipOpening();
        // The window was opened for the old town's level and must not outlive the change to level
        // 40.
        Assert.False(UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_TASK_FOR_LEVEL));
        game.Until(() => HasCleared(), "the town's buttons don't come");
    }

    static void Answer(HeadlessGame game, string choice)
    {
        // The first press only marks a choice; it takes effect with the second, in the
        // confirmation that has half a second to appear. The question must be open already.
        game.Press(Window, "panel/" + choice);
        game.Play(0.5f);
        game.Press(Window, "ask/panel/select");
        game.Until(() => game.IsClosed(Window), "the question stays");
    }

    /// <summary>Of what an arrival brings; the town's buttons are back then.</summary>
    static bool HasCleared()
    {
        // Meant to be polled: each call closes what is open at the moment, and tells whether the
        // town's own window shows.
        foreach (var window in UIMainController.Instance.GetActiveWindows())
            if (window is not UIGameWindow)
                window.CloseWindow();
        return UIGameWindow.Current!.IsWindowVisible();
    }

    [Fact]
    public void What_was_spent_offline_on_another_device_than_the_last_stays_spent()
    {
        laptop.Start().Reach(5, 500).Upload();
        // Logging in takes over the laptop's save, so the coins spent afterwards count as its
        // continuation although another device uploaded last.
        desk.Start().LogIn();
        desk.Reach(5, 100).Game.Kill();
        desk.Start().LogIn();
        Assert.Equal(((5, 100), (5, 100)), (Figures, FiguresOnServer(ann)));
    }

    [Fact]
    public void A_device_whose_account_was_removed_elsewhere_gets_a_new_one()
    {
        desk.Start().Reach(5, 500).Upload();
        ann.LogIn().Ask("data.remove", "null");
        desk.Start().LogIn();
        Assert.True(Client.GetAccount().IsSynchronized());
        // The old client's account is gone, so the server is asked with the token that the device
        // has just received.
        Assert.Equal((5, 500), FiguresOnServer(new TestClient(server) { Token = Client.GetAccount().Token }));
    }

    [Theory]
    [InlineData(false, ResolveStatus.ResolvingSaves)]
    [InlineData(true, ResolveStatus.ResolvingSavesOnInternetBecameAvailable)]
    public void In_the_town_and_when_the_network_is_back_an_equal_save_stays_the_local_one(bool isReconnected, ResolveStatus meanwhile)
    {
        desk.Start().Reach(5, 500).Upload();
        SaveElsewhere(5, 500);
        BaseResolverBehaviour behaviour = isReconnected ? new OnConnectResolverBehaviour() : new OnMapResolverBehaviour();
        var (resolver, results) = (new SavesConflictResolver(Client), new List<ResolveResult>());

        // Calls the resolver by hand, so its status can be read while the request is still under
        // way; Settle then lets the answer come.
        resolver.ResolveSaveConflict(behaviour, results.Add);
        Assert.Equal(meanwhile, resolver.CurrentResolveStatus);
        desk.Settle();

        // Exactly one result, so the callback may not come twice.
        Assert.Equal([ResolveResult.KeepLocalSaves], results);
        Assert.False(behaviour.IsAutoMergeRequired());
        Client.SocialLogin = null;
        // With the social login gone, the town's behaviour merges by itself, while the one for a
        // returning network still doesn't.
        Assert.Equal(!isReconnected, behaviour.IsAutoMergeRequired());
    }

    [Fact]
    public void The_state_is_checked_again_and_again_until_that_is_switched_off_and_a_notification_goes_with_the_session()
    {
        desk.Start().LogIn();
        Client.StartUpdater();
        // Checks each second, so 2.5 seconds hold two of them, after 1 and after 2.
        Client.EnableAutoChecker(1);
        desk.Line.Sent.Clear();
        desk.Game.Play(2.5f);
        Assert.Equal(2, desk.Line.Paths.Count(path => path == "state.check"));

        Client.DisableAutoChecker();
        Client.ScheduleFBNotification("lives", 0);
        desk.Game.Play(2.5f);

        // The count covers both stretches, so staying at two means that none came after the
        // checker was switched off.
        Assert.Equal(2, desk.Line.Paths.Count(path => path == "state.check"));
        Assert.Equal("""{"template":"lives"}""", Assert.Single(desk.Line.BodiesOf("notifications.enqueue")).ToString());
    }

    /// <summary>
    /// Saves as the game itself does, and leaves it to the game which of these saves are sent.
    /// </summary>
    static void SaveEverySecond(HeadlessGame game, int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            StorageController.Instance!.SaveAll(fromMatch3: false);
            game.Play(1);
        }
    }

    /// <summary>Brings the device's save of level 50 and 1000 coins up against such a one on the server; gives the device's record.</summary>
    SaveUserData Meet(TestDevice device, Occasion occasion, int level, int coins)
    {
        device.Start().Reach(40, 5).Upload();
        device.Reach(50, 1000);
        SaveElsewhere(level, coins);
        // A restart loads a new record, so the one to compare with is read after it, but before
        // the login or upload that may replace it.
        if (occasion != Occasion.Mismatch) device.Start();
        var mine = Storage.GetLocalSaves();
        if (occasion == Occasion.Mismatch) device.Upload();
        else device.LogIn();
        return mine;
    }

    /// <summary>The other device speaks by hand, since only one game can run.</summary>
    void SaveElsewhere(int level, int coins) => TestDevice.SaveElsewhere(ann, level, coins);

    /// <summary>Tells whether it has come.</summary>
    Func<bool> RefuseNextUpload()
    {
        // Shared by the line's rule and the returned function: the first upload sets it and is
        // refused, later ones pass. Instead holds one rule, so an earlier one is replaced.
        var refused = false;
        desk.Line.Instead = request => TestLine.PathOf(request) == "state.save" && !refused && (refused = true)
            ? TestLine.Answer("""{"status":"error","code":100}""", 409)
            : null;
        return () => refused;
    }
}
