/*
 * Taps on started levels and checks what is selected, what goes and what it costs. The helper Play
 * builds each board, gives it ten moves and waits until it rests, so a count of 9 means that one
 * move was paid. The hammer is a mode of its own that is set as the visitor of ControlAssistant,
 * while a selected rocket changes what the next tap does. None of the boards has a birthplace, so
 * a chip that goes isn't replaced and the chips can simply be counted.
 */
using Core.InputModule.Handlers;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What a tap does in each mode.</summary>
public sealed class InputModeTests
{
    /// <summary>
    /// No two neighbours are alike, so nothing matches by itself. It has 15 chips, from which the
    /// counts below follow.
    /// </summary>
    const string Quiet = """
        g b y g b
        y g b y g
        b y g b y
        """;

    [Fact]
    public void Two_taps_swap_neighbours()
    {
        using var board = Play("""
            g b r
            r r g
            """);
        // The upper r on the right changes places with the g below it, which makes the lower row r
        // r r.
        board.Tap(2, 1);
        board.Tap(2, 0);
        Assert.Equal(1, TestBoard.Session.animate.Value);
        Assert.True(board.Settle());
        Assert.Equal(9, SessionAssistant.MovesCount);
    }

    [Fact]
    public void The_second_tap_on_a_bomb_sets_it_off_for_a_move()
    {
        using var board = Play(Quiet);
        TestBoard.Field.AddPowerup(2, 1, 0, 0, 0);
        Assert.True(board.Settle());
        board.NextStep();
        board.Tap(2, 1);
        // The first tap only selects the bomb and costs nothing.
        Assert.Equal(10, SessionAssistant.MovesCount);
        board.Tap(2, 1);
        Assert.Equal(9, SessionAssistant.MovesCount);
        Assert.True(board.Settle());
        // At least five of the 15 chips have gone, the bomb among them.
        Assert.True(board.CountChips() <= 10);
    }

    [Fact]
    public void The_hammer_strikes_once_and_normal_play_goes_on()
    {
        using var board = Play(Quiet);
        var hammer = HammerBoosterHandlerVisitor.GetInstance();
        TestBoard.Field.AddPowerup(0, 0, 0, 0, 0);
        Assert.True(board.Settle());
        ControlAssistant.main.SetVisitor(hammer);
        // A bomb can't be struck, and the hammer stays out.
        board.Tap(0, 0);
        board.Play(0.7f);
        Assert.Equal(Chip.PowerupType.Bomb, board.Chip(0, 0)!.powerup);

        var struck = board.Chip(2, 1)!;
        // The blow lands between 0.5 and 0.7 s after the tap. The tap on 3,1 falls into that time
        // and must not strike a second chip, and the hammer costs no move.
        board.Tap(2, 1);
        board.Play(0.5f);
        Assert.False(struck.destroing);
        board.Tap(3, 1);
        board.Play(0.2f);
        Assert.True(struck.destroing);
        Assert.Equal(10, SessionAssistant.MovesCount);

        // Within 1.4 s there is no second strike, though the mode is on again.
        ControlAssistant.main.SetVisitor(hammer);
        Assert.True(hammer.CoolDown(BoosterType.Hammer));
        board.Tap(3, 0);
        Assert.True(board.Settle());
        // Of 15 pieces only the one that was struck is missing; the tap during the cooldown took
        // nothing.
        Assert.Equal(14, board.CountChips());
        Assert.False(hammer.CoolDown(BoosterType.Hammer));
    }

    [Theory]
    [InlineData(4, 1, true)]
    [InlineData(2, 2, true)]
    [InlineData(4, 2, false)]
    public void A_selected_rocket_flies_along_its_row_or_column(int x, int y, bool flies)
    {
        using var board = Play(Quiet);
        // Clears the cell for the rocket that is made there. From 2,1 the cell 4,1 is in its row
        // and 2,2 in its column, while 4,2 is in neither, so there the rocket stays.
        board.Remove(2, 1);
        TestBoard.Field.GetNewSwapRocket(2, 1, board[2, 1].Transform.Position);
        Assert.True(board.Settle());
        var rocket = board.Chip(2, 1)!;
        board.Tap(2, 1);
        board.Tap(x, y);
        Assert.Equal(flies, rocket.destroing);
        Assert.True(board.Settle());
        Assert.Equal(flies, rocket == null);
        // Normal play is back: a tap selects.
        board.Tap(0, 0);
        Assert.True(board[0, 0].slotIllumination!.Host.Active);
    }

    /// <summary>
    /// The caller disposes the board. The moves are set after Start and before the board settles.
    /// </summary>
    static TestBoard Play(string picture)
    {
        var board = new TestBoard(picture, change: level => level.goal1 = new Match3Level.Goal1 { colorId = 18, count = 99 });
        board.Start().MovesCount = 10;
        Assert.True(board.Settle());
        return board;
    }
}
