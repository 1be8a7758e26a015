/*
 * Builds boards from pictures and altered level data and checks what belongs to the ground:
 * shores, walls, portals, conveyors and grass. Shores and walls are read right after the build,
 * while portals and conveyors need time to pass and are also looked at halfway. Both carry chips
 * only under certain conditions, so the tests check the flags and counters held on the way and
 * that they are given back at the end. The test of the grass loads the real scene instead and
 * reads the list of things drawn.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class LandscapeTests
{
    /// <summary>Pieces of the corners left top, left bottom, right top, right bottom.</summary>
    [Theory]
    [InlineData("r g b | r w b | r g b", "lt-0 lb-0 rt-0 rb-0")]
    [InlineData("r w b | r w b | r w b", "lt-2 lb-5 rt-5 rb-2")]
    [InlineData("r w w | w w w | w w w", "lt-body lb-body rt-body rb-body")]
    public void Water_has_a_shore_where_it_ends(string rows, string pieces)
    {
        using var board = new TestBoard(rows.Replace('|', '\n'));
        Assert.Equal(pieces, Shore(board[1, 1]));
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void Water_at_the_edge_of_the_board_has_a_shore_there()
    {
        using var board = new TestBoard("w w\nw w");
        // This is the lower right cell. Left, above and between them is water, so that corner is
        // whole; right and below the board ends, so that corner is 0. The other two have water on
        // one side only and get a piece of shore.
        Assert.Equal("lt-body lb-2 rt-5 rb-0", Shore(board[1, 0]));
    }

    [Fact]
    public void A_wall_beside_a_missing_cell_is_none()
    {
        // Lines count from the top, so the upper wall is set on the lower left cell, below the
        // hole.
        using var board = new TestBoard("# g\nr| g", change: level => level.lines[1].cells[0].wallUpper = true);
        board.Step();
        Assert.True(board[0, 0].rightWall && board[1, 0].leftWall && !board[0, 0].GetWall(Side.Top));
        // There is a cell on the right, but the wall between them hides it as a neighbour.
        Assert.True(board[0, 0].GetNearSlot(Side.Right) == null);
        // Only the wall between the two cells is built; the one towards the hole leaves no object
        // behind.
        Assert.Equal(1, FieldAssistant.main.GetCachedItemsCount(typeof(Wall)));
    }

    [Fact]
    public void A_chip_goes_through_a_portal_only_to_a_free_cell_of_a_still_board()
    {
        using var board = new TestBoard("r<1 # g>1");
        board.Play(0.5f);
        Assert.Equal("r # g", board.Picture());

        board.Remove(2, 0);
        // Holds the matching counter up by hand, so the board counts as busy. The far end is free
        // now, and this alone keeps the chip from going.
        var busy = TestBoard.Session.matching.Take(TestBoard.Session);
        board.Play(0.5f);
        Assert.Equal("r # .", board.Picture());

        busy.Dispose();
        board.Play(0.1f);
        // Looks in after 0.1 s, in the middle of the passage: both ends wait and the chip can't be
        // swapped. After 0.4 s more all three must be released.
        Assert.True(board[0, 0].waitChip && board[2, 0].waitChip && board.Chip(0, 0)!.LockSwap, "nothing else touches it on its way");
        board.Play(0.4f);
        Assert.Equal(". # r", board.Picture());
        Assert.False(board[0, 0].waitChip || board[2, 0].waitChip || board.Chip(2, 0)!.LockSwap);
        Assert.Equal(board[2, 0].Transform.Position, board.Chip(2, 0)!.Transform.Position);
        Assert.True(board.AtRest);
    }

    /// <summary>Clockwise from the upper left cell; the last cell is beside the first, or far from it.</summary>
    [Theory]
    [InlineData("r g b | y p o", new[] { 0, 1, 4, 3 }, "y r b | p g o")]
    [InlineData("r g b | y p o", new[] { 0, 1, 2 }, "b r g | y p o")]
    [InlineData("r g b | y p o", new[] { 4 }, "r g b | y p o")]
    [InlineData("r . b | y p o", new[] { 0, 1, 2 }, "b r . | y p o")]
    public void A_conveyor_carries_its_chips_one_cell_further_with_each_move(string before, int[] ring, string after)
    {
        using var board = new TestBoard(before.Replace('|', '\n'), change: level =>
        {
            for (var i = 0; i < ring.Length; i++)
            {
                // The number of a cell counts along the rows from the top: 4 is row 1, column 1.
                // The place in the ring becomes the step. With 0, 1, 4, 3 r goes right, g down, p
                // left and y up, which gives "y r b | p g o". In an open row the last chip goes
                // back to the first cell, and a gap travels like a chip.
                var cell = level.lines[ring[i] / 3].cells[ring[i] % 3];
                cell.transporter_idx = 1;
                cell.transporter_step = i;
            }
        });
        board.StartAtRest().MovesCount = 5;
        board.Play(1);

        SessionAssistant.MovesCount--;
        board.Play(0.4f);
        // While the belt moves it holds both counters, one each, and they must be free again once
        // the board is at rest.
        Assert.Equal((1, 1), (TestBoard.Session.animate.Value, TestBoard.Session.matching.Value));
        board.Play(1.1f);
        Assert.Equal(after.Replace(" | ", "\n"), board.Picture());
        Assert.True(board.AtRest);
        foreach (var chip in FieldAssistant.main.allChips) Assert.Equal(chip.parentSlot!.Transform.Position, chip.Transform.Position);

        // Uses up the four moves that are left. With none remaining the belt stands still, so the
        // picture is the same as before.
        SessionAssistant.MovesCount -= 4;
        board.Play(2);
        Assert.Equal(after.Replace(" | ", "\n"), board.Picture());
        Assert.Empty(board.Errors);
    }

    /// <summary>
    /// Names the pieces of the four corners in the order of the borders: left top, left bottom,
    /// right top, right bottom.
    /// </summary>
    static string Shore(Slot slot)
    {
        var tile = slot.GetWater()!.Host.Get<BorderedTile>()!;
        return string.Join(' ', Array.ConvertAll(tile.borders, x => x!.Sprite!.Name.Replace("board/tiles/Water-", "")));
    }

    [Fact]
    public void Grass_lies_between_the_ground_and_the_chips_in_every_row()
    {
        using var app = App.Headless();
        Scenes.Load("Match3Scene");
        app.Step(1 / 60f);
        var level = TestBoard.Field.fieldData;
        foreach (var line in level.lines)
            foreach (var cell in line.cells)
                cell.grass = 1;
        // The grass was written into the data of the level already loaded, so the field has to be
        // built again from it.
        TestBoard.Field.CreateField(new Field(level.width, level.height), level);
        app.Step(1 / 60f);
        var drawn = new List<EngineObject>(app.DrawList());
        var grass = drawn.FindAll(x => x is Component part && part.Host.FindUp<Grass>() != null);
        // Makes sure that plenty of grass is drawn; without any, the first and last entries used
        // below wouldn't exist.
        Assert.NotInRange(grass.Count, 0, 2 * level.width);
        // The list is in the order of drawing. The last mesh has to come before the first piece of
        // grass, and the last grass before the first chip, so no row can break the order. A
        // missing mesh or chip gives -1 and fails too.
        Assert.InRange(drawn.FindLastIndex(x => x is MeshView), 0, drawn.IndexOf(grass[0]) - 1);
        Assert.True(drawn.IndexOf(grass[^1]) < drawn.FindIndex(x => x is Component part && part.Host.FindUp<Chip>() != null));
    }
}
