/*
 * Records the order in which bombs, rockets and rainbows hit the cells of a board and compares it
 * with written or computed lists. Watched builds the board and puts a Witness on each slot, which
 * notes blast hits in blasted and match hits in matched, as offsets from the middle. Tests then
 * place special chips with Put or PutRainbow, set them off, and let the board settle before they
 * read the lists. xunit makes a new instance for each case, so the lists start empty, but boards
 * built within one case share them.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Which cells special chips hit, one after the other.</summary>
public sealed class BlastOrderTests
{
    /// <summary>
    /// Leaves 11 cells on each side of the middle, one more than the bands of two bombs reach, so a
    /// band that ran too far would be noted as well.
    /// </summary>
    const int Size = 23;
    const int Middle = 11;

    /// <summary>The cells at one distance (squared), as offsets from the middle, in the order in which they are hit.</summary>
    const string Rings = """
        0: 0,0
        1: 0,-1 -1,0 1,0 0,1
        2: 1,1 1,-1 -1,1 -1,-1
        4: 2,0 0,2 -2,0 0,-2
        5: 1,2 1,-2 -1,2 -1,-2 2,1 2,-1 -2,1 -2,-1
        8: 2,2 2,-2 -2,2 -2,-2
        9: 3,0 0,3 0,-3 -3,0
        10: 3,1 1,3 -1,-3 -3,-1 3,-1 -1,3 -3,1 1,-3
        13: 3,2 2,3 -2,-3 -3,-2 3,-2 -2,3 -3,2 2,-3
        16: 4,0 0,4 0,-4 -4,0
        17: 4,1 4,-1 -4,1 -4,-1 1,4 1,-4 -1,4 -1,-4
        18: 3,3 3,-3 -3,3 -3,-3
        20: 4,2 4,-2 -4,2 -4,-2 2,4 2,-4 -2,4 -2,-4
        25: 5,0 0,5 -5,0 0,-5 4,3 4,-3 -4,-3 -4,3 3,4 3,-4 -3,4 -3,-4
        26: 5,1 5,-1 -5,1 -5,-1 1,5 1,-5 -1,5 -1,-5
        29: 5,2 5,-2 -5,2 -5,-2 2,5 2,-5 -2,5 -2,-5
        32: 4,4 4,-4 -4,4 -4,-4
        34: 5,3 5,-3 -5,3 -5,-3 3,5 3,-5 -3,5 -3,-5
        36: 6,0 0,6 -6,0 0,-6
        37: 6,1 6,-1 -6,1 -6,-1 1,6 1,-6 -1,6 -1,-6
        40: 6,2 6,-2 -6,2 -6,-2 2,6 2,-6 -2,6 -2,-6
        41: 5,4 5,-4 -5,4 -5,-4 4,5 4,-5 -4,5 -4,-5
        45: 6,3 6,-3 -6,3 -6,-3 3,6 3,-6 -3,6 -3,-6
        """;

    /// <summary>
    /// Turns a line such as "5: 1,2 1,-2 ..." into key 5 with its eight cells, kept in the written
    /// order because that order is what the tests compare.
    /// </summary>
    static readonly Dictionary<int, (int X, int Y)[]> ring = Rings.Split('\n').Select(x => x.Split(": "))
        .ToDictionary(x => int.Parse(x[0]), x => x[1].Split(' ').Select(ReadCell).ToArray());

    readonly List<(int X, int Y)> blasted = [];
    readonly List<(int X, int Y)> matched = [];

    /// <summary>
    /// Radius 0 hits its own cell and ring 1, which makes 5 cells; radius 1 goes up to squared
    /// distance 5 and makes 21. The third argument lists the rings of the impulse map, which need
    /// not follow on directly: for radius 2 the blast ends at 10 and the impulse begins at 16, so
    /// 13 is in neither.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 1 }, new[] { 2, 4, 5, 8, 9, 10, 13 })]
    [InlineData(1, new[] { 1, 2, 4, 5 }, new[] { 8, 9, 10, 13, 16, 17, 18, 20 })]
    [InlineData(2, new[] { 1, 2, 4, 5, 8, 9, 10 }, new[] { 16, 17, 18, 20, 25, 26, 29, 32, 34 })]
    [InlineData(3, new[] { 1, 2, 4, 5, 8, 9, 10, 13, 16, 17, 18, 20 }, new[] { 25, 26, 29, 32, 34, 36, 37, 40, 41, 45 })]
    public void A_bomb_hits_ring_after_ring(int radius, int[] hit, int[] shaken)
    {
        using var board = Watched();
        Put(board, Middle, radius);
        TestBoard.Field.GetChip(Middle, Middle)!.DestroyChip();
        Assert.True(board.Settle());
        // Its own cell comes first, as that of every bomb.
        Assert.Equal([(0, 0), .. hit.SelectMany(x => ring[x])], blasted);
        Assert.Equal(shaken.Select(x => ring[x]), Match3Engine.Constants.GetImpulseMap1(radius)!);
    }

    /// <summary>
    /// The last two numbers are the widths of the bands along and across the drag, where 0 means no
    /// band. Bombs of 3 and 2 clear the disc of radius 3 and three full rows when dragged sideways,
    /// or three full columns when dragged upwards.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 0)]
    [InlineData(1, 0, 1, 0)]
    [InlineData(1, 1, 1, 1)]
    [InlineData(2, 0, 1, 0)]
    [InlineData(2, 1, 1, 1)]
    [InlineData(2, 2, 3, 0)]
    [InlineData(3, 0, 1, 0)]
    [InlineData(3, 1, 1, 1)]
    [InlineData(3, 2, 3, 0)]
    [InlineData(3, 3, 3, 3)]
    public void Two_bombs_hit_a_disc_and_bands_row_by_row(int a, int b, int along, int across)
    {
        // The largest squared distance in the disc, by radius. Only the first bomb's radius is
        // looked up, so each case has to name the larger one first.
        int[] discs = [1, 5, 10, 20];
        foreach (var upright in new[] { false, true })
        {
            using var board = Watched();
            // The second bomb starts one cell to the left of the middle or below it, so that
            // either drag ends in the middle, where the offsets are 0.
            var (x, y) = upright ? (Middle, Middle - 1) : (Middle - 1, Middle);
            Put(board, Middle, a);
            Put(board, x, y, b);
            board.Swap(x, y, upright ? Side.Top : Side.Right);
            Assert.True(board.Settle());
            var (rows, columns) = upright ? (across, along) : (along, across);
            // With dy as the outer loop, the cells come from the lowest row up and from left to
            // right within a row. A width of 1 admits only offset 0, since 1 * 2 < 1 fails, and a
            // width of 3 admits -1 to 1.
            var expected =
                from dy in Enumerable.Range(-10, 21)
                from dx in Enumerable.Range(-10, 21)
                where dx * dx + dy * dy <= discs[a] || Math.Abs(dy) * 2 < rows || Math.Abs(dx) * 2 < columns
                select (dx, dy);
            Assert.Equal(expected, blasted);
            // Both drags write to the same list, so the hits of the first must go before the
            // second board is played.
            blasted.Clear();
        }
    }

    [Fact]
    public void A_rocket_hits_its_way_and_then_the_disc_at_the_edge()
    {
        using var board = Watched();
        TestBoard.Field.GetChip(Size - 4, Middle)!.HideChip();
        var rocket = (SwapRocket)TestBoard.Field.GetNewSwapRocket(Size - 4, Middle, board[Size - 4, Middle].Transform.Position);
        Assert.True(board.Settle());
        rocket.Activate(Side.Right);
        Assert.True(board.Settle());
        const int edge = Size - 1 - Middle;
        // No bomb stands in the middle of this blast: it comes between its neighbours. Half of the disc is on the board.
        (int X, int Y)[] near = [(0, -1), (-1, 0), (0, 0), (0, 1)];
        // The blast is centred on the last column, so cells with a positive x would lie off the
        // board.
        var far = from distance in new[] { 2, 4, 5 } from cell in ring[distance] where cell.X <= 0 select cell;
        Assert.Equal(1, rocket.explosionRadius);
        // The rocket starts at offset 8, and its way is noted from 9 to 11, without the cell it
        // leaves. The edge cell appears twice, once for the flight and once for the disc.
        Assert.Equal([(edge - 2, 0), (edge - 1, 0), (edge, 0), .. near.Concat(far).Select(x => (x.X + edge, x.Y))], blasted);
    }

    [Fact]
    public void A_rainbow_strikes_from_the_top_down_and_takes_its_own_cell_last()
    {
        using var board = Watched();
        PutRainbow(board, Middle);
        var other = board.Chip(Middle + 1, Middle)!;
        // A colour of its own, at different angles.
        (int X, int Y)[] cells = [(0, 5), (-1, 4), (2, 3), (-4, 1), (1, 0), (3, -2), (-2, -3), (0, -4)];
        foreach (var (x, y) in cells)
        {
            TestBoard.Field.GetChip(Middle + x, Middle + y)!.HideChip();
            // No chip of the board has the id 10, so the rainbow's targets are exactly the cells
            // listed here.
            TestBoard.Field.GetNewSimpleChip(Middle + x, Middle + y, board[Middle + x, Middle + y].Transform.Position, 10, 0, 0, false);
        }

        Assert.True(board.Settle());
        board.NextStep();
        board.Swap(Middle, Middle, Side.Right);
        Assert.True(board.Settle());
        Assert.True(other == null);
        // The two changed places; the angles are seen from the rainbow's new cell.
        (int X, int Y)[] targets = [.. cells.Where(x => x != (1, 0)), (0, 0)];
        // Taking the absolute value folds left and right together, so only the height of the angle
        // counts: (0, 5) comes at about 79 degrees, (2, 3) at 72 and (-1, 4) at 63. (3, -2) and
        // (-2, -3) both lie at -45 and keep their order from the list, as the sort is stable.
        Assert.Equal([.. targets.OrderByDescending(x => MathF.Atan2(x.Y, MathF.Abs(x.X - 1))), (1, 0)], matched);
    }

    [Fact]
    public void Two_rainbows_hit_all_cells_the_nearest_first()
    {
        using var board = Watched();
        PutRainbow(board, Middle);
        PutRainbow(board, Middle + 1);
        board.NextStep();
        board.Swap(Middle, Middle, Side.Right);
        Assert.True(board.Settle());
        Assert.Equal([(0, 0), (1, 0)], matched);
        // Repeated hits are allowed, but each of the 529 cells must be hit at least once.
        Assert.Equal(Size * Size, blasted.Distinct().Count());
        var distances = blasted.Select(x => x.X * x.X + x.Y * x.Y).ToList();
        // Compares only the squared distances, so cells equally far from the middle may come in
        // any order.
        Assert.Equal(distances.Order(), distances);
    }

    [Fact]
    public void What_a_blast_has_not_hit_yet_goes_with_the_board()
    {
        using var board = Watched();
        Put(board, Middle, 3);
        TestBoard.Field.GetChip(Middle, Middle)!.DestroyChip();
        board.Play(0.4f);
        board.Build();
        // Drops what was hit in the first 0.4 seconds, so that a note made after this point can
        // only be a late hit on the old board. The new board has no witnesses; a late hit there
        // would show in the count of chips instead.
        blasted.Clear();
        board.Play(1);
        Assert.Empty(blasted);
        Assert.Equal(Size * Size, board.CountChips());
        Assert.Empty(board.Errors);
    }

    /// <summary>Nothing matches, nothing drops in, and what a blast hits stays where it is.</summary>
    TestBoard Watched()
    {
        // Colours differ by 1 along a row and by 2 along a column, modulo 6, so no three in line
        // are alike.
        var rows = Enumerable.Range(0, Size).Select(y => string.Join(' ', Enumerable.Range(0, Size).Select(x => "rgbypo"[(x + y * 2) % 6])));
        var board = new TestBoard(string.Join('\n', rows));
        board.Start().MovesCount = 10;
        Assert.True(board.Settle());
        TestBoard.Session.StopAll();
        // The witnesses come last, after the start and the settling, so the lists hold nothing
        // from before the test's own moves.
        foreach (var slot in TestBoard.Field.allSlots)
        {
            var witness = new SceneObject("witness").Add<Witness>();
            witness.Test = this;
            slot.AddAbility(witness, true);
        }

        return board;
    }

    static void Put(TestBoard board, int at, int radius) => Put(board, at, at, radius);

    static void Put(TestBoard board, int x, int y, int radius)
    {
        TestBoard.Field.AddPowerup(x, y, radius, 0, 0);
        Assert.True(board.Settle());
        board.NextStep();
    }

    static void PutRainbow(TestBoard board, int x)
    {
        TestBoard.Field.GetChip(x, Middle)!.HideChip();
        TestBoard.Field.GetNewRainbow(x, Middle, board[x, Middle].Transform.Position, false, 0, 0);
        Assert.True(board.Settle());
    }

    /// <summary>
    /// Reads "-1,2" as (-1, 2); a text without exactly two parts becomes (0, 0).
    /// </summary>
    static (int X, int Y) ReadCell(string text) => text.Split(',') is [var x, var y] ? (int.Parse(x), int.Parse(y)) : default;

    /// <summary>Notes the hits of its cell, and takes those of blasts.</summary>
    sealed class Witness : Ability
    {
        public BlastOrderTests Test = null!;

        public override bool OnExplode()
        {
            Test.blasted.Add((X - Middle, Y - Middle));
            // True takes the blast, so the chip stays and nothing falls that could change the
            // cells hit later.
            return true;
        }

        public override bool OnMatch()
        {
            Test.matched.Add((X - Middle, Y - Middle));
            // False lets the match go on to the chip, which is removed as in play.
            return false;
        }
    }
}
