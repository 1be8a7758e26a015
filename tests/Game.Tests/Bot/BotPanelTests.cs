/*
 * Steers a running bot from outside, as a tester would, and checks that the board obeys. The
 * constructor enters a level, waits until moves are possible and lets the bot play for a while, so
 * every test starts in the middle of its work. EventCount serves as the sign of life: it stands
 * still after a stop and grows again afterwards.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What a tester can tell the auto-player in the middle of a level.</summary>
public sealed class BotPanelTests : IDisposable
{
    readonly TownStage stage = new();
    readonly Match3Engine.Bot bot;

    public BotPanelTests()
    {
        stage.EnterLevel();
        stage.AwaitMoves();
        // Goals this high keep the level from being won while the bot is still needed.
        foreach (var task in stage.Level.TaskList) task.Need = 1000;
        bot = SessionAssistant.main.Host.Add<Match3Engine.Bot>();
        bot.Work();
        stage.Play(3);
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_stop_it_goes_on_with_the_same_board(bool countsAnew)
    {
        var level = stage.Level;
        bot.Stop();
        // What was already moving when the bot stopped may finish first; the count is taken after
        // that.
        stage.Play(3);
        var steps = SessionAssistant.EventCount;
        stage.Play(3);
        Assert.Equal(steps, SessionAssistant.EventCount);

        if (countsAnew) bot.ReloadLevel();
        else bot.Resume();
        stage.Play(3);

        Assert.Same(level, stage.Level);
        Assert.True(SessionAssistant.EventCount > steps);
    }

    [Fact]
    public void It_leaves_for_the_town_at_the_usual_speed()
    {
        bot.ForcePauseGame();
        stage.Play(4);
        Assert.Equal((false, 1), (SceneLoader.IsInLevel, Match3Engine.Bot.StepsPerPicture));
    }

    [Fact]
    public void It_shows_the_pickaxe_on_a_cell_and_nothing_beside_the_board()
    {
        var slot = FieldAssistant.main.allSlots[0];
        // The cell outside comes first: it must neither throw nor leave a mark, so that one slot
        // is left with the ability.
        bot.CreateEmoteHammer(-1, -1);
        bot.CreateEmoteHammer(slot.x, slot.y);
        Assert.Same(slot, Assert.Single(FieldAssistant.main.allSlots, x => x.GetAbility<EmoteAbility>() != null));
    }
}
