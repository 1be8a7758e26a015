/*
 * Plays real levels in a headless app with a simple player and compares the outcome as text. Play
 * loads the scene, then takes turns: Rest waits for a still board, FindMoves offers swaps, and the
 * one with the highest potential is made. The text collects the moves and the result, so two equal
 * texts mean two equal games.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Whole levels, from their files to their end, through the same scene as in the window.</summary>
public sealed class LevelPlayTests
{
    [Fact]
    public void A_level_is_played_to_its_end_and_a_seed_repeats_it_exactly()
    {
        // The same seed must give the same text when the scene is drawn each frame and when the
        // app isn't watched. Another seed must differ, or the comparison would prove nothing.
        var first = Play(level: 1, seed: 11);
        Assert.Equal(first, Play(level: 1, seed: 11));
        Assert.Equal(first, Play(level: 1, seed: 11, drawn: true));
        Assert.Equal(first, Play(level: 1, seed: 11, watched: false));
        Assert.NotEqual(first, Play(level: 1, seed: 12));
        Assert.Matches("(won|lost)$", first);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Levels_can_be_won(int level)
    {
        // One win among seeds 1 to 11 is enough, since the greedy player may well lose a level
        // that can be won.
        for (var seed = 1; seed < 12; seed++)
            if (Play(level, seed).EndsWith("won"))
                return;
        Assert.Fail($"nobody wins level {level}");
    }

    /// <summary>Makes the best move until the level is over.</summary>
    static string Play(int level, int seed, bool drawn = false, bool watched = true)
    {
        using var app = App.Headless(seed);
        app.Watched = watched;
        if (drawn) new SceneObject("painter").Add<EachFrame>().Call = () => app.DrawList();
        // The painter is kept before the scene is loaded, or the change of scene would take it
        // away.
        if (drawn) Scenes.Keep(App.FindObject("painter")!);
        Scenes.Load("Match3Scene");
        Step(app, 2);
        if (level > 1) LevelLoadController.LoadLevel(level);
        var logic = (CollectLevelLogic)SessionAssistant.logic!;
        var session = SessionAssistant.main;
        var story = "";
        for (var turn = 0; !logic.IsFinished && logic.FailsCount == 0; turn++)
        {
            Assert.True(turn < 300, $"{story}has no end");
            Assert.True(Rest(app), $"{story}and the board never rests");
            var moves = session.FindMoves();
            // No swap is made when the goal is reached, the moves are used up or none is possible.
            // The level gets half a second to end or shuffle, and the turn still counts towards
            // the limit of 300.
            if (logic.IsComplete || logic.MovesCount == 0 || moves.Count == 0)
            {
                // A board with a bomb has a move all the same.
                if (moves.Count == 0 && TestBoard.Field.allChips.Find(x => x.powerup == Chip.PowerupType.Bomb) is { } bomb)
                {
                    SessionAssistant.EventCount++;
                    // This is no swap, so the move is taken here, and only if the bomb really went
                    // off.
                    if (bomb.ActivatePowerup()) SessionAssistant.MovesCount--;
                }

                Step(app, 30);
                continue;
            }

            var best = moves[0];
            foreach (var move in moves)
                if (move.potencial > best.potencial)
                    best = move;
            story += $"{best.fromX}{best.fromY} ";
            AnimationAssistant.main.SwapChipTo(
                FieldAssistant.main.GetChip(best.fromX, best.fromY)!, best.fromX < best.toX ? Side.Right : Side.Top);
        }

        var goal = logic.GetMainTaskList()[0];
        story += $"{goal.Collected} of {goal.Need}, {HUDController.GetScore()} points, {logic.MovesCount} moves ";
        if (logic.FailsCount > 0) return story + "lost";
        // The bonus phase runs on after the win, and coinsFinal is read when it is over or after
        // 6000 frames.
        for (var i = 0; i < 6000 && session.isPlaying; i++) Step(app, 1);
        return story + $"{logic.coinsFinal} coins, won";
    }

    static bool Rest(App app)
    {
        for (int still = 0, i = 0; i < 3000; i++)
        {
            Step(app, 1);
            // A single busy frame sets the count back to 0, so 22 still frames in a row are
            // needed. Short pauses between falls don't pass as rest.
            still = SessionAssistant.main.CanIFinish() || !SessionAssistant.main.isPlaying ? still + 1 : 0;
            if (still > 21) return true;
        }

        return false;
    }

    static void Step(App app, int frames)
    {
        for (var i = 0; i < frames; i++) app.Step(1 / 60f);
    }

    sealed class EachFrame : Behaviour
    {
        public Action? Call;

        protected override void OnLateTick() => Call!();
    }
}
