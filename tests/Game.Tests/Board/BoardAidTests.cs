/*
 * Exercises helpers around the board: rainbow strikes, pointer events, chip locks, blast shapes,
 * layer masks and booster price stages. The tests that need a board build a TestBoard from a line
 * of text with one token per cell and compare its state afterwards; the others call the helper
 * directly.
 */
using System.Linq;
using Core.InputModule.Handlers;
using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What the board offers to those who build on it.</summary>
public sealed class BoardAidTests
{
    [Fact]
    public void A_struck_rainbow_takes_the_commonest_colour_and_of_two_the_lower_one()
    {
        // Blue and purple tie at two chips each and red has one. Blue has the lower id, 2 against
        // 4, so the blue chips vanish along with the rainbow in cell 5.
        using var board = new TestBoard("r b p b p .");
        var rainbow = TestBoard.Field.GetNewRainbow(5, 0, board[5, 0].Transform.Position, false, 0, 0);
        board.Start();
        Assert.True(board.Settle());
        board.NextStep();
        HammerBoosterHandlerVisitor.RainbowAttack(rainbow.Host.Get<Rainbow>()!);
        board.Play(5);
        Assert.Equal("r . p . p .", board.Picture());
    }

    [Fact]
    public void Listeners_hear_the_pointer_on_a_locked_board()
    {
        using var board = new TestBoard("r g b");
        var control = ControlAssistant.main;
        List<string> heard = [];
        control.OnPointerDownEvent += at => heard.Add($"down {(int)MathF.Round(at.X)}");
        control.OnPointerMoveEvent += at => heard.Add($"move {(int)MathF.Round(at.X)}");
        control.OnPointerUpEvent += at => heard.Add($"up {(int)MathF.Round(at.X)}");
        using var locked = ControlAssistant.LockInput(control);
        // Three cells are centred on the origin, so cell 1 lies at x 0 and the drag one cell to
        // the right ends at x 1.
        board.Drag(1, 0, 1, 0);
        Assert.Equal(["down 0", "move 1", "up 1"], heard);
    }

    [Fact]
    public void A_chip_gets_its_old_locks_back()
    {
        using var board = new TestBoard("r");
        var chip = board.Chip(0, 0)!;
        chip.LockMatch = true;
        // ChipDef has to hold the values of this moment. All three locks are flipped afterwards,
        // so a restore that misses one fails.
        var before = new ChipDef(chip);
        (chip.LockMatch, chip.LockSwap, chip.LockGravity) = (false, true, true);
        before.Restore(chip);
        Assert.Equal((true, false, false), (chip.LockMatch, chip.LockSwap, chip.LockGravity));
    }

    [Theory]
    [InlineData(0, 1, 4)]
    [InlineData(1, 5, 10)]
    [InlineData(2, 10, 17)]
    [InlineData(3, 20, 29)]
    public void A_blast_is_a_disc_with_a_ring_around_it(int radius, int inner, int outer)
    {
        Assert.Equal(Between(-1, inner), Match3Engine.Constants.GetExplosionMap(radius).Order());
        Assert.Equal(Between(inner, outer), Match3Engine.Constants.GetImpulseMap(radius).Order());

        // Bounds are squared distances, and -1 lets the centre in. Radius 1 blasts the 21 cells up
        // to 5 and pushes the 16 from 6 to 10. Offsets from -6 to 6 are enough, as the largest
        // bound is 29.
        static IEnumerable<(int, int)> Between(int above, int most) =>
            from x in Enumerable.Range(-6, 13)
            from y in Enumerable.Range(-6, 13)
            where x * x + y * y > above && x * x + y * y <= most
            select (x, y);
    }

    [Fact]
    public void Layers_beyond_the_mask_dont_wrap_around()
    {
        // An int shift counts modulo 32, so without a range check layer 40 would set bit 8, and
        // asking for 32 or -1 would read bits 0 or 31.
        var mask = new Match3Engine.Mask(0, 31, 40);
        Assert.Equal([0, 31], Enumerable.Range(-1, 70).Where(mask.HasLayer));
    }

    [Fact]
    public void Price_stages_are_added_and_removed()
    {
        var offer = new LevelBoostersSettingsPack.LevelBoosterSettings { failsCount = [2, 4, 7] };
        // Indexes 3 and -1 are out of range and change nothing. Then [2, 4, 7] becomes [4, 7], [4]
        // and finally [4, 0].
        offer.RemoveAt(3);
        offer.RemoveAt(-1);
        offer.RemoveAt(0);
        offer.RemoveLast();
        offer.IncreaseCapacity();
        Assert.Equal([4, 0], offer.failsCount);
    }
}
