/*
 * Builds tiny boards whose goal lacks one item and checks whether a pickaxe marks a cell. Make
 * draws the usual board, and tests that need other colours draw their own; most of them then call
 * Collect by hand to bring a goal of 2 down to one missing. Once the board has settled, Pickaxes
 * counts the marked slots. A mark is expected only where no swap would bring the item and a hammer
 * stroke would.
 */
using Match3Engine;
using Match3Level;
using Xunit;
using ChipType = Match3Engine.Constants.ChipType;

namespace Brisvale.Game.Tests;

/// <summary>With one item missing, a pickaxe shows where the hammer would win the level.</summary>
public sealed class HammerHintTests
{
    [Fact]
    public void The_pickaxe_lies_on_the_last_nut_and_goes_with_the_goal()
    {
        // GetCell counts rows from the top, the board's index from the bottom: cell (3, 1) of
        // these two rows is board[3, 0], and cell (0, 0) is board[0, 1].
        using var board = Make(ChipType.Pebble, 2, level => level.GetCell(0, 0).id = level.GetCell(3, 1).id = 6);
        Assert.Equal(0, Pickaxes());
        board.NextStep();
        board[0, 1].ProcessExplode();
        Assert.True(board.Settle());
        Assert.Equal(1, Pickaxes());
        Assert.True(board[3, 0].GetAbility<EmoteAbility>() != null);

        board.NextStep();
        board[3, 0].ProcessExplode();
        board.Play(1);
        Assert.Equal(0, Pickaxes());
        Assert.Empty(board.Errors);
    }

    /// <summary>
    /// Red can be had by swapping the third column, which gives r r r, so no hint is due. The only
    /// yellow is at board[3, 0], out of reach of any match, so it gets the pickaxe.
    /// </summary>
    [Theory]
    [InlineData(ChipType.ChipRed, 0)]
    [InlineData(ChipType.ChipYellow, 1)]
    public void Nothing_is_shown_while_a_swap_brings_the_colour(ChipType color, int expected)
    {
        using var board = Make(color, 2, _ => { });
        SessionAssistant.logic!.Collect(new CollectItemData { id = (int)color, item = board.Chip(0, 0)!.Transform, simple = true });
        Assert.True(board.Settle());
        Assert.Equal(expected, Pickaxes());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nothing_is_shown_where_the_stroke_would_hit_honey_or_a_firework(bool honey)
    {
        using var board = Make(ChipType.ChipYellow, 2, level =>
        {
            var yellow = level.GetCell(3, 1);
            // The only yellow either lies under honey or turns into a firework that merely carries
            // the colour, so one stroke there wouldn't bring the missing yellow.
            if (honey) yellow.slime = 1;
            else (yellow.id, yellow.helpBonusColor) = ((int)ChipType.Firework, (int)ChipType.ChipYellow);
        });
        SessionAssistant.logic!.Collect(new CollectItemData { id = (int)ChipType.ChipYellow, item = board.Chip(0, 0)!.Transform, simple = true });
        Assert.True(board.Settle());
        Assert.Equal(0, Pickaxes());
    }

    [Theory]
    [InlineData(ChipType.ChipRed)]
    [InlineData(ChipType.ChipGreen)]
    public void A_swap_that_makes_two_matches_brings_both_colours(ChipType color)
    {
        // Swapping the third column makes r r r above and g g g below. The hint must stay away for
        // either colour, whichever of the two chips is thought of as the moved one.
        using var board = new TestBoard("""
            r r g b
            g g r b
            """, change: level => level.goal1 = new Goal1 { colorId = (int)color, count = 2 });
        new SceneObject("rates").Add<DodController>();
        board.Start();
        SessionAssistant.logic!.Collect(new CollectItemData { id = (int)color, item = board.Chip(2, 1)!.Transform, simple = true });
        Assert.True(board.Settle());
        Assert.Equal(0, Pickaxes());
    }

    [Fact]
    public void The_pickaxe_goes_when_the_fall_brings_a_swap_that_wins()
    {
        // No swap here brings three yellows, so the pickaxe shows. Swapping (2, 0) to the right
        // makes r r r below; they vanish, b y y falls, and the bottom row reads b y y g y. Now
        // swapping the last two wins, and the pickaxe must go.
        using var board = new TestBoard("""
            b y y b g
            r r g r y
            """, change: level => level.goal1 = new Goal1 { colorId = (int)ChipType.ChipYellow, count = 2 });
        new SceneObject("rates").Add<DodController>();
        board.StartAtRest().MovesCount = 3;
        SessionAssistant.logic!.Collect(new CollectItemData { id = (int)ChipType.ChipYellow, item = board.Chip(0, 0)!.Transform, simple = true });
        Assert.True(board.Settle());
        Assert.Equal(1, Pickaxes());
        board.Swap(2, 0, Side.Right);
        Assert.True(board.Settle());
        Assert.Equal((2, 0), (SessionAssistant.MovesCount, Pickaxes()));
    }

    static int Pickaxes() => TestBoard.Field.allSlots.FindAll(x => x.GetAbility<EmoteAbility>() != null).Count;

    /// <summary>A swap of the third column makes a red match.</summary>
    static TestBoard Make(ChipType goal, int count, Action<FieldData> change)
    {
        var board = new TestBoard("""
            r r g b
            g b r y
            """, change: level =>
        {
            // The change comes first and the goal after it, so a goal set in change would be
            // overwritten.
            change(level);
            level.goal1 = new Goal1 { colorId = (int)goal, count = count };
        });
        new SceneObject("rates").Add<DodController>();
        board.Start();
        Assert.True(board.Settle());
        return board;
    }
}
