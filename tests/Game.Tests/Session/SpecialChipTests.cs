/*
 * Checks the blast shapes as lists of cells, then sets off bombs, rainbows and a rocket on a full
 * board of 81 chips and counts what is left. Full makes that board and stops the session's own
 * work, so that a count shows what was hit and not what fell together later. PutBomb also moves
 * the session on by a step, because a bomb doesn't go off in the step that made it. The moves
 * start at 10, so 9 means that one was paid.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Bombs, rainbows, rockets, and what two of them do together.</summary>
public sealed class SpecialChipTests
{
    const int Size = 9;
    const int Middle = 4;

    [Theory]
    [InlineData(0, 5, 40)]
    [InlineData(1, 21, 48)]
    [InlineData(2, 37, 64)]
    [InlineData(3, 69, 76)]
    public void Blasts_are_discs_with_rings_around_that_shake(int radius, int cells, int shaken)
    {
        var hit = Cells(Match3Engine.Constants.GetExplosionMap1(radius)!);
        var ring = Cells(Match3Engine.Constants.GetImpulseMap1(radius)!);
        Assert.Equal(cells, hit.Count);
        Assert.Equal(shaken, ring.Count);
        // No cell is both hit and shaken.
        Assert.Empty(hit.Intersect(ring));
        var farthest = hit.Max(x => x.X * x.X + x.Y * x.Y);
        // A ring cell may be as far away as the farthest cell of the disc, but not nearer. For
        // radius 0 it has to lie farther out than the four direct neighbours, whose squared
        // distance is 1.
        Assert.All(ring, x => Assert.True(x.X * x.X + x.Y * x.Y > (radius == 0 ? 1 : farthest - 1)));
    }

    [Theory]
    [InlineData(0, 0, 23)]
    [InlineData(1, 0, 37)]
    [InlineData(1, 1, 53)]
    [InlineData(2, 0, 51)]
    [InlineData(2, 1, 65)]
    [InlineData(2, 2, 79)]
    [InlineData(3, 0, 81)]
    [InlineData(3, 1, 93)]
    [InlineData(3, 2, 105)]
    [InlineData(3, 3, 141)]
    public void Two_bombs_reach_across_the_board(int a, int b, int cells)
    {
        // The last argument turns the shape: 1 lies along x, 0 along y. The radii are handed over
        // in the other order as well, so the comparison below also shows that their order doesn't
        // matter.
        var sideways = Match3Engine.Constants.GetExplosion(b, a, 1)!.Shape;
        var upright = Match3Engine.Constants.GetExplosion(a, b, 0)!.Shape;
        Assert.Equal(cells, sideways.Distinct().Count());
        // With x and y exchanged, the lying shape has to equal the upright one. Order makes the
        // comparison independent of the sequence, but a cell listed twice would still have to be
        // there twice in both.
        Assert.Equal(sideways.Select(x => (x.Y, x.X)).Order(), upright.Order());
        Assert.Contains((10, 0), sideways);
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 21)]
    [InlineData(2, 37)]
    [InlineData(3, 69)]
    public void A_bomb_clears_its_disc(int radius, int cells)
    {
        using var board = Full();
        PutBomb(board, Middle, Middle, radius).DestroyChip();
        board.Play(1);
        Assert.True(board.Settle());
        // Around (4, 4) even the largest disc lies wholly on the board: radius 3 leaves 81 - 69 =
        // 12 chips.
        Assert.Equal(Size * Size - cells, board.CountChips());
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_bomb_doesnt_go_off_in_the_step_that_made_it()
    {
        using var board = Full();
        var bomb = Field.AddPowerup(Middle, Middle, 1, 0, 0);
        // No NextStep comes between making the bomb and destroying it, unlike in PutBomb, so the
        // call has no effect and all 81 chips stay.
        bomb.DestroyChip();
        Assert.True(board.Settle());
        Assert.Equal(Size * Size, board.CountChips());
        Assert.False(bomb.IsDestroing);
    }

    [Fact]
    public void Two_swapped_bombs_clear_a_row_and_cost_one_move()
    {
        using var board = Full();
        PutBomb(board, Middle, Middle, 0);
        PutBomb(board, Middle + 1, Middle, 0);
        board.NextStep();
        board.Swap(Middle, Middle, Side.Right);
        Assert.True(board.Settle());
        // One bomb, the row, and the disc's two more cells. What fell into the cell that was left is in the row, too.
        Assert.Equal(Size * Size - 1 - Size - 2, board.CountChips());
        Assert.Equal(9, SessionAssistant.MovesCount);
    }

    [Fact]
    public void A_rainbow_takes_the_colour_that_it_was_swapped_with()
    {
        using var board = Full();
        var color = board.Chip(Middle + 1, Middle)!.id;
        // The cell has to be emptied before the rainbow is put into it.
        Field.GetChip(Middle, Middle)!.HideChip();
        Field.GetNewRainbow(Middle, Middle, board[Middle, Middle].Transform.Position, false, 0, 0);
        board.Play(0.5f);
        board.NextStep();
        // Counted while the rainbow is on the board; the 1 is the rainbow itself, which goes as
        // well. What remains must be exactly the chips of other colours.
        var others = board.CountChips(chip => chip.id != color) - 1;
        board.Swap(Middle, Middle, Side.Right);
        Assert.True(board.Settle());
        Assert.Equal(0, board.CountChips(chip => chip.id == color));
        Assert.Equal(others, board.CountChips());
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void Two_rainbows_clear_the_board()
    {
        using var board = Full();
        foreach (var x in new[] { Middle, Middle + 1 })
        {
            Field.GetChip(x, Middle)!.HideChip();
            Field.GetNewRainbow(x, Middle, board[x, Middle].Transform.Position, false, 0, 0);
        }

        board.Play(0.5f);
        board.NextStep();
        board.Swap(Middle, Middle, Side.Right);
        Assert.True(board.Settle());
        Assert.Equal(0, board.CountChips());
        // Both rainbows go for the price of one move.
        Assert.Equal(9, SessionAssistant.MovesCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_rainbow_with_a_bomb_makes_more_bombs_and_sets_them_off(bool tied)
    {
        using var board = Full();
        Field.GetChip(Middle, Middle)!.HideChip();
        Field.GetNewRainbow(Middle, Middle, board[Middle, Middle].Transform.Position, false, 0, 0);
        PutBomb(board, Middle + 1, Middle, 0);
        var others = Field.allChips.FindAll(chip => chip.powerup == Chip.PowerupType.None);
        // Chips that can't become bombs have to match again afterwards.
        foreach (var chip in others) chip.LockSwap = tied;
        board.NextStep();
        board.Swap(Middle, Middle, Side.Right);
        Assert.True(board.Settle());
        Assert.Equal(0, board.CountChips(chip => chip.id is 21 or 25));
        // The limit is 81 - 8 = 73 chips. Tied, more than that stay; otherwise the new bombs have
        // to bring the count down to 73 or less.
        Assert.Equal(tied, board.CountChips() > Size * Size - 8);
        Assert.All(others, chip => Assert.True(chip == null || !chip.LockMatch));
        // -1 is the value at rest. A radius left behind here would show that the mix never came to
        // its end.
        Assert.Equal(-1, TestBoard.Session._mixRainbowAndBombRadius);
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_swap_rocket_clears_its_way_and_blows_up_at_the_edge()
    {
        using var board = Full();
        Field.GetChip(2, Middle)!.HideChip();
        var rocket = (SwapRocket)Field.GetNewSwapRocket(2, Middle, board[2, Middle].Transform.Position);
        board.Play(0.5f);
        rocket.Activate(Side.Right);
        // A rocket on its way takes no second order: had this one counted, cells to the left would
        // be gone or another move paid.
        rocket.Activate(Side.Left);
        Assert.True(board.Settle());
        // Itself, six cells on its way, and the half disc at the edge without its row.
        Assert.Equal(Size * Size - 1 - 6 - 10, board.CountChips());
        Assert.Equal(9, SessionAssistant.MovesCount);
        Assert.Empty(board.Errors);
    }

    static FieldAssistant Field => TestBoard.Field;

    /// <summary>
    /// Flattens the waves of a blast into one set and fails if a cell comes up twice, so the counts
    /// in the tests are counts of different cells.
    /// </summary>
    static HashSet<(int X, int Y)> Cells((int X, int Y)[][] waves)
    {
        var cells = waves.SelectMany(x => x).ToList();
        Assert.Equal(cells.Count, cells.Distinct().Count());
        return [.. cells];
    }

    /// <summary>
    /// Half a second lets the new bomb settle in, and NextStep makes it old enough to go off. The
    /// cell's former chip is replaced, so the board still holds 81.
    /// </summary>
    static Chip PutBomb(TestBoard board, int x, int y, int radius)
    {
        var bomb = Field.AddPowerup(x, y, radius, 0, 0);
        board.Play(0.5f);
        board.NextStep();
        return bomb;
    }

    /// <summary>Nothing matches, and nothing drops in.</summary>
    static TestBoard Full()
    {
        // Colours advance by one along a row and by two from row to row, modulo 6. Neighbours
        // therefore differ: the first row is r g b y p o r g b, the next b y p o r g b y p.
        var rows = Enumerable.Range(0, Size).Select(y => string.Join(' ', Enumerable.Range(0, Size).Select(x => "rgbypo"[(x + y * 2) % 6])));
        var board = new TestBoard(string.Join('\n', rows));
        board.Start().MovesCount = 10;
        Assert.True(board.Settle());
        // No cascades: what falls together afterwards would hide what was hit.
        TestBoard.Session.StopAll();
        return board;
    }
}
