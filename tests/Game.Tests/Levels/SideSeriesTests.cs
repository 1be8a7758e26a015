/*
 * Plays levels of the side series from the town and back, and checks what each pays: a step on a
 * card, coins for a quest, or a season's currency and gift. Arrive makes a town whose main series
 * stands at level 19. Each test then opens the window before the level by that series' own button,
 * and Win goes on from there through a forced victory to the town. PutAway clears scenes and
 * windows that would stand in the way of the next press.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>A level of each side series, from its button in the town to what it pays.</summary>
public sealed class SideSeriesTests
{
    const int MainLevel = 19;

    [Fact]
    public void A_training_level_brings_its_card_one_step_further()
    {
        using var stage = Arrive();
        stage.App.Press(stage.OpenJournal("training").trainingContainer.GetAllItems()["sentence"].play.Transform);
        Win(stage, new(Match3Type.Training, "sentence"), level: 1);

        // The restart makes sure that the card's progress is read from what was saved.
        stage.KillAndStart();
        Assert.Equal("1/3", stage.OpenJournal("training").trainingContainer.GetAllItems()["sentence"].currentProgress.Text);
    }

    [Fact]
    public void Two_levels_of_an_animal_area_pay_for_its_first_quest()
    {
        using var stage = Arrive();
        stage.Game.Journal.UnlockAnimalArea("zebras");
        for (var level = 1; level <= 2; level++)
        {
            stage.App.Press(stage.OpenJournal("animals").animalJournal.areaPart.Transform.Child("play")!);
            Win(stage, new(Match3Type.Area, "zebras"), level);
        }

        stage.OpenJournal("animals");
        stage.PressRow("mirror");
        stage.AwaitScene();
        stage.FinishScene();
        // No coins are left in the area, so the pay of two levels is spent in full on this quest.
        Assert.Equal((Quest.State.Complete, 0), (stage.StateOf("mirror"), stage.Game.AnimalAreaController.GetData("zebras")!.currentCoins));
    }

    [Theory]
    [InlineData("autumn", 10, SoftCurrencyType.Hallowen)]
    [InlineData("winter", 12, SoftCurrencyType.NewYear2017)]
    public void Two_levels_of_a_season_pay_its_currency_and_its_first_gift(string id, int month, SoftCurrencyType currency)
    {
        using var stage = Arrive();
        var window = "EventPopup" + id;
        // The season depends on the date, so the clock is set before the game starts again.
        stage.App.Utc = new DateTime(2026, month, 5, 12, 0, 0, DateTimeKind.Utc);
        stage.KillAndStart();
        for (var level = 1; level <= 2; level++)
        {
            PutAway(stage, but: window);
            // The season's window may have opened by itself; only if it hasn't is it opened by its
            // notification in the town.
            if (stage.App.IsClosed(window)) stage.App.Press(UIGameWindow.Current!.Host.Find<UIEventNotification>()!.Transform);
            stage.App.Press(window, "panel/play");
            Win(stage, new(Match3Type.Event, id), level, awaited: window);
            Assert.Equal(5 * level, stage.Game.GetCurrency(currency));
        }

        stage.App.Press(window, "panel/gift1");
        // The two levels have brought 5 each, so the gift adds the other 10.
        Assert.Equal(20, stage.Game.GetCurrency(currency));
    }

    static StoryStage Arrive()
    {
        var stage = new StoryStage("stairs");
        stage.App.Progress.Match3Level = stage.App.Progress.MaxMatch3Level = MainLevel;
        stage.Story.SaveProgress();
        return stage;
    }

    /// <summary>From the window before the level back into the town. It pays coins, and leaves the main levels and the story's stars alone.</summary>
    static void Win(StoryStage stage, LevelSeries series, int level, string awaited = "")
    {
        var (app, coins) = (stage.App, stage.Game.GetCoins());
        app.Press(UIConstants.WINDOW_TASK_FOR_LEVEL, "panel/play");
        // SessionAssistant.main can still be null while the scene loads, so it is tested before
        // its member is read.
        app.Until(() => SceneLoader.IsInLevel && SessionAssistant.main != null && SessionAssistant.main.enableUserMoveRound, "the level doesn't begin");
        // Read separately by series and number, to prove that the button led to this very level:
        // the goals, moves and number shown must all agree with it.
        var (data, balance) = LevelLoadController.ReadLevel(series, level)!.Value;
        Assert.Equal(LevelLoadController.GetTasks(data), LevelLoadController.GetTasks(LevelLoadController.currFieldData!));
        Assert.Equal(balance.steps, SessionAssistant.MovesCount);
        Assert.Equal($"Level {level}", HUDController.Instance!.ProgressPanel.LevelNumLabel.Text);

        SessionAssistant.logic!.ForceWin();
        var result = app.Await<UILevelCompleteWindow>(UIConstants.WINDOW_COMPLETE_LEVEL, seconds: 90);
        Assert.Equal(series.Type == Match3Type.Area, result.iconStar.Host.Active);
        // What a season's level pays is counted in place of the story's stars, and so are those of an animal area.
        var purse = HUDController.Instance.currencyController.items.Values.Where(x => x.Host.Active).Select(x => x.type);
        Assert.DoesNotContain(SoftCurrencyType.Stars, purse);
        Assert.Equal(series.Type == Match3Type.Area, HUDController.Instance.homeStars.Host.Active);
        // A season's level shows its own currency beside the one that the others show alone.
        Assert.Equal(series.Type == Match3Type.Event ? 2 : 1, purse.Count());
        app.Play(2);
        app.Press(UIConstants.WINDOW_COMPLETE_LEVEL, "panel/play");
        app.Until(() => app.IsInTown, "the town doesn't come back");
        PutAway(stage, but: awaited);
        // Only the series that was played moves on, to the level after this one; the main level
        // and the stars stay as they were.
        Assert.Equal((MainLevel, 0, level + 1), (stage.Game.GetMatch3Level(), stage.Game.GetStars(), stage.Game.GetMatch3Level(series.Key, series.Type)));
        // The balance gives the least that is paid, as a win may bring more coins on top.
        Assert.True(stage.Game.GetCoins() >= coins + balance.coins);
    }

    /// <summary>Whatever the town has to tell at its level.</summary>
    static void PutAway(StoryStage stage, string but)
    {
        // Goes round ten times with a pause in each, since closing one window or ending a scene
        // may bring up the next.
        for (var i = 0; i < 10; i++)
        {
            while (ActionManager.IsPlaying) ActionManager.Instance!.NextStage();
            stage.App.Play(0.6f);
            var top = UIMainController.Instance.GetTopActiveWindowNameId();
            // The town's own display and the window that the caller waits for stay open; whatever
            // else is on top gets closed.
            if (top != UIConstants.WINDOW_GAME_UI && top != but) UIMainController.Instance.FindWindow(top)?.CloseWindow();
        }
    }
}
