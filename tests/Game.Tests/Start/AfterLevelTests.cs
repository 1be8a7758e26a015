/*
 * Plays a headless town and checks which windows, notes and gifts turn up after a win, a restart
 * or days away, in what order and how often. The constructor enters the town, and the tests then
 * set progress, settings or the clock by hand. Win completes a level without playing any frames,
 * so its windows open only while the game is stepped afterwards, mostly in CloseWhatComes, which
 * closes them one by one and returns their names in order. A test that wants a clean list
 * therefore empties the screen before its own win. Kill or Close followed by Enter shows what the
 * saved game still remembers.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What the town shows after a win, and after an absence.</summary>
public sealed class AfterLevelTests : GameStage
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so each one begins in a town whose first
    /// windows are already closed.
    /// </summary>
    public AfterLevelTests() => Enter();

    /// <summary>
    /// Tests write opening levels here before a win, to decide which features that win brings and
    /// which stay out of the list.
    /// </summary>
    static GeneralSettings General => ResourceManager.GetGeneralSettings();

    /// <summary>
    /// One win at level 10 sets off four windows. The strongbox opens at 11, the level reached by
    /// that win, while 99 keeps the wheel out of the list.
    /// </summary>
    [Fact]
    public void What_one_win_brings_comes_one_after_the_other()
    {
        (General.WinningStreakOpenLevel, General.StrongBoxOpenLevel, General.TurnplateOpenLevel) = (1, 11, 99);
        // The streak's announcement is brought up and closed first, or it would mix with the
        // windows of the win.
        ResourceManager.GetWinningStreakAwardSettings().TryAnnounce();
        CloseWhatComes();
        // A chip for level 10 gives this win a part to award; without it the list would not begin
        // with ShowGetAwardPopup.
        ResourceManager.GetDebrisDataBase()!.listDebrisChip.Add(new() { id = 101, level = 10 });

        Win(10);
        // Completing the level alone doesn't open the area. It opens while the windows are being
        // shown and closed.
        Assert.False(AreaController.Instance!.IsOpen(AreaType.Area1));
        Assert.Equal(["ShowGetAwardPopup", "AreaUnlockPopup", "ShowWinningStreakAwardPopup", "StrongboxPopup"], CloseWhatComes());
        Assert.True(AreaController.Instance.IsOpen(AreaType.Area1));
        Assert.False(game.Game.IsShowingWin);
    }

    /// <summary>
    /// The award window is on screen when the game is saved and killed, so the gift is still owed.
    /// The first restart has to show it once and the second not at all.
    /// </summary>
    [Fact]
    public void A_part_whose_gift_was_cut_off_by_the_end_of_the_game_is_shown_at_the_next_start_and_once()
    {
        Win(13);
        game.Await<UIShowGetAwardPopup>(UIShowGetAwardPopup.WindowName);
        StorageController.Instance!.SaveAll(fromMatch3: true);
        foreach (var times in (int[])[1, 0])
        {
            game.Kill();
            // The windows stay open here, because Enter would otherwise close the award itself and
            // the count below would miss it.
            Enter(closing: false);
            Assert.Equal(times, CloseWhatComes().Count(static x => x == UIShowGetAwardPopup.WindowName));
        }
    }

    /// <summary>
    /// Begin starts the streak without the announcement that TryAnnounce makes, so it is still news
    /// when the win comes. The win must both announce it and count, taking the row from 5 to 6.
    /// </summary>
    [Fact]
    public void A_winning_streak_that_no_morning_has_announced_is_announced_after_a_win_and_goes_on()
    {
        General.WinningStreakOpenLevel = 1;
        ResourceManager.GetWinningStreakAwardSettings().Begin();
        game.Progress.WinningStreak = 5;
        Win(11);
        Assert.Equal(["ShowWinningStreakActPopup"], CloseWhatComes());
        Assert.Equal((6, false), (game.Progress.WinningStreak, game.Progress.StreakIsNews));
    }

    /// <summary>
    /// After the unlock window closes, the area opens and its opening plays to the end. The screen
    /// must still be free then, and only afterwards may the next window of the same win appear.
    /// </summary>
    [Fact]
    public void The_clouds_part_before_the_next_window_covers_the_new_area()
    {
        General.WinningStreakOpenLevel = 1;
        ResourceManager.GetWinningStreakAwardSettings().TryAnnounce();
        CloseWhatComes();
        Win(10);
        game.Await<UIAreaUnlockPopup>("AreaUnlockPopup").CloseWindow();
        game.Until(() => AreaController.Instance!.IsOpen(AreaType.Area1), "no area");
        game.Play(Valley.OpeningSeconds);
        Assert.True(UIMainController.Instance.IsScreenFree());
        Assert.NotEmpty(CloseWhatComes());
    }

    /// <summary>
    /// Two windows are open when the button of the first sends the player to a level. The level's
    /// task window has to wait for the second, and Escape, which closes that one, lets it through.
    /// </summary>
    [Fact]
    public void A_popup_that_waits_on_the_way_to_a_level_comes_before_the_level()
    {
        CalmTown.Open("BoxIntroPopup");
        CalmTown.Open("BoxFreeBoxPopup");
        game.Press("BoxIntroPopup", "panel/button");
        game.Play(2);
        Assert.True(game.IsClosed(UIConstants.WINDOW_TASK_FOR_LEVEL));

        game.Escape();
        game.Await<UIMatch3TaskWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);
    }

    /// <summary>
    /// Both wins happen before any frame is played. The area won at level 10 must still be shown
    /// and opened, though level 11 was completed in between.
    /// </summary>
    [Fact]
    public void A_second_win_before_the_first_was_shown_swallows_nothing()
    {
        Win(10);
        Win(11);
        Assert.Single(CloseWhatComes(), "AreaUnlockPopup");
        Assert.True(AreaController.Instance!.IsOpen(AreaType.Area1));
    }

    /// <summary>
    /// Two wins follow each other before anything is shown, so the row grows by two: 0 to 2 and 2
    /// to 4 bring new help and one window, while 3 to 5 brings none.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 0)]
    public void The_row_of_wins_that_was_outrun_is_shown_after_the_next_win_if_its_help_has_grown(int row, int windows)
    {
        General.WinningStreakOpenLevel = 1;
        ResourceManager.GetWinningStreakAwardSettings().TryAnnounce();
        CloseWhatComes();
        // Marks the starting row as already told, so that only help gained by the two wins can
        // open the window.
        game.Progress.WinningStreak = game.Progress.StreakStepTold = row;
        Win(11);
        Win(12);
        Assert.Equal(windows, CloseWhatComes().Count(static x => x == UIShowWinningStreakAwardPopup.WindowName));
    }

    /// <summary>
    /// Wins in an event add to the row without a window, and the next ordinary win tells what they
    /// brought. After 6 + 1 wins that happens; 6 + 1 more in the same row tell nothing new. Once
    /// the row is stopped, a new one of 2 + 1 wins is told again.
    /// </summary>
    [Fact]
    public void All_help_that_a_row_of_wins_has_brought_is_told_and_once_in_each_row()
    {
        General.WinningStreakOpenLevel = 1;
        ResourceManager.GetWinningStreakAwardSettings().TryAnnounce();
        CloseWhatComes();
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = 11;
        foreach (var isTold in (bool[])[true, false])
        {
            WinElsewhere(6);
            Win(game.Progress.Match3Level);
            Assert.Equal(isTold, Tells());
        }

        game.Game.TryStopWinningSteak();
        WinElsewhere(2);
        Win(game.Progress.Match3Level);
        Assert.True(Tells());

        bool Tells() => CloseWhatComes().Contains(UIShowWinningStreakAwardPopup.WindowName);

        void WinElsewhere(int levels)
        {
            LevelLoadController.SetMatch3Type(Match3Type.Event);
            LevelLoadController.SetKey("autumn");
            for (var i = 0; i < levels; i++) game.Game.CompleteMatch3Level([]);
            // Calling Tells also plays the town on until it has been quiet for seven seconds, so
            // this proves that no streak window was merely late.
            Assert.False(Tells());
            // The ordinary type has to be back before the caller's Win, or that win would count as
            // one more of the event.
            LevelLoadController.SetMatch3Type(Match3Type.Default);
            LevelLoadController.SetKey("");
        }
    }

    /// <summary>
    /// A click 0.8 seconds after opening must leave the window up, and one about 0.3 seconds later
    /// must close it. A change to the window's guard time has to stay between the two.
    /// </summary>
    [Fact]
    public void A_click_that_was_meant_for_the_town_doesnt_take_the_row_of_wins_away()
    {
        General.WinningStreakOpenLevel = 1;
        var popup = UIMainController.Instance.GetWindowSearchBundle<UIShowWinningStreakAwardPopup>(UIShowWinningStreakAwardPopup.WindowName)!;
        popup.OpenWindow();
        game.Play(0.8f);
        game.Click(Device.ScreenSize / 2);
        game.Play(0.1f);
        Assert.True(popup.IsWindowVisible());
        game.Play(0.2f);
        game.Click(Device.ScreenSize / 2);
        game.Play(0.1f);
        Assert.False(popup.IsWindowVisible());
    }

    [Fact]
    public void The_wheel_opens_by_itself_only_when_it_is_new()
    {
        Win(General.TurnplateOpenLevel);
        Assert.Contains("Turnplate", CloseWhatComes());
        // Steps back to the level just won and completes it again. The player's highest level is
        // left alone, so this is a repeat and the wheel is no longer new.
        game.Progress.Match3Level--;
        game.Game.CompleteMatch3Level([]);
        Assert.DoesNotContain("Turnplate", CloseWhatComes());
    }

    /// <summary>
    /// Closing the gift's window doesn't count as taking it, so it returns after a won level and
    /// after one that was left. Only the press on its button ends that.
    /// </summary>
    [Fact]
    public void A_daily_gift_that_was_closed_comes_again_after_each_level_until_it_is_taken()
    {
        game.Utc = game.Utc.AddDays(1);
        Assert.Contains(UIConstants.POPUP_DAILY_BONUS, CloseWhatComes());
        ComeFromLevel(LevelOutcome.Won);
        Assert.Contains(UIConstants.POPUP_DAILY_BONUS, CloseWhatComes());
        ComeFromLevel(LevelOutcome.Left);
        Assert.Contains(UIConstants.POPUP_DAILY_BONUS, CloseWhatComes());
        DailyBonusController.Instance!.ShowPopup();
        game.Press(UIConstants.POPUP_DAILY_BONUS, "panel/button");
        ComeFromLevel(LevelOutcome.Won);
        Assert.DoesNotContain(UIConstants.POPUP_DAILY_BONUS, CloseWhatComes());
    }

    /// <summary>
    /// The level is won but the player is still in it, so four seconds pass without the unlock
    /// window. The win must already be on record by then, because the area has to open after the
    /// kill.
    /// </summary>
    [Fact]
    public void Nothing_opens_over_a_level_and_a_kill_before_the_popup_loses_no_area()
    {
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = 10;
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        game.Until(() => SceneLoader.IsAtRest, "no level");
        LevelTry.Current!.End(LevelOutcome.Won);
        game.Play(4);
        Assert.True(game.IsClosed("AreaUnlockPopup"));

        game.Kill();
        Enter();
        Assert.True(AreaController.Instance!.IsOpen(AreaType.Area1));
    }

    /// <summary>
    /// A lost streak and a lost life are told together or alone. Endless lives drop the life from
    /// the text, and with no streak either there is nothing to tell; after five hours away the lost
    /// life isn't mentioned.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, "The level you left has cost a life.")]
    [InlineData(3, false, 0, "The level you left has cost a life, and your winning streak.")]
    [InlineData(3, true, 0, "The level you left has ended your winning streak.")]
    [InlineData(0, true, 0, null)]
    [InlineData(0, false, 5, null)]
    public void The_price_of_a_level_that_ended_with_the_game_is_told_once(int streak, bool isEndless, int hoursAway, string? news)
    {
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = 30;
        ResourceManager.GetWinningStreakAwardSettings().Begin();
        game.Progress.WinningStreak = streak;
        game.Progress.Hearts = 3;
        if (isEndless) game.Game.UseInfinityLives(600);
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        game.Until(() => SceneLoader.IsAtRest, "no level");
        SessionAssistant.logic!.ProcessFirstMove();
        game.Kill();
        game.Utc = game.Utc.AddHours(hoursAway);
        // Killed again before anything could be told.
        Enter();
        StorageController.Instance!.SaveAll(fromMatch3: true);
        Files.Has(Files.Persistent);
        game.Kill();
        // The first start must tell the news although an earlier one was killed before it could;
        // the second start must stay silent.
        foreach (var expected in new[] { news, null })
        {
            Enter();
            string? told = null;
            for (var i = 0; i < 300; i++)
            {
                game.Step();
                // Looks after every frame and keeps the first text found, as a note may be gone
                // again by the end of the 300 frames.
                told ??= UIGameWindow.Current!.Host.Find<PassingNote>()?.Text;
            }

            Assert.Equal(expected, told);
            game.Close();
        }
    }

    /// <summary>
    /// Some settings name the level whose win brings the feature, so it appears one level later and
    /// gets 1 added. A wheel at 12 and a strongbox at 13 would both arrive at level 13 and fail
    /// here.
    /// </summary>
    [Fact]
    public void No_level_brings_two_new_features()
    {
        // Each as the level that the player has reached when it appears.
        List<int> levels =
        [
            General.BagOpenLevel + 1, General.MapBoxIntervalLevel + 1, General.DialogWelcomRepeatLevel + 1, General.TurnplateOpenLevel + 1,
            General.AreaIntervalLevel + 1, General.facebookOpenLevel, General.WinningStreakOpenLevel, General.StrongBoxOpenLevel, General.FireworkOpenLevel,
            .. game.Game.GetBoosters().Keys.Select(game.Game.BoostersSettings.GetBoosterMinMatch3Level),
        ];
        Assert.Distinct(levels);
    }

    /// <summary>
    /// Two days away earn no greeting, five earn the gift of day 3 and eight that of day 7. The
    /// absence must outlast three interrupted starts, and is settled only when a gift is pressed.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(5, 3)]
    [InlineData(8, 7)]
    public void A_player_who_was_away_for_days_is_greeted_until_the_gift_is_taken(int days, int rewardDay)
    {
        const string Greeting = "MissingForNDaysPopup";
        game.Close();
        game.Utc = game.Utc.AddDays(days);
        // Left while the town still loads, killed just after a save, and closed over the open greeting.
        game.Start();
        SceneLoader.Instance!.HideSplashScreen();
        SceneLoader.Instance.StartGame();
        game.Until(() => GameController.Instance is { GameStarted: true }, "no record");
        game.Close();
        Enter(closing: false);
        game.Game.AddCoins(1, ignoreSave: false);
        game.Kill();
        Enter(closing: false);
        Assert.Equal(rewardDay > 0, CloseWhatComes().Contains(Greeting));
        Enter(closing: false);
        if (rewardDay == 0) return;

        var greeting = game.Await<UIMissingForNDaysPopup>(Greeting);
        Assert.Equal(rewardDay, greeting.rewardDay);
        game.Press(greeting.Gifts[0].giftButton!.Transform);
        // Zero means that no gift is owed, which is why the next start brings no greeting.
        Assert.Equal(0, game.Progress.ReturnGiftDay);
        game.Kill();
        Enter(closing: false);
        Assert.DoesNotContain(Greeting, CloseWhatComes());
    }

    /// <summary>
    /// Here the game isn't restarted to notice the absence, except in the closed case. The greeting
    /// must come on return, come again after a level if it was only closed, and stop once its gift
    /// is taken.
    /// </summary>
    [Theory]
    [InlineData("minimised")]
    [InlineData("minimised and closed")]
    [InlineData("asleep")]
    [InlineData("left alone")]
    [InlineData("in a level")]
    public void Days_away_from_the_open_game_count_as_well_and_once(string how)
    {
        const string Greeting = UIConstants.POPUP_MISSING_N_DAYS;
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = 20;
        if (how == "in a level")
        {
            SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
            game.Until(() => SceneLoader.IsInLevel && SceneLoader.IsAtRest, "no level");
        }

        if (how.StartsWith("minimised")) App.Current.Pause(true);
        for (var day = 0; day < 5; day++)
        {
            // Five steps of 0.9 make 4.5 days, though no single step is a whole day, so the
            // absence has to be added up. Asleep, the clock jumps five days at once.
            game.Utc = game.Utc.AddDays(how == "asleep" ? 5 : 0.9f);
            game.Play(3);
            if (how == "asleep") break;
        }

        if (how == "minimised") App.Current.Pause(false);
        if (how == "minimised and closed") Enter(closing: false);
        // In these two cases nothing pauses the game, so a touch is the sign that the player is
        // back.
        if (how is "in a level" or "left alone") game.Click(Vector2.One);
        if (how == "in a level") game.Game.QuitMatch3Level();
        game.Until(() => game.IsInTown, "no town");
        Assert.Contains(Greeting, CloseWhatComes());

        ComeFromLevel(LevelOutcome.Left);
        game.Press(game.Await<UIMissingForNDaysPopup>(Greeting).Gifts[0].giftButton!.Transform);
        CloseWhatComes();
        ComeFromLevel(LevelOutcome.Left);
        Assert.DoesNotContain(Greeting, CloseWhatComes());
    }

    [Fact]
    public void A_gift_in_the_letterbox_is_pointed_out_when_the_morning_has_no_more_windows()
    {
        game.Close();
        game.Utc = game.Utc.AddDays(5);
        Enter(closing: false);
        var greeting = game.Await<UIMissingForNDaysPopup>("MissingForNDaysPopup");
        // Puts a booster into the first slot, since this test needs a gift that goes to the
        // letterbox.
        greeting.Gifts[0].Origin = greeting.GiftsPack!.giftList.Find(static x => x is Gifts.IBoosterGift);
        game.Press(greeting.Gifts[0].giftButton!.Transform);
        var letterbox = UIGameWindow.Current!.notificationsPanel.heartsNotificationElement;
        var daily = game.Await<UIDailyBonusPopup>(UIConstants.POPUP_DAILY_BONUS);
        // The daily window is still to be dealt with, so the hint has to hold back until it is
        // closed.
        Assert.False(letterbox.IsTelling);
        daily.CloseWindow();
        game.Until(() => letterbox.IsTelling, "nobody tells where the gift is");
        Assert.Equal(("1", "Your gift waits in the letterbox."), (letterbox.heartsMessagesTextElement.Text, UIGameWindow.Current.Host.Find<PassingNote>()!.Text));
        game.Play(2);
        Assert.True(letterbox.IsTelling && UIMainController.Instance.IsScreenFree());
    }

    [Fact]
    public void The_next_window_of_a_morning_waits_until_the_gift_has_landed()
    {
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = 20;
        game.Close();
        game.Utc = game.Utc.AddDays(1);
        Enter(closing: false);
        game.Press(UIConstants.POPUP_DAILY_BONUS, "panel/button");
        Assert.NotEmpty(game.Game.GainsOnTheirWay);
        // Stops at whichever comes first, the gains landing or another window covering the screen.
        // In the second case gains are still under way and the next check fails.
        game.Until(() => game.Game.GainsOnTheirWay.Count == 0 || !UIMainController.Instance.IsScreenFree() && game.IsClosed(UIConstants.POPUP_DAILY_BONUS), "nothing lands");
        Assert.Empty(game.Game.GainsOnTheirWay);
        Assert.Single(CloseWhatComes());
    }

    /// <summary>
    /// The first win should lead to the question, but the game is closed before it is answered.
    /// Until then texts say Friend for the name, and a later win has to ask again.
    /// </summary>
    [Fact]
    public void The_question_for_the_name_comes_after_a_later_win_when_the_game_ended_before_the_answer()
    {
        Enter(asksForName: true);
        Win(General.DialogWelcomRepeatLevel);
        game.Close();
        Enter(asksForName: true);
        Assert.Equal("Friend, look.", Markup.Plain(TextUtils.ReplaceDialogueTextByUserInput("%name%, look.")));

        Win(game.Progress.MaxMatch3Level);
        // The condition also acts: it closes the login window whenever it is open, since that
        // would stand in the way of the question.
        game.Until(() =>
        {
            if (!game.IsClosed(UIConstants.POPUP_FB_LOGIN)) UIMainController.Instance.FindWindow(UIConstants.POPUP_FB_LOGIN)!.CloseWindow();
            return game.Progress.EverShowInputDialog && ActionManager.IsPlaying;
        }, "nobody asks");
    }

    /// <summary>
    /// A higher version code brings the letter. Removing it and checking again shows that the
    /// version is remembered, not just the letter's presence.
    /// </summary>
    [Fact]
    public void The_first_start_of_a_newer_build_brings_one_letter()
    {
        var post = MailManager.CreateInstance(dontDestroyOnLoad: true);
        Assert.DoesNotContain("UpdateApp", post.mails);
        General.androidVersionCode = "99";
        game.Game.CheckUpdateAward();
        Assert.Single(post.mails, "UpdateApp");
        post.RemoveMail("UpdateApp");
        game.Game.CheckUpdateAward();
        Assert.DoesNotContain("UpdateApp", post.mails);
    }

    [Fact]
    public void The_first_login_and_each_invited_friend_pay_once()
    {
        // One who is yet to be greeted sees the coins in the greeting instead.
        game.Progress.EverShowInputDialog = true;
        var coins = game.Game.GetCoins();
        // Who has no name yet is shown the coins in the greeting.
        game.Progress.EverShowInputDialog = true;
        GameController.listInvitedFriendID.Add(new InvitedListFriendInfo { userID = 7, gameName = "Ann" });
        // A failed login pays nothing, the first good one adds 200, and the second leaves the
        // total at the same 200. The invited friend likewise leaves a single request.
        foreach (var success in (bool[])[false, true, true])
        {
            game.Game.OnFbLogin(success);
            game.Game.ReceiveInviteAward();
            Assert.Equal(coins + (success ? 200 : 0), game.Game.GetCoins());
        }

        Assert.Equal("Ann", Assert.Single(RequestsManager.Instance!.requests).Sender!.GameName);
        Assert.Equal(["ShowGetAwardPopup"], CloseWhatComes(seconds: 1));
    }

    /// <summary>
    /// Enters the town and stops any running dialogue, which could hold up the windows. Pass
    /// closing as false when the windows of the start are what the test looks at.
    /// </summary>
    void Enter(bool closing = true, bool asksForName = false)
    {
        game.EnterTown();
        ActionManager.Instance!.Stop();
        // Who hasn't been greeted yet is asked for a name after a win.
        game.Progress.EverShowInputDialog = !asksForName;
        if (closing) CloseWhatComes(seconds: 1);
    }

    /// <summary>
    /// Sets both levels, so that the win counts as the player's furthest and not as a repeat.
    /// </summary>
    void Win(int level)
    {
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = level;
        game.Game.CompleteMatch3Level([]);
    }

    /// <summary>Looks at each window for a second and closes it. Nothing may open over it meanwhile.</summary>
    List<string> CloseWhatComes(float seconds = 7)
    {
        var (root, seen) = (UIMainController.Instance, new List<string>());
        // Ends after the given seconds without a window, counted anew after each one. The limit of
        // ten stops a window that keeps coming back from running the test forever.
        for (var quiet = 0f; quiet < seconds && seen.Count < 10; quiet += HeadlessGame.Frame)
        {
            game.Step();
            var top = root.GetTopActiveWindowNameId();
            if (top == "GameUI") continue;
            game.Play(1);
            // Fails if another window has come on top, or this one has closed by itself, during
            // the second it was looked at.
            Assert.Equal(top, root.GetTopActiveWindowNameId());
            root.FindWindow(top)!.CloseWindow();
            seen.Add(top);
            quiet = 0;
        }

        return seen;
    }
}
