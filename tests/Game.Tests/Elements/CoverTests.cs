/*
 * Covers the middle cell of a small board with rope, ice or grass, hits it by hand and checks what
 * is left of the cover, the chip, the goal and the score. Make lays the cover, lets the board
 * settle and returns it; the test then calls Start for the level logic. NextStep parts one hit
 * from the next: a match and a blast on a cell within the same step take a single layer between
 * them. The field tables and the score are reached through statics, so they do not belong to a
 * test's own board object.
 */
using Match3Engine;
using Match3Level;
using Xunit;
using ChipType = Match3Engine.Constants.ChipType;

namespace Brisvale.Game.Tests;

/// <summary>Ropes, ice and grass: what lies over, around and under chips.</summary>
public sealed class CoverTests
{
    /// <summary>
    /// The number of ropes is read from the lock that was built, not from the row's power, so the
    /// row with 11 need not say how many ropes it yields. Flipping the lock leaves the goal the
    /// same.
    /// </summary>
    [Theory]
    [InlineData(1, false, ChipType.OneLevelLock)]
    [InlineData(1, true, ChipType.OneLevelLock)]
    [InlineData(2, false, ChipType.TwoLevelLock)]
    [InlineData(11, false, ChipType.TwoLevelLock)]
    public void A_tied_chip_stays_until_its_last_rope_is_cut(int power, bool flipped, ChipType goal)
    {
        using var board = Make("g r g", cell => (cell.locks, cell.isLockFlipped) = (power, flipped), Goal(goal, 2));
        var logic = board.Start();
        var chip = board.Chip(1, 0)!;
        var ropes = board[1, 0].GetLock()!.power;
        Assert.True(chip.LockSwap && chip.LockDestroy && chip.LockGravity && chip.LockReplace && chip.IsMatcheble());
        Assert.False(board[1, 0].gravity);
        // With two ropes the first round takes the match and the blast in one step, and one rope
        // is left; the second round takes the match alone and leaves none. The blast is omitted at
        // the last rope, because the bare chip has to survive for the checks below.
        for (; ropes > 0; ropes--)
        {
            Assert.Equal(ropes, board[1, 0].GetLock()!.power);
            board.NextStep();
            board[1, 0].ProcessMatch(true, true, true);
            if (ropes > 1) board[1, 0].ProcessExplode();
            Assert.Equal(ropes - 1, TestBoard.Field.field.lockchip[1, 0]);
        }

        Assert.True(board.Settle());
        Assert.Same(chip, board.Chip(1, 0));
        Assert.True(board[1, 0].gravity && board[1, 0].GetLock() == null);
        Assert.False(chip.LockSwap || chip.LockDestroy || chip.LockGravity || chip.LockReplace);
        Assert.Equal(20, HUDController.GetScore());
        // One lock counts once, however many ropes it had, and the goal of 2 stays open.
        Assert.Equal(1, logic.GetTask((int)goal)!.Collected);
    }

    /// <summary>
    /// The tied chip survives the match and must not be the one that turns into a bomb. A run of
    /// three makes no bomb, while four or five make one in another cell.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void A_tied_chip_in_a_match_loses_a_rope_and_stays(int length)
    {
        using var board = new TestBoard("r r r r r", change: level =>
        {
            // For a length of 3, cells 3 and 4 get tile 1 and drop out of the row of equal chips;
            // for 5 the loop does nothing.
            for (var x = length; x < 5; x++) level.GetCell(x, 0).tile = 1;
            level.GetCell(1, 0).locks = 2;
        });
        board.Start();
        var chip = board.Chip(1, 0);
        Assert.True(board.Settle());
        Assert.Same(chip, board.Chip(1, 0));
        Assert.False(chip!.collapseToPowerup || chip.destroing);
        Assert.Equal(1, board[1, 0].GetLock()!.power);
        Assert.Equal(length == 3 ? 0 : 1, board.CountChips(x => x.powerup == Chip.PowerupType.Bomb));
    }

    /// <summary>
    /// Three ropes are refused while the level is built: the cell ends up without a lock, its
    /// gravity works, and exactly one error names the cell.
    /// </summary>
    [Fact]
    public void A_lock_with_too_many_ropes_is_left_out()
    {
        using var board = Make("g r g", cell => cell.locks = 3);
        Assert.True(board.Settle());
        Assert.True(board[1, 0].GetLock() == null && board[1, 0].gravity);
        Assert.Equal(0, TestBoard.Field.field.lockchip[1, 0]);
        Assert.Single(board.Errors, error => error.Contains("1,0"));
    }

    [Fact]
    public void Thick_ice_keeps_a_chip_out_of_matches()
    {
        using var board = Make("g r g", cell => cell.ice = 4);
        board.Start();
        var chip = board.Chip(1, 0)!;
        // Four layers need four steps. The chip is barred from matches just at layer 4; from 3
        // down it may match again, though swaps and its destruction stay locked until the ice is
        // gone.
        for (var layers = 4; layers > 0; layers--)
        {
            Assert.Equal(layers > 3, chip.LockMatch);
            Assert.True(chip.LockSwap && chip.LockDestroy);
            board.NextStep();
            board[1, 0].ProcessMatch(true, true, true);
            if (layers > 1) board[1, 0].ProcessExplode();
        }

        Assert.True(board.Settle());
        Assert.Same(chip, board.Chip(1, 0));
        Assert.True(chip.shell == null);
        Assert.False(chip.LockSwap || chip.LockDestroy || chip.LockMatch || chip.LockReplace);
        Assert.Equal(20, HUDController.GetScore());
    }

    /// <summary>
    /// Two layers need two blasts with a settled board between them, so that a chip lies over the
    /// cell again. The goal counts the grass once, when the last layer goes.
    /// </summary>
    [Fact]
    public void Grass_goes_with_every_chip_above_it()
    {
        using var board = Make("g r g", cell => cell.grass = 2, Goal(ChipType.Grass, 2));
        var logic = board.Start();
        board.NextStep();
        board[0, 0].ProcessExplode();
        board[1, 0].ProcessExplode();
        Assert.Equal(1, board[1, 0].GetGrass()!.level);
        Assert.True(board.Settle());
        board[1, 0].ProcessExplode();
        Assert.True(board.Settle());
        Assert.True(board[1, 0].GetGrass() == null);
        Assert.Equal(0, TestBoard.Field.field.grasses[1, 0]);
        Assert.Equal(1, logic.GetTask((int)ChipType.Grass)!.Collected);
    }

    [Fact]
    public void A_chestnut_freezes_what_lies_bare_beside_it()
    {
        using var board = new TestBoard("""
            #  .  #
            r  .  g
            #  b  #
            """, change: level =>
        {
            (level.GetCell(1, 1).id, level.GetCell(2, 1).ice) = (1004, 1);
            Goal(ChipType.Grass, 1)(level);
        });
        board.Start();
        Assert.True(board.Settle());
        var frozen = board.Chip(0, 1)!;
        board.NextStep();
        board[1, 1].ProcessExplode();
        board[1, 1].ProcessExplode();
        board.Play(1);
        Assert.True(board.Settle());

        // A frozen chip no longer falls but can still match. The chip at 2,1 had its ice from the
        // level, so it gets no ability on top, and the empty cell above is filled by a DummyChip.
        Assert.True(frozen.GetAbility<IceAbility>() != null && frozen.LockGravity && frozen.IsMatcheble());
        Assert.True(board.Chip(1, 0)!.GetAbility<IceAbility>() != null);
        Assert.True(board.Chip(2, 1)!.GetAbility<IceAbility>() == null, "it has ice already");
        Assert.True(board.Chip(1, 2) is DummyChip);
        Assert.Equal(Chip.BonusType.None, board.Chip(1, 1)!.bonus);
        for (var i = 0; i < 2; i++)
        {
            board.NextStep();
            board[0, 1].ProcessExplode();
            board[1, 2].ProcessMatchNear(0);
            board.Step();
        }

        board.Play(0.2f);
        Assert.Same(frozen, board.Chip(0, 1));
        Assert.True(frozen.GetAbility<IceAbility>() == null && !frozen.LockGravity);
        Assert.True(board.Chip(1, 2) == null);
        Assert.Empty(board.Errors);
    }

    /// <summary>
    /// Gives back an action, so it can be handed to Make or called directly on a level.
    /// </summary>
    static Action<FieldData> Goal(ChipType id, int count) => level => level.goal1 = new Goal1 { colorId = (int)id, count = count };

    /// <summary>The change is for the middle cell.</summary>
    static TestBoard Make(string picture, Action<CellData> cover, Action<FieldData>? change = null)
    {
        // The score outlives a board, so it is cleared first; otherwise the checks for 20 would
        // include points from an earlier test.
        HUDController.ResetScore();
        var board = new TestBoard(picture, change: level =>
        {
            cover(level.GetCell(1, 0));
            change?.Invoke(level);
        });
        Assert.True(board.Settle());
        return board;
    }
}
