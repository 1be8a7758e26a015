/*
 * Puts one special piece between a g and a b, hits it with blasts and matches, and checks whether
 * it breaks, stays or changes and what the first goal counted. Make writes the piece into the
 * level but neither starts nor settles the board, so each test calls Start itself. NextStep or a
 * settled board parts the hits that should count separately. A chip kept in a variable compares
 * equal to null once it is destroyed, which tells it from a new chip in the same cell.
 */
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Chips that matches and blasts treat in their own way.</summary>
public sealed class PieceTests
{
    /// <summary>Those that break, with a goal for them and without.</summary>
    [Theory]
    [InlineData(6, true)]
    [InlineData(6, false)]
    [InlineData(8, true)]
    [InlineData(8, false)]
    [InlineData(1007, true)]
    [InlineData(1007, false)]
    [InlineData(1008, false)]
    [InlineData(1009, false)]
    [InlineData(1012, false)]
    [InlineData(12, false)]
    public void A_match_beside_it_breaks_the_piece(int id, bool wanted)
    {
        // These values make each piece weak enough for a single hit of colour 0. Without a goal
        // for the piece, the goal asks for colour 0 instead and must stay at 0.
        using var board = Make(id, wanted ? id : 0, cell =>
        {
            (cell.hp, cell.toyBoxPowerLevel, cell.colorBallColor) = (1, 0, 0);
            // Earth comes from the ground text and not from an id, so the 12 that Make has written
            // is replaced by -1.
            if (id == 12) (cell.id, cell.ground) = (-1, "GROUND");
        });
        var logic = board.Start();
        // It has a clip that never ends, and none for its end.
        var chip = board.Chip(1, 0)!;
        chip.animations = null;
        chip.animController!.Play("ChipIdle");
        board.NextStep();
        // Match and blast fall in the same step, so the goal must count 1 and not 2.
        board[1, 0].ProcessMatchNear(0);
        board[1, 0].ProcessExplode();
        Assert.True(board.Settle());
        Assert.True(chip == null && board.Chip(1, 0) == null);
        Assert.Equal(wanted ? 1 : 0, logic.TaskList[0].Collected);
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void Ice_protects_a_piece()
    {
        using var board = Make(6, 6, cell => cell.ice = 1);
        board.Start();
        // The first hit takes the ice, the second breaks the piece; the check at the start of the
        // second round shows that it outlived the first.
        for (var hits = 0; hits < 2; hits++)
        {
            Assert.True(board.Chip(1, 0) != null);
            board.NextStep();
            board[1, 0].ProcessMatchNear(0);
            Assert.True(board.Settle());
        }

        Assert.True(board.Chip(1, 0) == null);
    }

    [Fact]
    public void A_cap_gives_its_moves_once()
    {
        using var board = Make(8, 0, cell => cell.countFreeMoves = 5);
        board.Start();
        // Set after Start, so that the sum is known: 3 and the 5 of the cap give 8.
        SessionAssistant.MovesCount = 3;
        board.NextStep();
        board[1, 0].ProcessExplode();
        board.Play(3);
        Assert.Equal(8, SessionAssistant.MovesCount);
    }

    [Theory]
    [InlineData(7, 8)]
    [InlineData(50, 50)]
    [InlineData(1003, 1003)]
    [InlineData(1006, 1006)]
    public void What_is_carried_leaves_only_through_a_collector(int id, int goal)
    {
        // The piece lies on its collector from the beginning and leaves while the board settles.
        // Id 1006 gets no collector, and then neither a blast nor a match may remove it. Id 7 is
        // counted under goal 8, the others under their own id.
        using var board = Make(id, goal, cell => cell.collector = id != 1006);
        var logic = board.Start();
        if (id == 1006)
        {
            board.NextStep();
            board[1, 0].ProcessExplode();
            board[1, 0].ProcessMatch(true, true, true);
            Assert.True(board.Settle());
            Assert.True(board.Chip(1, 0) != null);
            return;
        }

        Assert.True(board.Settle());
        Assert.True(board.Chip(1, 0) == null);
        Assert.Equal(1, logic.TaskList[0].Collected);
    }

    [Fact]
    public void A_frozen_mushroom_waits_on_its_collector()
    {
        using var board = new TestBoard("""
            .
            .
            """, change: level => (level.GetCell(0, 0).id, level.GetCell(0, 1).collector) = (1003, true));
        board.Start();
        var mushroom = board.Chip(0, 1)!;
        // The blast freezes the mushroom, so it stays in the upper cell instead of dropping to the
        // collector below. After two steps with a match beside it, it falls and leaves the board
        // empty.
        board[0, 1].ProcessExplode();
        board.Play(1);
        Assert.Same(mushroom, board.Chip(0, 1));
        for (var i = 0; i < 2; i++)
        {
            board.NextStep();
            board[0, 1].ProcessMatchNear(0);
            board.Step();
        }

        Assert.True(board.Settle());
        Assert.Equal(0, board.CountChips());
    }

    [Fact]
    public void An_ice_bomb_bursts_when_its_moves_have_run_out()
    {
        using var board = Make(1011, 0, cell => (cell.hp, cell.IceBombMoveDelay) = (2, 2));
        board.Start();
        var bomb = board.Chip(1, 0)!;
        // Two blasts without a step between them cost one point, so 2 becomes 1 and the bomb lives
        // on.
        board[1, 0].ProcessExplode();
        board[1, 0].ProcessExplode();
        Assert.True(board.Settle());
        Assert.Equal(1, ((IceBomb)bomb).HP);
        SessionAssistant.MovesCount--;
        Assert.True(board.Settle());
        Assert.Same(bomb, board.Chip(1, 0));
        // The second move uses up the delay of 2. The bomb is gone, and ice lies on the chips of
        // the whole row, including the one that took its place.
        SessionAssistant.MovesCount--;
        Assert.True(board.Settle());
        for (var x = 0; x < 3; x++) Assert.True(board.Chip(x, 0)!.GetAbility<IceAbility>() != null);
        Assert.True(bomb == null);
    }

    /// <summary>
    /// The ball has colour 2: a match of 2 beside it takes it and counts 1, a match of 1 does
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(1, false)]
    public void A_ball_goes_with_its_own_colour(int color, bool goes)
    {
        using var board = Make(1008, 1008, cell => cell.colorBallColor = 2);
        var logic = board.Start();
        board[1, 0].ProcessMatchNear(color);
        Assert.True(board.Settle());
        Assert.Equal(goes, board.Chip(1, 0) == null);
        Assert.Equal(goes ? 1 : 0, logic.TaskList[0].Collected);
    }

    [Fact]
    public void Only_blasts_crack_the_stone_around_a_heart()
    {
        using var board = Make(1012, 1012, cell => cell.hp = 5);
        var logic = board.Start();
        // Each round hits twice with one kind, starting from 5. Two matches take it to 3, two
        // blasts count once and give 2, matches then do nothing, blasts give 1, and a match
        // finishes it. A change to the stages of the heart has to keep this order.
        foreach (var (blast, left) in new[] { (false, 3), (true, 2), (false, 2), (true, 1), (false, 0) })
        {
            var heart = (HeartBox)board.Chip(1, 0)!;
            for (var i = 0; i < 2; i++)
                if (blast) board[1, 0].ProcessExplode();
                else board[1, 0].ProcessMatchNear(0);
            Assert.Equal(left, heart._healthPoint);
            board.Play(0.2f);
        }

        Assert.True(board.Settle());
        Assert.Equal(1, logic.TaskList[0].Collected);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_toy_box_counts_only_with_a_toy(bool toy, int counted)
    {
        using var board = Make(1009, 1009, cell => (cell.toyInside, cell.toyBoxPowerLevel) = (toy, 5));
        var logic = board.Start();
        // Three rounds open the box. The further hits in a round, even the one after 0.3 seconds,
        // must not count because no new step has begun; otherwise the box would be gone before the
        // third round.
        for (var hits = 0; hits < 3; hits++)
        {
            Assert.True(board.Chip(1, 0) != null);
            board.NextStep();
            board[1, 0].ProcessExplode();
            board[1, 0].ProcessMatchNear(0);
            board.Play(0.3f);
            board[1, 0].ProcessMatchNear(0);
        }

        Assert.True(board.Settle());
        Assert.True(board.Chip(1, 0) == null);
        Assert.Equal(counted, logic.TaskList[0].Collected);
    }

    [Fact]
    public void A_flower_takes_part_in_matches_of_all_its_colours()
    {
        using var board = new TestBoard("""
            r+ r+ r+
            r  r  r
            """, change: level =>
        {
            (level.GetCell(1, 1).id, level.GetCell(1, 1).coloredItemTargetColors) = (1001, "0,3");
            level.goal1 = new Goal1 { colorId = 1001, count = 9 };
        });
        var logic = board.Start();
        var flower = (ColoredItem)board.Chip(1, 0)!;
        board.Play(2);
        // The row of r has matched with the flower's first colour, 0. That counted 1, and the
        // flower now stands for colour 3 and shows its label.
        Assert.Equal(3, flower.id);
        Assert.Equal("board/ColorBottle-label-3", flower.sign.Sprite!.Name);
        Assert.Equal(1, logic.TaskList[0].Collected);
        board.NextStep();
        // The blast neither changes the flower nor uses up the step, so the match that follows
        // within the same step still takes the last colour.
        board[1, 0].ProcessExplode();
        Assert.Equal(3, flower.id);
        board[1, 0].ProcessMatch(true, true, true);
        Assert.True(board.Settle());
        Assert.True(flower == null && board.Chip(1, 0) != null && !board[1, 0].locked);
        Assert.Equal(2, logic.TaskList[0].Collected);
    }

    /// <summary>
    /// Plain earth goes with one hit and earth with double stones with three. The diamonds take one
    /// hit as well but add 2 to the goal.
    /// </summary>
    [Theory]
    [InlineData("GROUND", 1, 0)]
    [InlineData("GROUND_DOUBLE_STONES", 3, 0)]
    [InlineData("GROUND_DOUBLE_DIAMONDS", 1, 2)]
    public void Earth_loses_its_stones_first(string ground, int hits, int diamonds)
    {
        using var board = Make(12, 0, cell => (cell.id, cell.ground) = (-1, ground));
        var logic = board.Start();
        for (; hits > 0; hits--)
        {
            Assert.True(board.Chip(1, 0)!.Host.Get<Ground>() != null);
            board[1, 0].ProcessMatchNear(0);
            Assert.True(board.Settle());
        }

        Assert.True(board.Chip(1, 0) == null);
        // The level may have no task for 12, which is read as 0 diamonds.
        Assert.Equal(diamonds, logic.GetTask(12)?.Collected ?? 0);
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_bomb_lies_in_the_earth()
    {
        using var board = Make(12, 0, cell => (cell.id, cell.ground, cell.bombPower) = (-1, "GROUND_WITH_BOMB", 2));
        board.Start();
        board[1, 0].ProcessExplode();
        Assert.True(board.Settle());
        // The earth is gone after one blast, and the bomb it held, with id 22, lies in the cell
        // unexploded.
        Assert.Equal(22, board.Chip(1, 0)!.id);
    }

    static TestBoard Make(int id, int goal, Action<CellData>? change = null)
    {
        var board = new TestBoard("g . b", change: level =>
        {
            // The id is written before the change runs, so a test can replace it, as those for
            // earth do. The goal comes last and asks for 2, so a single piece does not complete
            // it.
            level.GetCell(1, 0).id = id;
            change?.Invoke(level.GetCell(1, 0));
            level.goal1 = new Goal1 { colorId = goal, count = 2 };
        });
        return board;
    }
}
