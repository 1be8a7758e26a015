/*
 * Puts a riddle box or a flowerbed in the middle of a board of four by three, strikes it until it
 * throws, and looks at where the chips end up. Make changes the cell before the start and returns
 * a board at rest. The tests then strike cell (1, 1) and let time pass, because what is thrown
 * needs time to land. One test replaces the board while chips are still in the air.
 */
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Boxes and beds that throw chips onto the board.</summary>
public sealed class ThrowTests
{
    [Theory]
    [InlineData(0, 5)]
    [InlineData(2, 5)]
    [InlineData(0, 100)]
    public void A_riddle_box_opens_after_its_hits_and_throws_what_fits(int hits, int count)
    {
        using var board = Make(cell =>
        {
            (cell.id, cell.riddleBoxSpawnMoves, cell.riddleBoxSpawnCount) = (1002, hits, count);
            cell.riddleBoxItems = [new RiddleBoxItems { itemId = 22, weight = 1 }];
        });
        // These strikes only use up the box's count. With 2 the third strike opens it, with 0 the
        // first one does.
        for (; hits > 0; hits--) board[1, 1].ProcessExplode();
        board.Play(3);
        Assert.Equal(0, Bombs());
        board[1, 1].ProcessExplode();
        board.Play(3);
        // Twelve cells less the box leave eleven places, so a count of 100 gives 11 bombs and a
        // count of 5 gives 5.
        Assert.Equal(Math.Min(count, 11), Bombs());
        Assert.True(board.AtRest && board.Chip(1, 1) is RiddleBox);
        Assert.Empty(board.Errors);

        int Bombs() => board.CountChips(x => x.powerup == Chip.PowerupType.Bomb);
    }

    [Fact]
    public void A_flowerbed_throws_five_chips_and_its_ropes_grow_back()
    {
        using var board = Make(cell => (cell.isGemBox, cell.tile) = (true, 4));
        var bed = board[1, 1].GetBlock()!;
        Assert.Equal(3, bed.level);
        for (var i = 0; i < 3; i++) board[1, 1].ProcessExplode();
        // Three blows are enough to make the bed throw. The match beside it comes before any time
        // has passed and must not bring a second throw: there are five chips, not ten.
        board[1, 1].ProcessMatchNear(0);
        board.Play(3);
        Assert.Equal(5, board.CountChips(x => x.id == 4));
        Assert.Equal(3, bed.level);
        Assert.True(board.AtRest && board[1, 1].locked && !board[1, 1].gravity);
        // There are still eleven chips, so the five that were thrown took the places of five
        // others.
        Assert.Equal(11, board.CountChips());
        Assert.Empty(board.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_in_the_air_ends_with_its_board(bool bed)
    {
        using var board = Make(cell =>
        {
            if (bed) (cell.isGemBox, cell.tile) = (true, 4);
            else (cell.id, cell.riddleBoxSpawnCount, cell.riddleBoxItems) = (1002, 5, [new RiddleBoxItems { itemId = 6, weight = 1 }]);
        });
        for (var i = 0; i < 3; i++) board[1, 1].ProcessExplode();
        var thrown = new List<Chip>();
        // Waits up to 180 steps for the moment of flight: a chip in the air has no slot yet and a
        // scale above zero.
        for (var i = 0; i < 180 && thrown.Count == 0; i++)
        {
            board.Step();
            thrown = TestBoard.Field.allChips.FindAll(x => x.parentSlot == null && x.Transform.LocalScale.X > 0);
        }

        Assert.NotEmpty(thrown);
        // A new board is built while they fly. The old chips must be destroyed with theirs, which
        // makes them equal to null.
        board.Build();
        board.Step();
        Assert.All(thrown, x => Assert.True(x == null));
    }

    /// <summary>The change is for the cell in the middle.</summary>
    static TestBoard Make(Action<CellData> change)
    {
        var board = new TestBoard("""
            r g b y
            g ? y b
            r g b y
            """, change: level =>
        {
            // Runs while the level is still only data, so the box or bed is there when the board
            // starts.
            change(level.GetCell(1, 1));
            level.goal1 = new Goal1 { colorId = 5, count = 9 };
        });
        board.Start();
        Assert.True(board.Settle());
        return board;
    }
}
