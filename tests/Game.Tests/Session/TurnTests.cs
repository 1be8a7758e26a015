/*
 * Plays single swaps on boards whose outcome can be worked out by hand, and checks moves, score,
 * chips and the step counter. Play starts a board with 10 moves and waits until it rests. A plus
 * sign in a picture marks a cell where new chips come in; without it, what is cleared stays empty.
 * The later tests disturb the course of a match: a chip vanishes in mid-swap, a match is stale, or
 * matches go on without an end.
 */
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What a swap leads to.</summary>
public sealed class TurnTests
{
    [Fact]
    public void A_swap_that_matches_costs_a_move_and_clears_three()
    {
        using var board = Play("""
            g+ b+ y+
            r  r  g
            b  g  r
            """);
        board.Swap(2, 0, Side.Top);
        // Read before anything has moved: the swap counts as one running animation at once.
        Assert.Equal(1, TestBoard.Session.animate.Value);
        Assert.True(board.Settle());
        Assert.Equal(9, SessionAssistant.MovesCount);
        // Three chips went and three dropped in. They may match again, which is why the score
        // below has only a lower bound.
        Assert.Equal(9, board.CountChips());
        Assert.True(HUDController.GetScore() >= 60);
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_swap_without_a_match_goes_back_and_is_no_move()
    {
        using var board = Play("""
            g b y
            r y g
            b g r
            """);
        var before = board.Picture();
        var step = SessionAssistant.EventCount;
        board.Swap(0, 0, Side.Right);
        Assert.True(board.Settle());
        Assert.Equal(before, board.Picture());
        Assert.Equal(10, SessionAssistant.MovesCount);
        // The step counter goes on even though the swap was taken back and no move was paid.
        Assert.Equal(step + 1, SessionAssistant.EventCount);
    }

    [Theory]
    [InlineData("r r g r", "b y r y", 2, 21)]
    [InlineData("r r g r r", "b y r y b", 2, 22)]
    public void Longer_lines_become_a_bomb_where_the_last_chip_came(string top, string bottom, int x, int bomb)
    {
        using var board = Play($"{top}\n{bottom}");
        // The red from below closes the line at (x, 1). Four in a row leave id 21 there, five
        // leave 22.
        board.Swap(x, 0, Side.Top);
        Assert.True(board.Settle());
        Assert.Equal(bomb, board.Chip(x, 1)!.id);
        Assert.Equal(1, board.CountChips(chip => chip.id >= 21));
    }

    [Fact]
    public void Later_matches_of_a_cascade_pay_more()
    {
        // When the reds go, two blues fall beside the third.
        using var board = Play("""
            y b b g
            r r g b
            y g r y
            g y y g
            """);
        board.Swap(2, 1, Side.Top);
        Assert.True(board.Settle());
        // The three reds pay 60. The blues at x = 1 and 2 then fall beside the one at (3, 2), and
        // this second match pays double, 120.
        Assert.Equal(60 + 120, HUDController.GetScore());
    }

    [Fact]
    public void A_chip_that_goes_in_the_air_sets_its_partner_free()
    {
        using var board = Play("""
            g+ b+ y+
            r  r  g
            b  g  r
            """);
        var partner = board.Chip(2, 1)!;
        board.Swap(2, 0, Side.Top);
        // One frame on, the two chips are still in the air. Hiding the one must release the other
        // and its cell, and the broken swap is no move.
        board.Step();
        board.Chip(2, 0)!.HideChip();
        Assert.True(board.Settle());
        Assert.False(partner.swappingAnim);
        Assert.False(board[2, 0].waitChip);
        Assert.Equal(10, SessionAssistant.MovesCount);
        Assert.Equal(9, board.CountChips());
    }

    [Fact]
    public void A_match_that_another_one_has_broken_up_does_nothing()
    {
        using var board = Play("r g r");
        // Claims three in a row, though a green lies between the two reds. The session has to look
        // at the board again before it clears or pays.
        var match = new SessionAssistant.Solution { count = 3, h = true };
        TestBoard.Session.MatchSolution(match, 1);
        Assert.Equal(0, HUDController.GetScore());
        Assert.Equal(3, board.CountChips());
    }

    [Fact]
    public void Matches_that_never_go_dont_end_the_cascades()
    {
        using var board = Play("""
            r r g b
            b y r b
            y g b y
            """);
        var locked = new[] { board.Chip(0, 2)!, board.Chip(1, 2)!, board.Chip(2, 1)! };
        // The swap completes a row of reds that can be matched but not destroyed, so the same
        // match is found again and again.
        foreach (var chip in locked) chip.LockDestroy = true;
        board.Swap(2, 1, Side.Top);
        board.Play(seconds: 90);
        Assert.Equal(12, board.CountChips());

        foreach (var chip in locked) chip.LockDestroy = false;
        board.Remove(3, 0);
        board.Play(seconds: 5);
        // 12 chips, less the one removed and the three reds, which may go now. The fall in the
        // last column sets the search going again.
        Assert.Equal(8, board.CountChips());
    }

    [Fact]
    public void Hundreds_of_equal_matches_with_rest_between_them_dont_end_the_cascades()
    {
        // With a single colour, whatever drops in matches again, so this cascade has no natural
        // end.
        using var board = new TestBoard("r+ r+ r+", colors: 1, change: level => level.goal1 = new() { colorId = 1, count = 1 });
        board.Start();
        // No shuffle helps the board on.
        TestBoard.Session.EndMoves();
        board.Play(seconds: 220);
        // About two and a half to three steps a second over 220 seconds. Fewer would mean that the
        // cascades had stopped, more that they don't rest between matches.
        Assert.InRange(SessionAssistant.EventCount, 520, 700);
    }

    static TestBoard Play(string picture)
    {
        var board = new TestBoard(picture);
        board.Start().MovesCount = 10;
        Assert.True(board.Settle());
        return board;
    }
}
