/*
 * Builds boards from text pictures, often with a change to the level data, and checks what comes
 * out: logged faults, the first chips, walls, conveyor links and treasure maps. Pictures and
 * level.GetCell count rows from the top, while the board and the log count them from the bottom.
 * In a field of four rows a board row y is therefore level row 3 - y.
 */
using System.Linq;
using System.Text.RegularExpressions;
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class BuildingTests
{
    /// <summary>
    /// Five columns by four rows, 20 cells, with nothing else on them, so a test's own change is
    /// the only thing out of the ordinary.
    /// </summary>
    const string Field = """
        ?+ ?+ ?+ ?+ ?+
        ?  ?  ?  ?  ?
        ?  ?  ?  ?  ?
        ?  ?  ?  ?  ?
        """;

    /// <summary>What a level asks for against the rules, and on which cell.</summary>
    public static TheoryData<string, int, int, Action<FieldData, CellData>> Faults => new()
    {
        { "climber hole without a colour", 1, 2, (_, cell) => cell.lizardBirth = true },
        { "climber hole of colour 99", 1, 2, (_, cell) => (cell.lizardBirth, cell.lizardColor) = (true, 99) },
        { "climber without climber options", 2, 1, (_, cell) => cell.lizardColor = 3 },
        { "climber of colour -2", 2, 1, (level, cell) => (level.lizardSettings, cell.lizardColor) = (new ClimberSettings(), -2) },
        { "no Flowerbed09", 2, 1, (_, cell) => (cell.isGemBox, cell.tile) = (true, 9) },
        { "box of colour 6", 2, 1, (_, cell) => (cell.box, cell.boxLevel, cell.boxColor) = ("BOX_WITH_CHIP", 1, 6) },
        { "bomb of power 5", 2, 1, (_, cell) => (cell.ground, cell.bombPower) = ("GROUND_WITH_BOMB", 5) },
        { "firework without a colour", 3, 1, (_, cell) => cell.id = 9 },
        { "device on a missing cell", 3, 2, (_, cell) => (cell.exists, cell.tile) = (false, 39) },
        { "pumpkin over a missing cell", 4, 1, (_, cell) => (cell.id, cell.width, cell.height, cell.pumpkinCapacity) = (1005, 2, 1, 5) },
        {
            "pumpkin over a missing cell or over something else", 3, 1,
            (level, cell) => (cell.id, cell.width, cell.height, cell.pumpkinCapacity, level.GetCell(4, 2).stone) = (1005, 2, 1, 5, "STONE_EMPTY")
        },
        { "No chip with id: 77", 0, 0, (_, cell) => cell.id = 77 },
        { "block already exist", 1, 1, (_, cell) => (cell.nugget, cell.isGemBox, cell.tile) = (2, true, 0) },
        {
            "treasure map over a missing cell", 4, 0,
            (level, _) => level.hiddenFragments.Add(new HiddenFragment { x = 4, y = 0, type = 1 })
        },
    };

    /// <summary>
    /// Each row breaks one limit in an otherwise sound field. Columns run from 0 to 4, so a pumpkin
    /// two wide at x 4 reaches the missing x 5. At x 3 it fits, but meets the stone put on its
    /// second cell.
    /// </summary>
    [Theory, MemberData(nameof(Faults))]
    public void A_cell_that_breaks_a_limit_is_skipped_with_its_place_in_the_log(
        string fault, int x, int y, Action<FieldData, CellData> breakIt)
    {
        using var board = new TestBoard(Field, change: level => breakIt(level, level.GetCell(x, 3 - y)));
        // One fault must give exactly one error, so a bad cell may not set off further messages
        // from its neighbours.
        var error = Assert.Single(board.Errors);
        Assert.StartsWith($"level test, cell {x},{y}: ", error);
        Assert.Contains(fault, error);
        // The rest of the level still has to be built: of 20 cells at most three may end up
        // without a chip.
        Assert.True(board.CountChips() >= 17);
    }

    [Fact]
    public void First_chips_make_no_match_and_lie_only_where_chips_can_get()
    {
        // Colours are drawn at random, so every character except space, dot, w and newline is
        // turned into x before comparing. The top cell of the third column lacks the plus and has
        // nothing above it to fall from, so it stays empty.
        using var board = new TestBoard("""
            ?+ ?+ ?  ?+ ?+ w  w  w
            ?  ?  ?  ?  ?  ?  ?  ?
            ?  ?  ?  ?  ?  ?  ?  ?
            ?  ?  ?  ?  ?  ?  ?  ?
            """, seed: 3, colors: 4);
        // Under water, cells fill from the left: one column further in each row.
        Assert.Equal("""
            x x . x x w w w
            x x x x x x . .
            x x x x x x x .
            x x x x x x x x
            """, Regex.Replace(board.Picture(), "[^ .w\n]", "x"));
        Assert.DoesNotContain(TestBoard.Field.allSlotsForChip, holder => holder.MatchAnaliz() != null);
    }

    [Fact]
    public void Walls_cut_the_ways_between_cells_in_both_directions()
    {
        // The middle cell has walls on its right and on top. A diagonal is open while one of the
        // two ways round the corner is: top right has both blocked, top left can go by the left
        // and bottom right by the bottom.
        using var board = new TestBoard("""
            r  r  r
            r  r| r
            r  r_ r
            """, change: level => level.GetCell(1, 1).wallUpper = true);
        var middle = board[1, 1];
        Assert.Null(middle.GetNearSlot(Side.Right));
        Assert.Null(board[2, 1].GetNearSlot(Side.Left));
        Assert.Null(middle.GetNearSlot(Side.Top));
        Assert.Null(middle.GetNearSlot(Side.TopRight));
        Assert.Null(board[2, 2].GetNearSlot(Side.BottomLeft));
        Assert.Same(board[0, 2], middle.GetNearSlot(Side.TopLeft));
        Assert.Same(board[2, 0], middle.GetNearSlot(Side.BottomRight));
        // The indexer gives the neighbour by position and ignores walls, unlike GetNearSlot, which
        // returned null for the same side above.
        Assert.Same(board[2, 1], middle[Side.Right]);
    }

    [Fact]
    public void A_conveyor_is_a_ring_in_the_order_of_its_steps()
    {
        using var board = new TestBoard(Field, change: level =>
        {
            // The steps deliberately don't follow the rows: 0 lies at y 2, 1 at y 1 and 2 at y 3.
            // Links must therefore come from the step numbers, not from position.
            foreach (var (step, y) in new[] { (0, 2), (1, 1), (2, 3) })
            {
                var cell = level.GetCell(1, 3 - y);
                (cell.transporter_idx, cell.transporter_step) = (1, step);
            }
        });
        var first = board[1, 2].GetTransporter()!;
        Assert.True(first.Main);
        Assert.Same(board[1, 1].GetTransporter(), first.Next);
        // Step 2 is the last, so the ring closes here: it comes before step 0 and leads back to
        // it.
        Assert.Same(board[1, 3].GetTransporter(), first.Prev);
        Assert.Same(first, first.Prev.Next);
    }

    [Theory]
    [InlineData(1, 2, 1, 3, 2)]
    [InlineData(4, 0, 0, 3, 1)]
    [InlineData(3, 1, 1, 1, 2)]
    public void A_treasure_map_covers_the_cells_of_its_shape(int type, int x, int y, int endX, int endY)
    {
        // The fragment's y is already a board row, counted from the bottom, so it isn't turned
        // round as it is for GetCell.
        using var board = new TestBoard(Field, change: level =>
            level.hiddenFragments.Add(new HiddenFragment { x = x, y = y, type = type, debrisID = 30 }));
        var covered = TestBoard.Field.allSlots.Where(slot => slot.GetTreasureMap() != null).ToList();
        // Type 1 at 2,1 ends at 3,2, which makes 2 * 2 = 4 cells. The right count with every slot
        // inside the bounds means the rectangle is covered without gaps.
        Assert.Equal((endX - x + 1) * (endY - y + 1), covered.Count);
        Assert.All(covered, slot => Assert.True(slot.x >= x && slot.x <= endX && slot.y >= y && slot.y <= endY));
        // Only type 1 keeps the 30 that was asked for; types 3 and 4 come out with 38.
        Assert.Equal(type == 1 ? 30 : 38, covered[0].GetTreasureMap()!.debrisID);
    }
}
