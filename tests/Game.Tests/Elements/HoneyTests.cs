/*
 * Lays honey on the lower left cell of a small board and checks what removes it and when it
 * spreads. Count looks for the honey ability in the slots, while the goal's Need is read from the
 * level logic. Growth is driven by lowering SessionAssistant.MovesCount and then playing on.
 */
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class HoneyTests
{
    const int Goal = (int)Match3Engine.Constants.ChipType.Honey;

    /// <summary>
    /// A match of the chip's own cell leaves the honey; a blast or a match beside it takes it off,
    /// and the chip stays and can match again.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Honey_holds_its_chip_until_something_clears_it(bool blast)
    {
        using var board = Make();
        var logic = board.Start();
        var chip = board.Chip(0, 0)!;
        Assert.False(chip.IsMatcheble());
        board.NextStep();
        board[0, 0].OnMatch();
        Assert.Equal(1, TestBoard.Field.field.honey[0, 0]);
        if (blast) board[0, 0].ProcessExplode();
        else board[0, 0].ProcessMatchNear(2);
        board.Play(0.5f);
        Assert.Same(chip, board.Chip(0, 0));
        Assert.True(board[0, 0].GetAbility<HoneyAbility>() == null && chip.IsMatcheble());
        Assert.Equal(0, TestBoard.Field.field.honey[0, 0]);
        Assert.Equal(1, logic.GetTask(Goal)!.Collected);
    }

    [Fact]
    public void Honey_grows_after_a_move_that_cleared_none()
    {
        using var board = Make();
        var logic = board.Start();
        Assert.True(board.Settle());
        // Three moves bring one cell to four, and Need follows the number of cells.
        for (var cells = 1; cells < 4; cells++)
        {
            Assert.Equal(cells, Count());
            Assert.Equal(cells, logic.GetTask(Goal)!.Need);
            SessionAssistant.MovesCount--;
            board.Play(2);
        }

        // A move given back is not a move made, so nothing grows.
        SessionAssistant.MovesCount++;
        board.Play(2);
        Assert.Equal(4, Count());
        SessionAssistant.MovesCount--;
        board.NextStep();
        // Clearing honey within a move stops growth for it: 4 becomes 3.
        board[0, 0].ProcessExplode();
        board.Play(2);
        Assert.Equal(3, Count());
        Assert.Empty(board.Errors);
    }

    static int Count() => TestBoard.Field.allSlots.FindAll(x => x.GetAbility<HoneyAbility>() != null).Count;

    static TestBoard Make() => new("""
        r r g b
        g b r y
        """, change: level =>
    {
        level.GetCell(0, 1).slime = 1;
        level.slimes = new SlimeLikes { count = 1 };
        level.goal1 = new Goal1 { colorId = 5, count = 9 };
    });
}
