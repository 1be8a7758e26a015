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
        var coins = stage.Game.GetCoins();
        var result = stage.WinLevel();
        stage.Press(result, "panel/play");
        Assert.Equal("Level 2", stage.Await<UIMatch3TaskWindow>("TasksForLevel").LevelNum.Text);
        Assert.Equal(2, stage.Game.GetMatch3Level());
        Assert.Equal(1, stage.Game.GetStars());
        Assert.True(stage.Game.GetCoins() > coins);

        var owned = (stage.Game.GetCoins(), stage.Game.GetStars(), stage.Game.GetHearts());
        stage.Restart();
        Assert.Equal("Level 2", stage.Await<UIMatch3TaskWindow>("TasksForLevel").LevelNum.Text);
        Assert.Equal(owned, (stage.Game.GetCoins(), stage.Game.GetStars(), stage.Game.GetHearts()));
    }

    [Fact]
    public void A_level_given_up_costs_one_life_and_begins_anew()
    {
        using var stage = new TownStage();
        stage.EnterLevel();
        var lost = stage.LoseLevel();
        stage.Press(lost, "panel/close");
        stage.Play(0.5f);
        Assert.True(lost.IsWindowCompletelyOpen());
        stage.Press(lost, "panel/warning/leave");
        var again = stage.Await<UITryLevelAgainWindow>("TryLevelAgain");
        Assert.Equal(4, stage.Game.GetHearts());

        var board = FieldOf(stage);
        stage.Press(again, "panel/play");
        stage.Play(2);
        stage.AwaitMoves();
        Assert.NotSame(board, FieldOf(stage));
        Assert.True(stage.Level.MovesCount > 0);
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
        stage.Play(MathF.Min(seconds, 20));
        if (seconds > 20)
        {
            stage.Window<UILevelCompleteWindow>("LevelComplete").ButtonContinueAction();
            stage.Play(seconds - 20);
        }

        stage.Restart();
        Assert.Equal((2, 1, 5, coins + 50), (stage.Game.GetMatch3Level(), stage.Game.GetStars(), stage.Game.GetHearts(), stage.Game.GetCoins()));
    }

    static object FieldOf(TownStage stage) => Match3Engine.FieldAssistant.main.field;
}
