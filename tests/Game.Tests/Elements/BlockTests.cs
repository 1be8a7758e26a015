/*
 * Checks how boxes, stones, rocks and nuggets lose their layers and what becomes of the chip
 * beneath. Each test changes a cell of a small TestBoard, strikes it directly with ProcessExplode
 * or ProcessMatchNear, and then looks at the block, the chip's locks and the score. A block takes
 * one hit in a step, so NextStep has to come before each blow that should count. Level cells count
 * rows from the top, while the board counts them from the bottom.
 */
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Boxes and stones over cells.</summary>
public sealed class BlockTests
{
    [Fact]
    public void A_box_loses_one_layer_in_a_step_and_gives_its_chip_back_as_it_was()
    {
        using var board = Boxed(cell => (cell.box, cell.boxLevel) = ("BOX_WITH_CHIP", 2));
        var chip = board.Chip(1, 0)!;
        Assert.False(board[1, 0].gravity || chip.artRoot!.Active);
        Assert.True(chip.LockSwap && chip.LockMatch && chip.LockGravity && chip.LockReplace);
        // NextStep has not been called since the board was set up, so this blow takes nothing and
        // the box stays at 2.
        board[1, 0].ProcessExplode();
        Assert.Equal(2, board[1, 0].GetBlock()!.level);

        board.NextStep();
        // Two hits of different kinds fall into the same step and take one layer between them,
        // from 2 to 1.
        board[1, 0].ProcessExplode();
        board[1, 0].ProcessMatchNear(0);
        Assert.Equal(1, board[1, 0].GetBlock()!.level);
        Assert.Equal(1, TestBoard.Field.field.blocks[1, 0]);

        board.NextStep();
        board.Step();
        board[1, 0].ProcessMatchNear(5);
        // The cell and its chip are free as soon as the last layer breaks; the block itself is
        // looked for only after the board has settled.
        Assert.True(board[1, 0].gravity && chip.artRoot!.Active);
        Assert.False(chip.LockSwap || chip.LockMatch || chip.LockGravity || chip.LockReplace);
        Assert.Equal(20, HUDController.GetScore());
        Assert.True(board.Settle());
        Assert.Null(board[1, 0].GetBlock());
        Assert.Same(chip, board.Chip(1, 0));
    }

    [Fact]
    public void A_match_of_four_under_a_breaking_box_leaves_no_chip_behind()
    {
        // Row 1 of the level is the bottom row, so the box lies on 2,0 of the board. Breaking it
        // frees the third r and completes four in a row. Eight chips then fill the 2 by 4 cells
        // exactly, and none may still be marked as collapsing into a powerup.
        using var board = new TestBoard("""
            ?+ ?+ ?+ ?+
            r  r  r  r
            """, change: level => (level.GetCell(2, 1).box, level.GetCell(2, 1).boxLevel) = ("BOX_WITH_CHIP", 1));
        board.Start();
        board.NextStep();
        board[2, 0].ProcessExplode();
        Assert.True(board.Settle());
        Assert.Equal(8, board.CountChips());
        Assert.Equal(0, board.CountChips(chip => chip.collapseToPowerup));
    }

    [Fact]
    public void A_stone_cracks_only_in_blasts_until_its_last_layer()
    {
        // This stone starts with two layers. A match beside it does nothing at 2, the blast brings
        // it to 1, and at 1 a match is enough to break it.
        using var board = Boxed(cell => cell.stone = "STONE_EMPTY");
        board.NextStep();
        board[1, 0].ProcessMatchNear(0);
        Assert.Equal(2, board[1, 0].GetBlock()!.level);
        board[1, 0].ProcessExplode();
        board.NextStep();
        board.Step();
        board[1, 0].ProcessMatchNear(3);
        Assert.True(board.Settle());
        Assert.Null(board[1, 0].GetBlock());
        Assert.True(board[1, 0].gravity);
    }

    [Theory]
    [InlineData("STONE_WITH_DYNAMITE", 23)]
    [InlineData("STONE_WITH_LIGHTNING", 25)]
    public void A_stone_sets_the_chip_inside_free(string stone, int id)
    {
        using var board = Boxed(cell => cell.stone = stone);
        for (var i = 0; i < 2; i++)
        {
            // The check opens each pass, so it holds before the first blast and also between the
            // two: the chip appears only once both layers are gone.
            Assert.Null(board.Chip(1, 0));
            board.NextStep();
            board[1, 0].ProcessExplode();
            board.Step();
        }

        Assert.Equal(id, board.Chip(1, 0)!.id);
        Assert.True(board.Settle());
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_rock_over_several_cells_is_one()
    {
        using var board = new TestBoard("""
            r g b
            g r #
            """, change: level =>
        {
            // The rock reaches from its upper left cell over columns 1 and 2 and both rows, and
            // has two layers.
            var cell = level.GetCell(1, 0);
            (cell.tile, cell.width, cell.height, cell.boxLevel) = (40, 2, 2, 2);
        });
        HUDController.ResetScore();
        Assert.True(board.Settle());
        var chip = board.Chip(1, 0)!;
        Assert.True(chip.LockGravity && chip.LockMatch);
        for (var level = 1; level >= 0; level--)
        {
            // Blows on different cells of the rock in one step still cost it one layer together,
            // so the level goes to 1 and then to 0.
            board.NextStep();
            board[1, 0].ProcessMatchNear(0);
            board[1, 1].ProcessExplode();
            if (level > 0) board[2, 1].ProcessExplode();
            Assert.Equal(level, TestBoard.Field.field.blocks[1, 0]);
        }

        Assert.True(board[2, 1].gravity && board[1, 0].GetBlock() == null);
        Assert.False(chip.LockGravity || chip.LockMatch || chip.LockSwap || chip.LockReplace);
        Assert.Equal(80, HUDController.GetScore());
    }

    [Fact]
    public void Every_hit_on_a_nugget_brings_gold()
    {
        using var board = new TestBoard("g . g", change: level =>
        {
            level.GetCell(1, 0).nugget = 3;
            level.goal1 = new Goal1 { colorId = 13, count = 5 };
        });
        var logic = board.Start();
        // Four hits meet three layers, so the last one brings no gold. The goal of 5 lies above
        // the 3 that can be collected.
        for (var i = 0; i < 4; i++)
        {
            board.NextStep();
            board[1, 0].ProcessExplode();
            board.Step();
        }

        Assert.True(board.Settle(3));
        board.Play(1);
        Assert.Equal(3, logic.GetTask(13)!.Collected);
        Assert.True(board[1, 0].GetBlock() == null && board[1, 0].gravity);
    }

    [Fact]
    public void A_stone_laid_during_play_gives_its_chip_back()
    {
        using var board = Boxed(_ => { });
        var chip = board.Chip(1, 0)!;
        TestBoard.Field.GetNewBlock(1, 0, 1, stone: true);
        Assert.True(SessionAssistant.IsSlotLocked(board[1, 0], false) && !chip.artRoot!.Active);
        board.NextStep();
        board[1, 0].ProcessExplode();
        Assert.True(board.Settle());
        Assert.Same(chip, board.Chip(1, 0));
        Assert.True(chip.artRoot.Active && !chip.LockGravity && board[1, 0].gravity);
    }

    static TestBoard Boxed(Action<CellData> cover)
    {
        var board = new TestBoard("g b g", change: level => cover(level.GetCell(1, 0)));
        // The score is shared by all boards, so it is set to zero before a test adds up its own
        // points.
        HUDController.ResetScore();
        board.Settle();
        return board;
    }
}
