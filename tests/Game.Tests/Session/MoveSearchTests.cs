/*
 * Builds small boards from text pictures and checks which moves the session finds, which one it
 * hints at, and what it does when none is left. The last row of a picture is y = 0, and y grows
 * upwards. A test starts its board, lets it come to rest, and then reads the session and the field
 * through the static members of TestBoard.
 */
using System.Linq;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Hints, and boards on which nothing is left to do.</summary>
public sealed class MoveSearchTests
{
    [Fact]
    public void All_swaps_that_match_are_found_and_the_board_stays_as_it_is()
    {
        using var board = new TestBoard("""
            g b y
            r r g
            b g r
            """);
        board.Start();
        Assert.True(board.Settle());
        var before = board.Picture();
        var moves = TestBoard.Session.FindMoves();
        Assert.Equal(before, board.Picture());
        // The red at (2, 0) goes up to (2, 1), and the row y = 1 becomes r r r.
        Assert.Equal([(2, 0, 2, 1)], moves.ConvertAll(x => (x.fromX, x.fromY, x.toX, x.toY)));
    }

    [Theory]
    [InlineData("g b y \n r r g \n b g r", 2, 0, "ChipWantUp")]
    [InlineData("b g r \n r r g \n g b y", 2, 2, "ChipWantDown")]
    [InlineData("g r b \n b r g \n y g r", 2, 0, "ChipWantLeft")]
    [InlineData("b r g \n g r b \n r g y", 0, 0, "ChipWantRight")]
    public void The_hint_points_at_the_chip_to_move_and_where_to(string picture, int x, int y, string clip)
    {
        using var board = new TestBoard(picture);
        board.StartAtRest();
        TestBoard.Session.ShowHint();
        board.Step();
        string[] clips = [Match3Engine.Constants.FLASHING_ANIM, "ChipWantUp", "ChipWantDown", "ChipWantLeft", "ChipWantRight"];
        // This query is lazy: both asserts below run it again over the clips that are playing.
        var shown = TestBoard.Field.allChips.SelectMany(chip => clips.Where(name => chip.animController![name]!.Playing).Select(name => (chip.X, chip.Y, name)));
        Assert.Equal((x, y, clip), Assert.Single(shown, hint => hint.name != clips[0]));
        // One clip with a direction, on the chip to move, and two that flash.
        Assert.Equal(3, shown.Count());
    }

    [Fact]
    public void A_board_without_moves_is_shuffled_and_only_plain_chips_change_places()
    {
        using var board = new TestBoard("""
            r g b y
            b y r g
            r g b y
            b y r g
            """);
        board.Start();
        Assert.True(board.Settle());
        Assert.Empty(TestBoard.Session.FindMoves());
        var held = board.Chip(1, 1)!;
        // Locked, this chip has to sit out the shuffle, which Assert.Same checks below.
        held.LockSwap = true;
        board.Play(20);
        Assert.NotEmpty(TestBoard.Session.FindMoves());
        Assert.Equal(16, board.CountChips());
        Assert.Same(held, board.Chip(1, 1));
        Assert.True(TestBoard.Session.isPlaying);
    }

    [Fact]
    public void A_board_that_no_shuffle_helps_gets_a_bomb()
    {
        // Two reds, two blues, a green and a yellow: no order of these puts three of a colour in
        // line.
        using var board = new TestBoard("""
            r g b
            b y r
            """);
        board.Start();
        board.Play(20);
        Assert.Equal(1, board.CountChips(chip => chip.powerup == Chip.PowerupType.Bomb));
        Assert.True(TestBoard.Session.isPlaying);
    }
}
