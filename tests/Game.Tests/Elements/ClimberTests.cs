/*
 * Checks how lizards and stone golems advance from their holes with each move, how they are caught
 * or broken, and how a hidden map is found. Make gives a board of three by three with one hole,
 * for either kind of climber. Move lowers SessionAssistant.MovesCount, which sets the climbers
 * going, and then plays on for a fixed time. Blows go straight to a cell after NextStep.
 */
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Lizards, stone golems and what lies under the grass.</summary>
public sealed class ClimberTests
{
    [Fact]
    public void Lizards_climb_with_every_move_and_the_level_is_lost_when_one_gets_over_the_top()
    {
        using var board = Make(golem: false);
        board.Start();
        Assert.True(board.Settle());
        Assert.Equal(0, Count<Lizard>());
        for (var y = 0; y < 3; y++)
        {
            Move(board);
            Assert.True(board.Chip(1, y)!.Host.Get<Lizard>() != null);
            // The first lizard rises one row with each move while another follows from the hole,
            // up to the limit of two: the counts are 1, 2 and 2. It is then on the top row, so the
            // fourth move takes it over the edge and loses the level.
            Assert.Equal(Math.Min(y + 1, 2), Count<Lizard>());
        }

        Assert.True(SessionAssistant.IsPlaying);
        Move(board);
        Assert.False(SessionAssistant.IsPlaying);
        SessionAssistant.logic!.ApplyGoods(new ReturnLizards { Count = 5 });
        Assert.True(SessionAssistant.IsPlaying && board.Chip(1, 0)!.Host.Get<Lizard>() != null);
        Assert.Equal(9, board.CountChips());
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void No_lizard_runs_away_out_of_a_match_that_the_last_step_has_made()
    {
        using var board = new TestBoard("""
            r y r
            g b r
            """, change: level =>
        {
            foreach (var cell in (ReadOnlySpan<CellData>)[level[0, 0], level[2, 1]]) (cell.lizardBirth, cell.lizardColor) = (true, 3);
            level.lizardSettings = new ClimberSettings { maxOnField = 2, climberLevelTarget = 2 };
            // Both lizards have to be caught for the goal of 2, so a win also says that neither
            // got away.
            level.goal1 = new Goal1 { colorId = 15, count = 2 };
        });
        var logic = board.StartAtRest();
        Move(board);
        Assert.Equal((true, false), (logic.IsWon, logic.HasEscaped));
    }

    [Fact]
    public void A_lizard_is_caught_by_any_match_or_blast()
    {
        using var board = Make(golem: false);
        var logic = board.Start();
        Assert.True(board.Settle());
        Move(board);
        board.NextStep();
        board[1, 0].ProcessExplode();
        board.Play(1);
        Assert.Equal(0, Count<Lizard>());
        Assert.Equal(1, logic.GetTask(15)!.Collected);
    }

    [Fact]
    public void A_golem_hops_to_the_left_and_breaks_in_three_steps()
    {
        using var board = Make(golem: true);
        var logic = board.Start();
        Assert.True(board.Settle());
        Move(board);
        Assert.True(board.Chip(1, 0)!.Host.Get<StoneGolem>() != null);
        Move(board);
        var golem = board.Chip(0, 0)!;
        Assert.True(golem.Host.Get<StoneGolem>() != null);
        // Column 0 has nothing further to the left, so the golem stays where it is on this move.
        Move(board);
        Assert.Same(golem, board.Chip(0, 0));
        for (var hits = 0; hits < 3; hits++)
        {
            Assert.True(golem != null);
            board.NextStep();
            // Two blasts in one step count as one hit, so the golem takes three passes to break
            // and not two.
            board[0, 0].ProcessExplode();
            board[0, 0].ProcessExplode();
            board.Play(0.5f);
        }

        // The variable is never assigned again, so it equals null only because the engine's
        // comparison treats a destroyed object as null.
        Assert.True(golem == null);
        Assert.Equal(1, logic.GetTask(11)!.Collected);
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_map_is_found_when_no_grass_is_left_over_it()
    {
        using var board = new TestBoard("""
            r g b
            g b r
            r g b
            """, change: level =>
        {
            level.hiddenFragments.Add(new HiddenFragment { x = 0, y = 0, type = 1, debrisID = 38 });
            // Rows count from the top here, so the grass lies on 0,0, 1,1 and 2,2 of the board.
            // Clearing 0,0 is not enough, as 1,1 still covers the map. The grass on 2,2 is never
            // cleared and does not hold the map back.
            level.GetCell(0, 2).grass = level.GetCell(1, 1).grass = level.GetCell(2, 0).grass = 1;
        });
        var logic = board.Start();
        Assert.True(board.Settle());
        board.NextStep();
        board[0, 0].ProcessExplode();
        board.Play(1);
        Assert.Equal(0, logic.GetTask(38)!.Collected);
        board.NextStep();
        board[1, 1].ProcessExplode();
        board.Play(2);
        Assert.Equal(1, logic.GetTask(38)!.Collected);
        Assert.True(logic.IsComplete);
        Assert.Equal(0, TestBoard.Field.field.tmaps[1, 1]);
        Assert.Empty(board.Errors);
    }

    static int Count<T>() => TestBoard.Field.ForceCachedItemsList(typeof(T)).Count;

    static void Move(TestBoard board)
    {
        SessionAssistant.MovesCount--;
        board.Play(3);
    }

    /// <summary>A hole in the middle of the bottom row.</summary>
    static TestBoard Make(bool golem) => new("""
        r g b
        g b r
        r g b
        """, change: level =>
    {
        // Row 2 of the level is the bottom row, so climbers appear on 1,0 of the board.
        var hole = level.GetCell(1, 2);
        (hole.lizardBirth, hole.lizardColor) = (true, golem ? 11 : 5);
        level.lizardSettings = new ClimberSettings { maxOnField = 2, climberLevelTarget = 2, isGolem = golem, bornMovesCount = 1 };
        // Lizards get a goal of 2, so catching one does not complete it. For a golem no goal is
        // set here, yet the logic has a task 11 that counts it.
        if (!golem) level.goal1 = new Goal1 { colorId = 15, count = 2 };
    });
}
