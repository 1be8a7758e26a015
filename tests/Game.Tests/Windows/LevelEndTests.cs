/*
 * Checks how a try at a level ends: what a win books and when, what the windows show and charge
 * after a loss, and how Escape, pauses and hurried presses act in between. Most tests start from
 * Begun, which enters a level and counts its first move as made, so that giving up costs a life.
 * They then drive the stage by playing time, pressing buttons or calling window actions, and
 * compare the stored progress with what the labels show. Open lists the visible end windows, and
 * Fidget supplies the random input for the test that looks for stacked windows and an unlocked
 * board.
 */
using System.Linq;
using Core.InputModule.Handlers;
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What is held during a try goes with it, and its end is booked once.</summary>
public sealed class LevelEndTests
{
    /// <summary>
    /// Open sees only the windows named here. "BuyBooster" is not among them, so the random test
    /// asks for it separately.
    /// </summary>
    static readonly string[] Questions = ["OutOfMoves", "TimeUp", "LizardRunAway", "QuitMatch3PopUp", "TryLevelAgain", "LevelComplete", "LevelFinish"];

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_crash_after_the_last_goal_keeps_the_win_and_costs_no_life(float seconds)
    {
        using var stage = Begun(level: 2);
        var coins = stage.Game.GetCoins();
        stage.ReachGoals();
        stage.Play(seconds);
        stage.Crash();
        // The win is already booked when the crash comes, even with no time played: level 3
        // instead of 2, one star, five hearts and a streak of one.
        Assert.Equal((3, 1, 5, 1), (stage.Game.GetMatch3Level(), stage.Game.GetStars(), stage.Game.GetHearts(), stage.Game.GetWinningStreakValue()));
        Assert.True(stage.Game.GetCoins() >= coins + 50);
    }

    [Theory]
    [InlineData(1, false, 1)]
    [InlineData(2, false, 2)]
    [InlineData(3, false, 3)]
    [InlineData(3, true, 0)]
    public void Hard_levels_pay_more_and_those_won_before_nothing(int difficulty, bool isReplay, int factor)
    {
        using var stage = new TownStage(level: 2);
        // A highest level of 3 makes level 2 one that was won before. Its win must then add no
        // coins, though the rewards still list a star.
        if (isReplay) stage.Player.Progress.MaxMatch3Level = 3;
        stage.EnterLevel();
        // The difficulty is set after EnterLevel, when the field data is there, and before the win
        // is reckoned. Difficulty 3 must then pay three times the coins of the level's balance.
        LevelLoadController.currFieldData!.difficulty = difficulty;
        var coins = stage.Game.GetCoins();
        stage.WinLevel();
        Assert.Equal(factor * LevelLoadController.currLevelBalance!.coins, stage.Game.GetCoins() - coins);
        Assert.Contains(stage.Level.CountRewards(), x => x.type == SoftCurrencyType.Stars);
    }

    [Fact]
    public void Bonus_coins_are_stored_when_the_result_opens()
    {
        using var stage = Begun(level: 2);
        var coins = stage.Game.GetCoins();
        stage.Level.MovesCount = 9;
        stage.Level.ForceWin();
        // Read before any time is played, so it holds only what ForceWin booked by itself. With
        // nine moves left that must be at least 59 coins, and no more than the final sum.
        var atOnce = stage.Game.GetCoins();
        stage.Await<UILevelCompleteWindow>("LevelComplete", seconds: 90);
        // Taken from the level before the crash. The coins found afterwards must match it exactly,
        // which shows that the whole bonus was stored by the time the window opened.
        var paid = stage.Level.coinsFinal;
        stage.Crash();
        Assert.InRange(atOnce, coins + 59, coins + paid);
        Assert.Equal(coins + paid, stage.Game.GetCoins());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Praise_never_repeats_itself_or_its_order_and_speaks_of_no_goal_that_the_level_lacked_and_of_no_wind_while_there_is_none(bool isWindy)
    {
        using var stage = Begun(level: 2);
        // Completing this quest ends the wind, so the windy praises drop out of the expected set
        // below.
        if (!isWindy) QuestSystem.Instance!.GetQuestByName("anchor")!.Status = Quest.State.Complete;
        var result = stage.WinLevel();
        var fitting = result.praiseKeys.Concat(isWindy ? result.windyPraiseKeys : []).Concat(["LevelComplete.Apples", "LevelComplete.Lemons"]).Select(x => Language.Get(x, Constants.LOCALIZATION_SHEET_MATCH3)).ToHashSet();
        List<string> said = [];
        // Three full rounds are heard. With five fitting praises that makes fifteen, and closing
        // and opening the window brings the next one each time.
        for (var i = 0; i < 3 * fitting.Count; i++)
        {
            // The parts are joined with the same sign that divides them in the language texts, so
            // they compare directly with the expected set.
            said.Add(string.Join('|', result.praiseParts.Select(x => x.Text)));
            result.CloseWindow();
            result.OpenWindow();
        }

        // Each praise is compared with the one after it, which also covers the step from one round
        // to the next.
        Assert.All(said.Zip(said.Skip(1)), x => Assert.NotEqual(x.First, x.Second));
        // As many praises as there are fitting ones must yield the whole set, so none may come
        // twice within the first round.
        Assert.Equal(fitting, said.Take(fitting.Count).ToHashSet());
        Assert.Subset(fitting, said.ToHashSet());
        // The second and third rounds are compared as sequences: the same praises may return, but
        // not in the same order.
        Assert.NotEqual(said.Skip(fitting.Count).Take(fitting.Count), said.Skip(2 * fitting.Count));
    }

    [Fact]
    public void Every_praise_fits_its_line()
    {
        using var stage = Begun(level: 2);
        var result = stage.WinLevel();
        var line = (UiRect)result.praiseParts[0].Transform.Parent!;
        List<string> tooLong = [];
        foreach (var key in result.praiseKeys.Concat(result.windyPraiseKeys).Concat(ResourceManager.GetTaskSettings()!.taskDatas.SelectMany(x => x.praiseKeys)))
        {
            Assert.True(Language.Has(key, Constants.LOCALIZATION_SHEET_MATCH3), key);
            var parts = Language.Get(key, Constants.LOCALIZATION_SHEET_MATCH3).Split('|');
            // The number of parts must match the number of labels, because Zip would silently drop
            // whatever is left over.
            Assert.Equal(result.praiseParts.Length, parts.Length);
            foreach (var (label, text) in result.praiseParts.Zip(parts)) label.Text = text;
            // The gaps lie only between parts, so three parts add two spacings to their widths.
            // Lines that are too long are collected rather than failed at once, so that one run
            // names them all.
            if (result.praiseParts.Sum(x => x.PreferredWidth) + line.Host.Get<Row>()!.Spacing * (parts.Length - 1) > line.Rect.Width) tooLong.Add(string.Join(' ', parts));
        }

        Assert.Empty(tooLong);
    }

    [Fact]
    public void What_a_win_brings_counts_only_once_it_has_arrived()
    {
        using var stage = Begun(level: 2);
        var coins = stage.Game.GetCoins();
        stage.ReachGoals();
        var purse = HUDController.Instance!.currencyController;
        var result = stage.Window<UILevelCompleteWindow>("LevelComplete");
        List<string> seen = [];
        var isPaid = false;
        for (var frame = 0; frame < 3600; frame++)
        {
            // Continue is pressed once, in the first frame in which the window is fully open; the
            // flag keeps later frames from pressing it again.
            if (!isPaid && result.IsWindowCompletelyOpen())
            {
                isPaid = true;
                result.ButtonContinueAction();
            }
            stage.Play(1 / 60f);
            // The level's HUD goes away with the level, which ends the watch. Otherwise it stops
            // after 3600 frames, one minute of play.
            if (!HUDController.HasInstance) break;
            if (HUDController.Instance!.UserPanelTrans.isElementShown) seen.Add($"{Shown(SoftCurrencyType.Coins)} {Shown(SoftCurrencyType.Stars)}");
        }
        // The first entry must still show the old coins and no star, and the last one 50 coins
        // more and one star. A counter that ran ahead of the flying rewards would spoil the first.
        Assert.Equal([$"{coins} 0", $"{coins + 50} 1"], [seen[0], seen[^1]]);
        while (!SceneLoader.IsAtRest) stage.Play(1 / 60f);
        Assert.Equal("2/4", UIGameWindow.Current!.textBoxNextLevel.Text);

        string Shown(SoftCurrencyType type) => purse.GetCurrencyItem(type).text.Text;
    }

    [Theory]
    // At once, while the coins fly, and while the star does.
    [InlineData(0, false)]
    [InlineData(0.8f, false)]
    [InlineData(2.5f, false)]
    [InlineData(0.8f, true)]
    public void Whoever_hurries_a_win_finds_its_coins_and_star_in_the_town(float seconds, bool asksForNextLevel)
    {
        using var stage = Begun(level: 2);
        var result = stage.WinLevel();
        result.ButtonContinueAction();
        stage.Play(seconds);
        // The second press comes while the rewards may still be under way. Asking for the next
        // level leads through the town to its task window, which Escape closes, so both ways end
        // in the town.
        if (asksForNextLevel)
        {
            result.ButtonNextLevelAction();
            stage.Await<UIMatch3TaskWindow>("TasksForLevel");
            stage.Escape();
        }
        else
        {
            result.ButtonContinueAction();
        }

        // Waits at most 600 frames, ten seconds, until the level is left and the scene is at rest;
        // the assertion below tells whether it was left in time.
        for (var i = 0; i < 600 && (SceneLoader.IsInLevel || !SceneLoader.IsAtRest); i++) stage.Play(1 / 60f);
        Assert.False(SceneLoader.IsInLevel);
        // They count up.
        stage.Play(2);
        var counters = UIGameWindow.Current!.currencyController;
        Assert.Equal(
            (TextUtils.WithThousands(stage.Game.GetCoins()), "1"),
            (counters.GetCurrencyItem(SoftCurrencyType.Coins).text.Text, counters.GetCurrencyItem(SoftCurrencyType.Stars).text.Text));
    }

    /// <summary>
    /// The share collected decides, not the number missing: 50 of 55 is close, while 0 of 3 is not,
    /// although only three are missing. With the first goal done, 4 of 6 on the second is close and
    /// 0 of 6 is not, but a goal of a single piece counts as close even at 0 of 1.
    /// </summary>
    [Theory]
    [InlineData(0, 55, 0, 0, false)]
    [InlineData(0, 3, 0, 0, false)]
    [InlineData(40, 55, 0, 0, false)]
    [InlineData(50, 55, 0, 0, true)]
    // One goal is done, and the other hardly begun, or all but done.
    [InlineData(60, 60, 0, 6, false)]
    [InlineData(60, 60, 4, 6, true)]
    [InlineData(60, 60, 0, 1, true)]
    public void A_lost_level_is_called_close_only_when_it_was(int collected, int need, int otherCollected, int otherNeed, bool isClose)
    {
        using var stage = Begun(level: 2);
        var goals = stage.Level.GetMainTaskList();
        foreach (var (goal, have, all) in new[] { (goals[0], collected, need), (goals[1], otherCollected, otherNeed) })
        {
            // The need is overwritten first, then the pieces are handed in one by one through
            // Collect, so the level does its own counting before it is lost.
            goal.Need = all;
            for (var i = 0; i < have; i++)
                stage.Level.Collect(new CollectItemData { id = goal.TargetId, item = stage.Level.Transform, simple = true });
        }

        Assert.Equal(Language.Get(isClose ? "OutOfMoves.Text" : "OutOfMoves.TextFar", Constants.LOCALIZATION_SHEET_MATCH3), stage.LoseLevel().text.Text);
    }

    [Fact]
    public void An_escape_just_before_the_offer_is_forgotten()
    {
        using var stage = Begun();
        stage.Play(1);
        stage.Level.MovesCount = 0;
        stage.Play(0.8f);
        // This Escape falls between the last move and the offer. Were it remembered, a question
        // would still be open after paying, or the board would stay locked.
        stage.Escape();
        stage.Press(stage.Await<UIOutOfMovesWindow>("OutOfMoves"), "panel/pay");
        stage.Play(3);
        Assert.Empty(Open());
        Assert.False(ControlAssistant.IsLocked);
    }

    [Fact]
    public void The_question_to_leave_waits_for_the_hammer()
    {
        using var stage = new TownStage(level: 6);
        stage.Game.AddBooster(BoosterType.Hammer, 1);
        stage.EnterLevel();
        stage.Play(1);
        HUDController.Instance!.hammerButton.OnButtonClickAction();
        // The blow falls on the first gem found, and Escape follows without any time played. The
        // question may come only afterwards, when the hammer is used up and the count is zero.
        FieldAssistant.main.allSlots.First(slot => slot.GetChip()?.chipType == Chip.GEM_CHIP_TYPE).OnPointerClick(HammerBoosterHandlerVisitor.GetInstance());
        stage.Escape();
        stage.Await<UIQuitMatch3Window>("QuitMatch3PopUp");
        Assert.Equal(0, stage.Game.GetBoosterCount(BoosterType.Hammer));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_question_to_leave_tells_its_price_and_one_press_answers_it(bool isEndless)
    {
        using var stage = Begun(level: 2);
        if (isEndless) stage.Game.UseInfinityLives(600);
        LevelTry.Current!.AskToLeave();
        var question = stage.Window<UIQuitMatch3Window>("QuitMatch3PopUp");
        while (!question.IsWindowVisible()) stage.Play(0.1f);
        // With endless lives there is no life to lose, so the warning is hidden and the parts it
        // would cover are shown instead.
        Assert.Equal(!isEndless, question.LoseAwardObj.Active);
        Assert.All(question.belowWarning, x => Assert.Equal(isEndless, x.Active));
        // The second half of a double click.
        question.OnButtonCloseClick();
        Assert.True(question.IsWindowVisible());
        stage.Play(1);
        stage.Press(question, "panel/leave");
        Assert.False(question.IsWindowVisible());
        Assert.Equal(isEndless ? 5 : 4, stage.Game.GetHearts());
    }

    [Theory]
    [InlineData("OutOfMoves")]
    [InlineData("TimeUp")]
    [InlineData("LizardRunAway")]
    public void Escape_shows_what_giving_up_costs_and_takes_that_back_but_never_pays_it(string name)
    {
        using var stage = Begun(level: 2);
        LevelWindows.Offer(name);
        var offer = stage.Await<UIFailOfferWindow>(name);
        // Escape switches the warning on and off in turn, and the offer stays open throughout. The
        // parts below the warning are active exactly when it is not.
        foreach (var isWarned in (bool[])[true, false, true, false])
        {
            stage.Play(1);
            stage.Escape();
            Assert.Equal((isWarned, true), (offer.LoseAwardObj.Active, offer.IsWindowVisible()));
            Assert.All(offer.belowWarning, x => Assert.Equal(!isWarned, x.Active));
        }

        // The last round left the warning hidden, so a further Escape would show it again. With
        // endless lives there is nothing to warn of, and the same key gives up at once without
        // taking a heart.
        stage.Game.UseInfinityLives(600);
        stage.Escape();
        stage.Await<UITryLevelAgainWindow>("TryLevelAgain");
        Assert.Equal(5, stage.Game.GetHearts());
    }

    [Fact]
    public void The_purse_of_a_level_goes_below_the_bank()
    {
        using var stage = Begun(level: 2);
        stage.Level.MovesCount = 0;
        stage.Level.ProcessFirstMove();
        stage.Await<UIOutOfMovesWindow>("OutOfMoves");
        stage.Play(1);
        Assert.Equal(1, HUDController.Instance!.Inventory.Alpha);
        // The purse of the level must fade out while the bank is open and return once it closes,
        // so its alpha goes from 1 to 0 and back.
        var bank = UIBankShopPopup.Open("match3", "", () => { })!;
        stage.Play(1);
        Assert.Equal(0, HUDController.Instance.Inventory.Alpha);
        bank.CloseWindow();
        stage.Play(1);
        Assert.Equal(1, HUDController.Instance.Inventory.Alpha);
    }

    [Fact]
    public void A_level_that_was_given_moves_has_not_begun_by_that()
    {
        using var stage = new TownStage();
        stage.EnterLevel();
        var moves = stage.Level.MovesCount;
        // The gift comes before any move. It must raise the count by two and leave both flags
        // unset, because a try that counts as started costs a life when it is left.
        stage.Level.ApplyGoods(new ExtraMoves { Count = 2 });
        stage.Play(3);
        Assert.Equal((moves + 2, false, false), (stage.Level.MovesCount, stage.Level.IsFirstMoveMaked, stage.Game.IsMatch3LevelWasStarted()));
    }

    [Fact]
    public void Free_moves_lift_no_pause_but_their_own()
    {
        using var stage = Begun();
        // This pause belongs to the test and lasts until the method ends. The board must therefore
        // still be paused and locked two seconds after the free moves were given.
        using var pause = SessionAssistant.main.PauseSession(stage.Game);
        stage.Level.ApplyGoods(new ExtraMoves { Count = 2 });
        stage.Play(2);
        Assert.True(!SessionAssistant.IsPlaying && ControlAssistant.IsLocked);
    }

    [Fact]
    public void The_clock_of_a_try_that_was_given_up_stands_still()
    {
        using var stage = Begun();
        // Loading the same field with a new balance puts a clock of three seconds on the level.
        // The five seconds played later are longer than that, so a clock still running would show.
        LevelLoadController.LoadLevel(LevelLoadController.currFieldData!, new LevelBalance { time = 3 });
        stage.Level.ProcessFirstMove();
        LevelTry.Current!.AskToLeave();
        stage.Await<UIQuitMatch3Window>("QuitMatch3PopUp").ButtonCloseAction();
        var left = stage.Level.TimeLeft;
        stage.Play(5);
        Assert.Equal(left, stage.Level.TimeLeft);
        stage.Window<UITryLevelAgainWindow>("TryLevelAgain").ButtonRetryAction();
        // Steps frame by frame until the new try is open and shows its tasks, for 1200 frames at
        // most. The board must stay locked in each frame, so that no move slips in between the two
        // tries.
        for (var i = 0; i < 1200 && (LevelTry.Current!.IsClosed || HUDController.CurrentStagePhase != HUDController.GameStagePhase.ShowTaskPanel); i++)
        {
            stage.Player.Step();
            Assert.True(ControlAssistant.IsLocked);
        }
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 300)]
    [InlineData(5, 240)]
    public void Who_keeps_losing_is_offered_a_booster_and_pays_what_is_shown(int lostBefore, int price)
    {
        using var stage = Begun(level: 9);
        // The streak is set before the loss that triggers the offer. One earlier loss brings no
        // help, two bring it for 300 coins, and five for 240.
        stage.Player.Progress.LosingStreak = lostBefore;
        stage.LoseLevel().ButtonCloseAction();
        stage.Play(1);
        var help = stage.Window<UIBuyBoosterWindow>("NoobHelp");
        Assert.Equal(price > 0, help.IsWindowVisible());
        if (price == 0) return;
        Assert.Equal(price.ToString(), help.CoinsCount.text.Text);
        stage.Press(help, "panel/buy");
        stage.Play(1);
        // The player starts with 300 coins, so a price of 240 leaves 60. The purchase brings three
        // boosters, selects that type at once and leaves only the window for another try open.
        Assert.Equal((300 - price, 3), (stage.Game.GetCoins(), stage.Game.GetBoosterCount(BoosterType.TwoBombs)));
        Assert.True(stage.Game.IsBoosterSelected(BoosterType.TwoBombs));
        Assert.Equal(["TryLevelAgain"], Open());
    }

    [Fact]
    public void In_a_tutorial_the_moves_are_free()
    {
        using var stage = Begun();
        var offer = stage.LoseLevel();
        offer.SetFUEMode(true);
        Assert.Equal("Free", offer.CoinsCount.text.Text);
        stage.Press(offer, "panel/pay");
        // The press on pay must leave the 300 coins alone and still bring the five moves.
        Assert.Equal((300, 5), (stage.Game.GetCoins(), stage.Level.MovesCount));
    }

    [Fact]
    public void Random_clicks_and_escapes_never_stack_windows_or_unlock_the_board_under_one()
    {
        // The variable is divided by ten, so the default of 40 gives four runs and a value below
        // 10 gives none. The seed stands in the failure message, and with it a run can be
        // repeated.
        for (var seed = 1; seed <= int.Parse(Environment.GetEnvironmentVariable("WILD_BOARDS") ?? "40") / 10; seed++)
        {
            using var stage = Begun(level: 6);
            stage.Game.AddCoins(2000, ignoreSave: true);
            stage.Level.MovesCount = 2;
            var luck = new RandSource(seed);
            for (var i = 0; i < 400 && SceneLoader.IsInLevel && !SceneLoader.IsSwitching; i++)
            {
                Fidget(stage, luck);
                // The last input may have ended the level, and the rules below hold only while it
                // lasts.
                if (!SceneLoader.IsInLevel || SceneLoader.IsSwitching) break;
                var open = Open();
                var isBuying = UIMainController.Instance.IsWindowVisible("BuyBooster");
                // The booster offer counts as one more window, except over the window for another
                // try, where it may stand. Together with "OutOfMoves" it makes two and fails; with
                // "TryLevelAgain" the count stays at one.
                Assert.True(open.Count + (isBuying && !open.Contains("TryLevelAgain") ? 1 : 0) < 2, $"seed {seed}: {string.Join(", ", open)}");
                Assert.True(open.Count == 0 && !isBuying || ControlAssistant.IsLocked, $"seed {seed}: unlocked under {string.Join(", ", open)}");
            }
        }
    }

    static void Fidget(TownStage stage, RandSource luck)
    {
        var buttons = new List<Button>();
        App.FindAll(buttons);
        // Those that give up are rare, or the run would end too soon.
        var givesUp = luck.Int(0, 10) == 0;
        // The pattern covers both names, so close and leave buttons go unless this turn may give
        // up, which is about one in ten. Buttons that cannot be pressed go in any case.
        buttons.RemoveAll(button => !givesUp && button.Name is "close" or "leave" || !button.Interactable);
        // Escape has one chance in six, a button two and a swap one. The rest, and cases whose
        // condition fails, become a click somewhere on the screen.
        switch (luck.Int(0, 6))
        {
            case 0: stage.Escape(); break;
            case 1 or 2 when buttons.Count > 0: Click(buttons[luck.Int(0, buttons.Count)]); break;
            case 3 when !ControlAssistant.IsLocked && SessionAssistant.main.FindMoves() is [var move, ..]:
                // A move that does not lead to the right is taken as one to the top.
                AnimationAssistant.main.SwapChipTo(FieldAssistant.main.GetChip(move.fromX, move.fromY)!, move.toX > move.fromX ? Side.Right : Side.Top);
                break;
            default: ClickAt(new Vector2(luck.Int(340, 940), luck.Int(60, 660))); break;
        }

        // A random pause of some frames lets the next input fall into the middle of an animation
        // as well as after it.
        stage.Player.Step(luck.Int(1, 30));

        // The click goes through the screen position and not to the button itself, so whatever
        // lies on top there receives it, as with a real pointer.
        void Click(Button button) => ClickAt(button.Host.FindUp<Canvas>()!.ToScreen(((UiRect)button.Transform).Center));

        void ClickAt(Vector2 point)
        {
            App.Current.Input.Press(point);
            // One frame passes between press and release, so that the game sees them as two
            // separate states.
            stage.Player.Step();
            App.Current.Input.Release();
        }
    }

    static List<string> Open() => [.. Questions.Where(UIMainController.Instance.IsWindowVisible)];

    /// <summary>After the first move.</summary>
    static TownStage Begun(int level = 1)
    {
        var stage = new TownStage(level);
        stage.EnterLevel();
        stage.Level.ProcessFirstMove();
        return stage;
    }
}
