/*
 * Drives the game through a TownStage of its own in each test and checks where the player stands
 * afterwards: in the next level, in the same one again, or in the town. The stage does most of the
 * waiting; a test presses buttons or calls a component's method, lets time pass and compares what
 * SceneLoader, FieldAssistant and the windows report. Much of that is static state, so a stage has
 * to be disposed before another one starts.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>The ways from one level into the next, or into the same one, that leave out the town.</summary>
public sealed class NextLevelTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Where_the_game_is_set_so_a_win_leads_to_the_window_of_the_next_level(bool plays)
    {
        using var stage = new TownStage();
        stage.Game.GameSettings.useNextButtonInMatch3 = true;
        stage.EnterLevel();
        stage.Press(stage.WinLevel(), "panel/next");
        var next = stage.Await<UIMatch3TaskWindow>("TasksForLevel");
        // The window for level 2 opens while level 1 is still the loaded scene, so the way has not
        // led through the town.
        Assert.Equal(("Level 2", true), (next.LevelNum.Text, SceneLoader.IsInLevel));

        stage.Press(next, plays ? "panel/play" : "panel/close");
        stage.Play(4);
        if (plays) stage.AwaitMoves();
        // Playing on means being in a level with the HUD's elements off, closing means the
        // reverse. The window is gone either way.
        Assert.Equal((plays, plays, false), (SceneLoader.IsInLevel, !UIGameWindow.Current!.hudElements.Active, next.IsWindowVisible()));
        if (plays) Assert.Equal("st002", FieldAssistant.main.fieldData.LevelId);
        Assert.Equal((2, 1, 5), (stage.Game.GetMatch3Level(), stage.Game.GetStars(), stage.Game.GetHearts()));
    }

    [Fact]
    public void The_last_level_of_a_series_leads_to_the_town_all_the_same()
    {
        using var stage = new TownStage();
        stage.Game.GameSettings.useNextButtonInMatch3 = true;
        stage.EnterLevel();
        // The win takes the player from level 1 to 2, which is now the limit of the series, so the
        // result offers quitting but no next level.
        stage.Game.GameSettings.maxMatch3Levels.Find(x => x.type == Match3Type.Default)!.level = 2;
        var result = stage.WinLevel();
        Assert.Equal((true, false), (result.quitButton.Active, result.nextButton.Active));
        Assert.True(HUDController.Instance!.BoxPanel.Active);
    }

    [Fact]
    public void A_testers_button_leads_from_a_level_straight_to_the_town()
    {
        using var stage = new TownStage();
        stage.EnterLevel();
        new SceneObject("button").Add<TestLoadSaveButton>().onLoadGArden();
        stage.Play(4);
        Assert.Equal((false, true), (SceneLoader.IsInLevel, SceneLoader.IsAtRest));
    }

    [Fact]
    public void The_window_before_a_level_knows_its_boosters_by_kind()
    {
        using var stage = new TownStage();
        var window = stage.AskForLevel();
        Assert.Equal(BoosterType.Lightning, window.GetBoosterElementByType(BoosterType.Lightning)!.boosterType);
        Assert.True(window.GetBoosterElementByType(BoosterType.Hammer) == null);
    }

    [Fact]
    public void After_a_video_the_level_begins_anew_without_the_clouds()
    {
        using var stage = new TownStage();
        stage.EnterLevel();
        // Read before the loss, because LoseLevel sets the count to 0.
        var moves = stage.Level.MovesCount;
        stage.LoseLevel().ButtonCloseAction();
        Assert.False(HUDController.Instance!.BoxPanel.Active);
        stage.Await<UITryLevelAgainWindow>("TryLevelAgain").ButtonAdvertisementAction();
        // No time has passed since the call, so the level begins anew without a change of scene.
        Assert.True(SceneLoader.IsAtRest);
        stage.AwaitMoves();
        Assert.Equal((moves, true), (stage.Level.MovesCount, FieldCamera.IsFieldShown));
    }

    [Fact]
    public void A_button_for_leaving_brings_the_player_to_the_town_from_where_the_next_level_can_be_loaded()
    {
        using var stage = new TownStage();
        stage.EnterLevel();
        new SceneObject("exit").Add<ExitMatch3LevelButton>().ExitLevel();
        stage.Play(3);
        Assert.False(SceneLoader.IsInLevel);

        // Leaving wins nothing, so the level is raised by hand: 1 becomes 2, and the field loaded
        // is st002.
        stage.Game.AddMatch3Level();
        LevelLoadController.LoadNextLevel();
        stage.Play(2);
        stage.AwaitMoves();
        Assert.Equal("st002", FieldAssistant.main.fieldData.LevelId);
    }
}
