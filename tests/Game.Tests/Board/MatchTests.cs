/*
 * Asks single cells for the match they see and checks its size, its value and what stands in its
 * way. Boards are drawn as text and settled first, because a chip that is still moving doesn't
 * match. Then a test changes one thing, runs a frame where the change needs one to be noticed, and
 * asks again. The last test works on the holders themselves, which must keep chip, cell and the
 * number in the field in agreement.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class MatchTests
{
    /// <summary>The scan looks from the chip in the lower left cell.</summary>
    [Theory]
    [InlineData("r r r", 3, 3)]
    [InlineData("r r r r", 4, 4)]
    [InlineData("r r r r r", 5, 5)]
    [InlineData("r r r r r r", 6, 26)]
    [InlineData("r g g / r g g / r r r", 5, 14)]
    [InlineData("r g / r g / r r", 3, 3)]
    [InlineData("r| r r", 3, 3)]
    [InlineData("r r # r", 0, 0)]
    [InlineData("r r g", 0, 0)]
    public void A_line_of_three_or_more_is_a_match_with_a_value(string picture, int count, int value)
    {
        using var board = new TestBoard(picture.Replace('/', '\n'));
        board.Settle();
        // In the drawing with two lines of three that share the corner, that chip counts once, so
        // the match has 5 chips. Where the second line has only two chips it isn't counted, and 3
        // remain.
        var match = board[0, 0].slotForChip!.MatchAnaliz();
        // No match at all reads as 0 and 0, as in the cases with a hole or another colour in the
        // line.
        Assert.Equal(count, match?.count ?? 0);
        Assert.Equal(value, match?.potencial ?? 0);
    }

    [Fact]
    public void A_special_chip_of_the_colour_makes_the_match_more_valuable()
    {
        using var board = new TestBoard("r r r");
        board.Settle();
        // Three plain chips are worth 3; one with a power among them raises that to 14.
        board.Chip(1, 0)!.powerId = 1;
        Assert.Equal(14, board[0, 0].slotForChip!.MatchAnaliz()!.potencial);
    }

    /// <summary>
    /// Each action spoils one condition for the middle chip of three. The name is only shown when
    /// the case fails.
    /// </summary>
    public static TheoryData<string, Action<Chip>> Unfit => new()
    {
        { "falls", chip => chip.Transform.Position += Vector3.UnitY * 3 },
        { "in the air of a swap", chip => chip.swappingAnim = true },
        { "going", chip => chip.destroing = true },
        { "merging into a bomb", chip => chip.collapseToPowerup = true },
        { "locked", chip => chip.LockMatch = true },
        { "in a locked cell", chip => chip.parentSlot!.slot.LockMatch = true },
    };

    [Theory, MemberData(nameof(Unfit))]
    public void A_chip_doesnt_match_while_it_is(string state, Action<Chip> bring)
    {
        using var board = new TestBoard("r r r");
        board.Settle();
        Assert.NotNull(board[0, 0].slotForChip!.MatchAnaliz());
        bring(board.Chip(1, 0)!);
        // A change of position is noticed only when a frame has run; the flags go through the same
        // step.
        board.Step();
        Assert.True(board[0, 0].slotForChip!.MatchAnaliz() == null, state);
    }

    [Fact]
    public void While_others_fall_a_chip_matches_unless_something_will_fall_beside_it()
    {
        using var board = new TestBoard("""
            r g b b
            r g y g
            r b y g
            """);
        board.Settle();
        board.Chip(3, 2)!.Transform.Position += Vector3.UnitY * 5;
        board.Step();
        // The chip at the upper right is in the air, but far from the first column, so the three r
        // still match.
        Assert.NotNull(board[0, 0].slotForChip!.MatchAnaliz());
        // Now the cell beside the middle r is empty and has a g above it that will drop in. The
        // match is refused at once, without a frame in between.
        board.Chip(1, 1)!.ParentRemove();
        Assert.Null(board[0, 0].slotForChip!.MatchAnaliz());
    }

    [Fact]
    public void Holders_keep_chips_cells_and_numbers_in_step()
    {
        using var board = new TestBoard("r g");
        board.Settle();
        SlotForChip p = board[0, 0].slotForChip!, q = board[1, 0].slotForChip!;
        Chip red = board.Chip(0, 0)!, green = board.Chip(1, 0)!;
        // Putting green into the first cell takes it out of the second and drives red out. Red
        // then has no cell but remembers the last one, and the emptied cell has the number -1 in
        // the field.
        p.SetChip(green);
        Assert.Null(q.GetChip());
        Assert.True(red.parentSlot == null && red.prevSlot == p);
        Assert.Equal((1, -1), (TestBoard.Field.field.chips[0, 0], TestBoard.Field.field.chips[1, 0]));
        q.SetChip(red);
        Assert.Equal("g r", board.Picture());
        Assert.Same(p, red.prevSlot);
        Assert.True(board.Settle());
        // SetChip changes only who belongs where; the chips travel to their new cells while the
        // board settles.
        Assert.Equal(board[0, 0].Transform.Position, green.Transform.Position);
    }
}
