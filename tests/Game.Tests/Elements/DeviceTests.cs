/*
 * Puts a device on a board of four by three cells, fills it up and checks what it clears when it
 * goes off. The usual path is Make, Start, Feed and AssertFree; Feed hands its chips to the
 * running level logic, so Start has to come first. Level cells are counted from the top row and
 * board cells from the bottom, so board row y is level row 2 - y and the middle row is the same in
 * both. The conveyor test instead plays a sample board frame by frame.
 */
using Match3Engine;
using Match3Level;
using Xunit;
using ChipType = Match3Engine.Constants.ChipType;

namespace Brisvale.Game.Tests;

/// <summary>What fills up with chips and then goes off.</summary>
public sealed class DeviceTests
{
    /// <summary>
    /// With a capacity of 3, chips of colour 1 do nothing, and four of colour 0 fill the first part
    /// once, the fourth being one too many. The bottle then wants colour 2: two chips leave it
    /// standing, the third empties the cell and raises the count to 2.
    /// </summary>
    [Fact]
    public void A_bottle_takes_one_colour_after_the_other_and_counts_each_time()
    {
        using var board = Make(level =>
        {
            var cell = level.GetCell(1, 1);
            (cell.tile, cell.bottleCapacity, cell.bottleTargetColors) = (39, 3, "0,2");
            level.goal1 = new Goal1 { colorId = (int)ChipType.ColorBottle, count = 5 };
        });
        var logic = board.Start();
        Feed(board, 1, 3);
        Assert.Equal(0, logic.TaskList[0].Collected);
        Feed(board, 0, 4);
        Assert.Equal(1, logic.TaskList[0].Collected);
        var bottle = (ColorBottle)board[1, 1].GetBlock()!;
        Assert.Equal((false, true, 2), (bottle.ItSameColor(0), bottle.ItSameColor(2), bottle.GetColorCounts()));
        Feed(board, 2, 2);
        Assert.True(board[1, 1].GetBlock() != null);
        Feed(board, 2, 1);
        Assert.Equal(2, logic.TaskList[0].Collected);
        AssertFree(board);
    }

    /// <summary>
    /// The level is started, built again and started again. A single task that is not Main shows
    /// that the first bottle has added none to the second run.
    /// </summary>
    [Fact]
    public void The_bottle_of_the_board_before_takes_nothing_when_a_level_begins_anew()
    {
        using var board = Make(level =>
        {
            var cell = level.GetCell(1, 1);
            (cell.tile, cell.bottleCapacity, cell.bottleTargetColors) = (39, 3, "0");
            level.goal1 = new Goal1 { colorId = (int)ChipType.ColorBottle, count = 5 };
        });
        board.Start();
        board.Build();
        Assert.Single(board.Start().TaskList, task => !task.Main);
    }

    /// <summary>At ten pictures a second, the next match of a cascade takes longest to come.</summary>
    [Theory]
    [InlineData(TestBoard.Frame)]
    [InlineData(0.1f)]
    public void A_conveyor_waits_for_the_last_match_of_a_cascade(float frame)
    {
        using var board = TestBoard.OfSample("conveyor-ring", seed: 5);
        var session = TestBoard.Session;
        var ring = TestBoard.Field.allTransporters;
        // Goals this large cannot be reached, so the level does not end while shifts are being
        // counted.
        foreach (var task in ((CollectLevelLogic)SessionAssistant.logic!).TaskList) task.Need = 1_000_000;
        var shifts = 0;
        // The ring is moving as long as the substrate of some cell stands apart from its slot.
        bool IsMoving() => ring.Exists(cell => cell.Substrate.Transform.Position != cell.slot.Transform.Position);
        for (var i = 0; i < 6000 && shifts < 15; i++)
        {
            // A move is made when the session is idle and input is unlocked. It takes the last
            // move found, and one that does not lead to the right is played upwards.
            if (session.CanIFinish() && !ControlAssistant.IsLocked && session.FindMoves() is [.., var move])
                AnimationAssistant.main.SwapChipTo(board.Chip(move.fromX, move.fromY)!, move.fromX < move.toX ? Side.Right : Side.Top);
            // Matches are counted before the frame passes, because a shift that begins within it
            // must have found none on the board.
            var matches = session.FindSolutions().Count;
            var moved = IsMoving();
            board.Pass(frame);
            // Just the frame in which the ring goes from rest to motion counts as a shift; later
            // frames of the same shift are skipped.
            if (moved || !IsMoving()) continue;
            shifts++;
            Assert.Equal(0, matches);
        }

        // Fails too if 6000 frames went by without enough shifts.
        Assert.Equal(15, shifts);
    }

    /// <summary>
    /// Each row names a cell in the mower's path, in board coordinates. For Right it is 3,1, two
    /// cells away, so the mower has to run on past its neighbour.
    /// </summary>
    [Theory]
    [InlineData(MoveDirection.Left, 0, 1)]
    [InlineData(MoveDirection.Right, 3, 1)]
    [InlineData(MoveDirection.Down, 1, 0)]
    [InlineData(MoveDirection.Up, 1, 2)]
    public void A_lawnmower_clears_its_way(MoveDirection direction, int x, int y)
    {
        using var board = Make(level =>
        {
            level.lawnMowers.Add(new LawnMowers { x = 1, y = 1, color = 0, activationCharge = 2, truckSpd = 5, orientDegrees = (int)direction });
            // Turns the board row into a level row: y = 0 becomes 2, and y = 2 becomes 0.
            var cell = level.GetCell(x, 2 - y);
            (cell.box, cell.boxLevel, cell.grass) = ("BOX_WITH_CHIP", 3, 2);
            level.goal1 = new Goal1 { colorId = (int)ChipType.Lawnmower, count = 2 };
        });
        var logic = board.Start();
        var boxed = board.Chip(x, y);
        Feed(board, 0, 2);
        Assert.True(board.Settle());
        Assert.Equal(1, logic.TaskList[0].Collected);
        Assert.True(board[x, y].GetBlock() == null && board[x, y].GetGrass() == null && boxed == null);
        AssertFree(board);
    }

    [Fact]
    public void A_drill_bores_up_to_the_first_cover()
    {
        using var board = Make(level =>
        {
            level.GetCell(1, 1).tile = 38;
            (level.GetCell(3, 1).box, level.GetCell(3, 1).boxLevel) = ("BOX_EMPTY", 1);
            level.goal1 = new Goal1 { colorId = 5, count = 2 };
        });
        board.Start();
        // The chips are remembered before the drill runs, since new ones may fall into these cells
        // afterwards. The drill bores to both sides, and the box at 3,1 keeps its level 1.
        Chip? left = board.Chip(0, 1), right = board.Chip(2, 1);
        Feed(board, 1, 8);
        Assert.True(board.Settle());
        Assert.True(left == null && right == null);
        Assert.Equal(1, board[3, 1].GetBlock()!.level);
        AssertFree(board);
    }

    [Fact]
    public void A_full_pumpkin_blasts_the_board()
    {
        using var board = Make(level =>
        {
            var cell = level.GetCell(1, 0);
            (cell.id, cell.width, cell.height, cell.pumpkinCapacity) = (1005, 2, 2, 3);
            // The pumpkin is two by two from level cell 1,0, so the other three cells it covers
            // must hold no chip of their own.
            level.GetCell(2, 0).tile = level.GetCell(1, 1).tile = level.GetCell(2, 1).tile = (int)ChipType.NoChip;
            level.goal1 = new Goal1 { colorId = 0, count = 99 };
        });
        board.Start();
        Assert.True(board.Settle());
        // Both hits of a round fall in one step on two cells of the same pumpkin and count once.
        // Were they counted apart, the capacity of 3 would be reached in the second round and the
        // DummyChip would be missing in the third.
        for (var hits = 0; hits < 3; hits++)
        {
            Assert.True(board.Chip(2, 1) is DummyChip);
            board.NextStep();
            board[1, 2].ProcessMatchNear(0);
            board[2, 1].ProcessExplode();
            board.Play(0.3f);
        }

        board.Play(3);
        Assert.Equal(0, board.CountChips());
        // Work left open by the blast would keep one of these counters above zero.
        Assert.Equal(0, TestBoard.Session.animate + TestBoard.Session.matching);
        Assert.Empty(board.Errors);
    }

    static void AssertFree(TestBoard board)
    {
        // The block must be gone from the slot and from the field's own table, and the cell must
        // let chips fall again.
        Assert.True(board[1, 1].GetBlock() == null && board[1, 1].gravity && !board[1, 1].locked);
        Assert.Equal(0, TestBoard.Field.field.blocks[1, 1]);
        Assert.True(board.AtRest);
        Assert.Empty(board.Errors);
    }

    /// <summary>Chips of that colour are collected one by one.</summary>
    static void Feed(TestBoard board, int color, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var chip = TestBoard.Field.GetNewSimpleChip(0, 0, default, color, 0, 0, dontSet: true);
            SessionAssistant.logic!.Collect(new CollectItemData { id = color, item = chip.Transform });
            chip.HideChip();
        }

        // Five seconds give the chips time to arrive and the device time to finish its work.
        board.Play(5);
    }

    /// <summary>The device goes into the cell at 1,1.</summary>
    static TestBoard Make(Action<FieldData> change) => new("""
        r g b y
        g b y r
        r g b y
        """, change: change);
}
