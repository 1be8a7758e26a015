/*
 * Follows whole journeys of a player: from the town into a level, through a win, a loss or a
 * break, and back to the town or into another try. Each test builds its own TownStage, moves time
 * on with Play and presses buttons by their path or calls their actions. It then reads the stored
 * progress and the visible labels, often once more after a restart. Much of the state lies in
 * shared objects such as LevelTry, HUDController and LevelLoadController, so the order of the
 * steps within a test matters.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>From the town through a level, to whatever end it comes, and on.</summary>
public sealed class LevelRoadTests
{
    [Fact]
    public void A_level_won_pays_is_kept_and_leads_to_the_next_one()
    {
        using var stage = new TownStage();
        stage.EnterLevel();
        Assert.False(UIGameWindow.Current!.hudElements.Active);
        var coins = stage.Game.GetCoins();
        // The score is set before the win, which shows it with a thousands sign and stores it. It
        // is found again under level 1 after the restart, although the player has moved on to
        // level 2.
        HUDController.SetScoreNum(1234);
        var result = stage.WinLevel();
        Assert.Equal("1,234", result.bestScoreNum.Text);
        stage.Press(result, "panel/play");
        Assert.Equal("Level 2", stage.AskForLevel().LevelNum.Text);
        Assert.True(UIGameWindow.Current!.hudElements.Active);
        Assert.Equal(2, stage.Game.GetMatch3Level());
        Assert.Equal(1, stage.Game.GetStars());
        Assert.True(stage.Game.GetCoins() > coins);

        // Taken after the rewards have arrived and before the restart, so the comparison below
        // proves that they were saved and are not paid a second time.
        var owned = (stage.Game.GetCoins(), stage.Game.GetStars(), stage.Game.GetHearts());
        stage.Restart();
        Assert.Equal("Level 2", stage.AskForLevel().LevelNum.Text);
        Assert.Equal(owned, (stage.Game.GetCoins(), stage.Game.GetStars(), stage.Game.GetHearts()));
        Assert.Equal(1234, stage.Game.ScoreData.GetMyScore(Match3Type.Default, "", 1));
    }

    [Theory]
    [InlineData(6, "Goals")]
    [InlineData(7, "Goals, within 130 seconds")]
    public void A_clock_is_told_of_before_the_level(int level, string title)
    {
        using var stage = new TownStage(level);
        Assert.Equal(title, stage.AskForLevel().goalsTitle.Text);
    }

    [Fact]
    public void Nothing_is_left_to_skip_once_the_result_shows()
    {
        using var stage = new TownStage(level: 2);
        stage.EnterLevel();
        stage.ReachGoals();
        var skip = UIMainController.Instance.skip!;
        // Waits up to ten seconds, in steps of half a second, for the skip button to appear.
        // Without seeing it active first, the check at the end would prove nothing.
        for (var i = 0; i < 20 && !skip.Active; i++) stage.Play(0.5f);
        Assert.True(skip.Active);
        stage.Await<UILevelCompleteWindow>("LevelComplete", seconds: 60);
        Assert.False(skip.Active);
    }

    [Fact]
    public void More_moves_are_paid_and_the_level_goes_on()
    {
        using var stage = new TownStage();
        stage.EnterLevel();
        stage.Level.ProcessFirstMove();
        stage.Press(stage.LoseLevel(), "panel/pay");
        stage.Play(2);
        // The first offer takes 150 of the 300 coins and brings five moves.
        Assert.Equal((150, 5), (stage.Game.GetCoins(), stage.Level.MovesCount));
        Assert.True(SessionAssistant.IsPlaying);

        // The next offer is another one, and too dear.
        var offer = stage.LoseLevel();
        Assert.Equal("250", offer.CoinsCount.text.Text);
        // The second offer costs 250 and only 150 coins are left, so the press may neither take
        // coins nor close the window.
        stage.Press(offer, "panel/pay");
        stage.Play(1);
        Assert.True(offer.IsWindowCompletelyOpen());
        Assert.Equal(150, stage.Game.GetCoins());
    }

    [Fact]
    public void Who_buys_sees_the_coins_that_are_left()
    {
        using var stage = new TownStage(level: 14);
        var offer = stage.Window<UIBuyBoosterWindow>("BuyBooster");
        // The purse is looked up while the offer is still closed, hence the search among inactive
        // parts. The same counter is then read before and after the purchase.
        var coins = offer.Host.Find<UIPurse>(inactive: true)!.currencyController;
        var start = stage.AskForLevel();
        stage.Press((UiRect)start.GetBoosterElementByType(BoosterType.TwoBombs)!.Transform);
        stage.Await<UIBuyBoosterWindow>("BuyBooster");
        Assert.Equal("300", coins.GetCurrencyItem(SoftCurrencyType.Coins).text.Text);
        stage.Press(offer, "panel/buy");
        stage.Play(1);
        // The offer is asked for again after the first purchase, and its purse must have followed:
        // 300 coins less the price of 300 leave 0.
        start.BuyBoostB();
        stage.Play(1);
        Assert.Equal("0", coins.GetCurrencyItem(SoftCurrencyType.Coins).text.Text);
    }

    [Fact]
    public void A_locked_booster_tells_from_which_level_on_it_is_there()
    {
        using var stage = new TownStage(level: 5);
        var start = stage.AskForLevel();
        var element = start.GetBoosterElementByType(BoosterType.Lightning)!;
        stage.Press((UiRect)element.Transform);
        Assert.Equal("From level 12 on.", element.Lock.Note);
        var neighbour = start.GetBoosterElementByType(BoosterType.DynamiteAndLightning)!;
        stage.Press((UiRect)neighbour.Transform);
        // Only one note shows at a time: pressing the neighbour clears the first note, and the
        // second fades by itself within five seconds.
        Assert.Equal(("", "From level 15 on."), (element.Lock.Note, neighbour.Lock.Note));
        stage.Play(5);
        Assert.Equal("", neighbour.Lock.Note);

        stage.EnterLevel();
        var hammer = HUDController.Instance!.hammerButton;
        stage.Press((UiRect)hammer.Transform);
        Assert.Equal("From level 6 on.", hammer.hammerLock.Note);
    }

    [Fact]
    public void Closing_the_game_in_a_level_asks_first_and_the_second_time_it_closes()
    {
        using var stage = new TownStage(level: 2);
        stage.EnterLevel();
        stage.Play(2);
        // No move has been made, so nothing would be lost and the game may close without a
        // question.
        Assert.False(LevelTry.AsksBeforeEnd());
        stage.Level.ProcessFirstMove();
        LevelTry.Current!.Pause();
        // The first call answers true and brings up the question. A further call answers false, so
        // a second attempt to close goes through even if the question has not appeared yet.
        Assert.True(LevelTry.AsksBeforeEnd());
        Assert.False(LevelTry.AsksBeforeEnd());
        var question = stage.Await<UIQuitMatch3Window>("QuitMatch3PopUp");
        Assert.False(LevelTry.AsksBeforeEnd());
        // Choosing to play on takes the wish to close back, which is why the game asks again
        // further down.
        stage.Press(question, "panel/play");
        stage.Play(2);

        // Leaving the level alone leads on.
        LevelTry.Current.AskToLeave();
        stage.Press(stage.Await<UIQuitMatch3Window>("QuitMatch3PopUp"), "panel/play");
        stage.Play(2);
        Assert.False(App.Current.QuitAsked);

        Assert.True(LevelTry.AsksBeforeEnd());
        stage.Await<UIQuitMatch3Window>("QuitMatch3PopUp");
        stage.Play(1);
        // This time the question came from closing the game, so leaving it costs one life and also
        // quits, unlike the question raised by AskToLeave alone.
        stage.Press(question, "panel/leave");
        Assert.Equal((true, 4), (App.Current.QuitAsked, stage.Game.GetHearts()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_the_game_over_the_hammers_offer_asks_too(bool inBank)
    {
        using var stage = new TownStage(level: 14);
        stage.EnterLevel();
        stage.Play(2);
        stage.Level.ProcessFirstMove();
        // Takes away as many hammers as the player has. With none left, the button opens the offer
        // instead of taking up the hammer.
        stage.Game.AddBooster(BoosterType.Hammer, -stage.Game.GetBoosterCount(BoosterType.Hammer));
        HUDController.Instance!.hammerButton.OnButtonClickAction();
        var offer = stage.Await<UIBuyBoosterWindow>("BuyBooster");
        if (inBank) offer.ButtonGoToShopAction();
        stage.Play(1);
        Assert.True(LevelTry.AsksBeforeEnd());
        stage.Press(stage.Await<UIQuitMatch3Window>("QuitMatch3PopUp"), "panel/play");
        stage.Play(1);
        // After playing on, the offer is still there and the game has not quit. Closing must then
        // ask anew, once, before it goes through.
        Assert.Equal((false, true), (App.Current.QuitAsked, offer.IsWindowVisible()));
        Assert.True(LevelTry.AsksBeforeEnd());
        Assert.False(LevelTry.AsksBeforeEnd());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Closing_the_game_over_the_offer_of_more_moves_brings_its_warning(bool inBank)
    {
        using var stage = new TownStage(level: 14);
        stage.EnterLevel();
        var offer = stage.LoseLevel();
        if (inBank) UIBankShopPopup.Open("match3", "test");
        stage.Play(1);
        Assert.True(LevelTry.AsksBeforeEnd());
        stage.Play(1);
        // The offer carries its own warning of what is lost, so no separate question opens. The
        // offer must also be the top window again, even if the bank lay over it.
        Assert.Equal((true, offer.nameId), (offer.LoseAwardObj.Active, UIMainController.Instance.GetTopActiveWindowNameId()));
        Assert.False(LevelTry.AsksBeforeEnd());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Escape_puts_the_hammer_back_before_it_asks_to_leave(bool duringBlast)
    {
        using var stage = new TownStage(level: 14);
        stage.Game.AddBooster(BoosterType.Hammer, 1);
        stage.EnterLevel();
        stage.Play(2);
        stage.Level.ProcessFirstMove();
        HUDController.Instance!.hammerButton.OnButtonClickAction();
        Assert.True(stage.Game.IsBoosterSelected(BoosterType.Hammer));
        // In the blast case the aims are held for the length of the Escape only and are released
        // before time is played. The hammer must be put back in both cases.
        using (duringBlast ? SessionAssistant.main.aims.Take(stage.Level) : default) stage.Escape();
        stage.Play(2);
        // One Escape does one thing: the hammer is no longer selected, and the question is not
        // open yet. Only the next Escape brings it.
        Assert.False(stage.Game.IsBoosterSelected(BoosterType.Hammer) || stage.Window<UIQuitMatch3Window>("QuitMatch3PopUp").IsWindowVisible());
        stage.Escape();
        stage.Await<UIQuitMatch3Window>("QuitMatch3PopUp");
    }

    [Fact]
    public void Escape_stops_the_level_and_continuing_is_no_new_beginning()
    {
        using var stage = new TownStage(level: 14);
        stage.Game.AddBooster(BoosterType.TwoBombs, 1);
        stage.AskForLevel().BuyBoostA();
        stage.EnterLevel();
        stage.Play(2);
        stage.Level.ProcessFirstMove();
        Assert.Equal(0, stage.Game.GetBoosterCount(BoosterType.TwoBombs));
        // The booster chosen in the town is used up by now. A second one is added and selected as
        // a trap: if continuing ran the start of the level again, this one would be spent too and
        // the count would be 0 instead of 1.
        stage.Game.AddBooster(BoosterType.TwoBombs, 1);
        stage.Game.SelectBooster(BoosterType.TwoBombs);

        stage.Escape();
        var quit = stage.Await<UIQuitMatch3Window>("QuitMatch3PopUp");
        Assert.False(SessionAssistant.IsPlaying);
        var phase = HUDController.CurrentStagePhase;
        stage.Press(quit, "panel/play");
        stage.Play(5);
        Assert.True(SessionAssistant.IsPlaying);
        Assert.Equal(phase, HUDController.CurrentStagePhase);
        Assert.Equal(1, stage.Game.GetBoosterCount(BoosterType.TwoBombs));

        stage.Escape();
        stage.Await<UIQuitMatch3Window>("QuitMatch3PopUp");
        // Escape is repeated while the question is up, and no number of presses may close the try;
        // giving up takes a deliberate choice.
        for (var i = 0; i < 3; i++)
        {
            stage.Escape();
            stage.Play(1);
            Assert.False(LevelTry.Current!.IsClosed);
        }
    }

    [Fact]
    public void A_series_tells_how_far_it_goes()
    {
        using var stage = new TownStage();
        var start = stage.AskForLevel();
        start.CloseWindow();
        stage.Play(1);
        // The stored number is the first level past the end, so 6 gives a series of five levels.
        stage.Game.GameSettings.AddMaxMatch3Level(Match3Type.Event, "Halloween", 6);
        // Type and key are set before the window opens, because it builds its title from them on
        // opening.
        LevelLoadController.SetMatch3Type(Match3Type.Event);
        LevelLoadController.SetKey("Halloween");
        start.OpenWindow();
        Assert.Equal("Level 1 of 5", start.LevelNum.Text);
    }

    [Fact]
    public void After_the_last_level_the_player_is_told_so()
    {
        using var stage = new TownStage(level: 131);
        UIGameWindow.Current!.OnStartMatch3ButtonClick();
        stage.Press(stage.Await<UIMaxMatch3LevelPopup>("MaxMatch3LevelPopup"), "panel/button");
        stage.Play(2);
        Assert.False(UIMainController.Instance.IsWindowVisible("MaxMatch3LevelPopup") || UIMainController.Instance.IsWindowVisible("TasksForLevel"));

        // The limit holds back the count of levels reached until the next start.
        stage.Game.GetProgress().MaxMatch3Level = 130;
        var box = UIMainController.Instance.GetWindow<UIBoxFreeBoxPopup>("BoxFreeBoxPopup")!;
        box.OpenWindow();
        stage.Play(1);
        box.OnContinueClick();
        stage.Await<UIMaxMatch3LevelPopup>("MaxMatch3LevelPopup");
        Assert.Equal(131, stage.Game.GetMatch3Level());
    }

    [Fact]
    public void A_level_given_up_costs_one_life_and_begins_anew()
    {
        using var stage = new TownStage();
        stage.EnterLevel();
        var lost = stage.LoseLevel();
        stage.Press(lost, "panel/close");
        stage.Play(1);
        // The first press on close only shows the warning, so the window is still open. The life
        // goes with the leave button inside that warning.
        Assert.True(lost.IsWindowCompletelyOpen());
        stage.Press(lost, "panel/warning/what/row/leave");
        var again = stage.Await<UITryLevelAgainWindow>("TryLevelAgain");
        Assert.Equal(4, stage.Game.GetHearts());

        var board = FieldOf(stage);
        stage.Press(again, "panel/play");
        stage.Play(2);
        stage.AwaitMoves();
        // The comparison is by reference: the new try must have built a board of its own and not
        // reset the old one.
        Assert.NotSame(board, FieldOf(stage));
        Assert.True(stage.Level.MovesCount > 0);
        // Restarting during the new try must not take a second life for the one that was given up.
        stage.Restart();
        Assert.Equal(4, stage.Game.GetHearts());
    }

    /// <summary>In the result window, on its way there, and while the rewards fly.</summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(5)]
    [InlineData(20)]
    [InlineData(22)]
    public void Who_closes_the_game_after_a_win_has_won_once(float seconds)
    {
        using var stage = new TownStage();
        stage.EnterLevel();
        stage.Level.ProcessFirstMove();
        var coins = stage.Game.GetCoins();
        stage.ReachGoals();
        // Times up to 20 seconds are played straight after the win. For 22 the result window is
        // continued at 20, and the last two seconds fall into the flight of the rewards.
        stage.Play(MathF.Min(seconds, 20));
        if (seconds > 20)
        {
            stage.Window<UILevelCompleteWindow>("LevelComplete").ButtonContinueAction();
            stage.Play(seconds - 20);
        }

        stage.Restart();
        // The same four numbers are expected at whatever moment the game closes: level 2, one
        // star, five hearts and 50 coins more.
        Assert.Equal((2, 1, 5, coins + 50), (stage.Game.GetMatch3Level(), stage.Game.GetStars(), stage.Game.GetHearts(), stage.Game.GetCoins()));
    }

    [Fact]
    public void Levels_that_are_over_leave_nothing_behind()
    {
        using var stage = new TownStage();
        // These first levels fill the caches, so that the measured difference shows only what the
        // twelve later ones leave behind.
        PlayLevels(4);
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        PlayLevels(12);
        // Caches still grow by some 100 kB in all; twelve boards would weigh megabytes.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - memory, long.MinValue, 300_000);

        void PlayLevels(int count)
        {
            while (count-- > 0)
            {
                stage.EnterLevel();
                stage.Level.ProcessFirstMove();
                stage.WinLevel().ButtonContinueAction();
                stage.AskForLevel();
                // Progress goes back to level 1, so each round plays the same level and none grows
                // heavier than the one before.
                stage.Player.Progress.Match3Level = stage.Player.Progress.MaxMatch3Level = 1;
            }
        }
    }

    /// <summary>
    /// Returns the current board from the shared FieldAssistant. Another try replaces that object,
    /// so a caller must ask again to see the new one.
    /// </summary>
    static object FieldOf(TownStage stage) => FieldAssistant.main.field;
}
