/*
 * Tries actions that could cost the player a move or a booster without any effect, and states in
 * which the board must help itself. Begin sets up a small board with 10 moves and a goal of 99,
 * and lets a test change the level before it is built. A count of 10 afterwards means that nothing
 * was paid. Tests about boards without moves switch enableShuffle on themselves, play on for ten
 * seconds and look for a shuffle or a bomb. The last test needs no board but a stage with a timed
 * level.
 */
using System.Linq;
using Core.InputModule.Handlers;
using Match3Engine;
using Match3Level;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What the player spends has an effect, or isn't spent.</summary>
public sealed class SpentForNothingTests
{
    /// <summary>
    /// Seven by five cells on which nothing matches at the start.
    /// </summary>
    const string Quiet = """
        g b y g b y g
        y g b y g b y
        b y g b y g b
        y g b y g b y
        g b y g b y g
        """;

    [Theory]
    [InlineData("taps")]
    [InlineData("the other bomb dragged there")]
    [InlineData("a chip dragged there")]
    [InlineData("the bomb dragged away")]
    public void A_bomb_that_goes_off_answers_nothing_and_finishes(string then)
    {
        using var board = Begin(Quiet);
        TestBoard.Field.AddPowerup(3, 2, 1, 0, 0);
        TestBoard.Field.AddPowerup(2, 4, 0, 0, 0);
        Assert.True(board.Settle());
        board.NextStep();
        board.Tap(3, 2);
        // Two taps set the bomb off, and that is the one move paid, from 10 to 9. What follows
        // happens while it is still going off.
        board.Tap(3, 2);
        Assert.Equal(9, SessionAssistant.MovesCount);
        switch (then)
        {
            case "taps": board.Tap(3, 2); board.Tap(3, 2); break;
            // The other bomb is first moved from (2, 4) to the emptied cell (3, 3), right above
            // the one that goes off, and then swapped down onto it.
            case "the other bomb dragged there": board.Remove(3, 3); board[3, 3].SetChip(board.Chip(2, 4)!); board.Swap(3, 3, Side.Bottom); break;
            case "a chip dragged there": board.Swap(2, 2, Side.Right); break;
            default: board.Swap(3, 2, Side.Left); break;
        }

        Assert.Equal(9, SessionAssistant.MovesCount);
        Assert.True(board.Settle());
        Assert.Equal(9, SessionAssistant.MovesCount);
        // A disc of 21 cells on 35.
        Assert.InRange(board.CountChips(), 0, 14);
        Assert.Empty(board.Errors);
    }

    [Theory]
    [InlineData(7)]
    [InlineData(1003)]
    [InlineData(1006)]
    public void A_rainbow_goes_back_from_what_only_a_collector_takes_and_that_is_no_move(int piece)
    {
        using var board = Begin("r g b", level => level[1, 0].id = piece);
        board.Remove(0, 0);
        TestBoard.Field.GetNewRainbow(0, 0, board[0, 0].Transform.Position, dontSet: false, 0, 0);
        Assert.True(board.Settle());
        board.NextStep();
        board.Swap(0, 0, Side.Right);
        Assert.True(board.Settle());
        // The rainbow is back in its cell and the move wasn't counted.
        Assert.Equal(Chip.PowerupType.Rainbow, board.Chip(0, 0)?.powerup);
        Assert.Equal(10, SessionAssistant.MovesCount);

        TestBoard.Session.enableShuffle = true;
        board.Play(10);
        // The same swap mustn't count as a possible move either: if it did, the board would wait
        // for the player and never shuffle.
        Assert.NotEqual(0, TestBoard.Session.Shuffles);
    }

    [Fact]
    public void A_drill_takes_no_hammer()
    {
        using var board = Begin("r g b", level => level[1, 0].tile = (int)Match3Engine.Constants.ChipType.BidirectionalDrill);
        Assert.IsType<BidirectionalDrill>(board[1, 0].GetBlock());
        // The refusal is what keeps the booster; the plain chip next to the drill shows that the
        // hammer works on this board.
        Assert.False(HammerBoosterHandlerVisitor.HammeredSlot(board[1, 0]));
        Assert.True(HammerBoosterHandlerVisitor.HammeredSlot(board[0, 0]));
    }

    [Theory]
    [InlineData(1004)]
    [InlineData(1005)]
    public void What_goes_by_itself_takes_no_hammer(int piece)
    {
        using var board = Begin("r g b", level => (level[1, 0].id, level[1, 0].width, level[1, 0].height, level[1, 0].pumpkinCapacity) = (piece, 1, 1, 1));
        // The first blow is taken. Once the piece has been hit by ProcessExplode in a later step
        // it goes by itself, and a further blow would be wasted.
        Assert.True(HammerBoosterHandlerVisitor.HammeredSlot(board[1, 0]));
        board.NextStep();
        board[1, 0].ProcessExplode();
        Assert.False(HammerBoosterHandlerVisitor.HammeredSlot(board[1, 0]));
    }

    [Fact]
    public void Blasts_around_it_leave_a_rocket_in_its_cell()
    {
        using var board = Begin(Quiet);
        board.Remove(0, 0);
        var rocket = TestBoard.Field.GetNewSwapRocket(0, 0, board[0, 0].Transform.Position);
        // A bomb of radius 0 hits five cells, and the rocket two cells away isn't among them. It
        // is only shaken.
        TestBoard.Field.AddPowerup(2, 0, 0, 0, 0);
        Assert.True(board.Settle());
        board.NextStep();
        board.Chip(2, 0)!.DestroyChip();
        Assert.True(board.Settle());
        // The shaking moves the picture, artRoot, and not the chip. Both must be at the same place
        // again in the end.
        Assert.Equal(rocket.Transform.Position, rocket.artRoot!.Transform.Position);
    }

    [Fact]
    public void Ropes_that_hold_nothing_are_left_out_and_refuse_no_swap()
    {
        using var board = Begin("r g b", level => (level[1, 0].id, level[1, 0].locks) = (1006, 2));
        // The ropes are dropped when the level is built, and an error names the cell, so the maker
        // of the level can find it.
        Assert.Equal(0, TestBoard.Field.field.lockchip[1, 0]);
        Assert.Contains(board.Errors, x => x.Contains("cell 1,0: ropes"));
    }

    [Fact]
    public void Honey_over_the_last_plain_chip_gives_one_free_as_a_bomb()
    {
        using var board = Begin("r g b", level =>
        {
            for (var x = 0; x < level.width; x++) level[x, 0].slime = 1;
        });
        TestBoard.Session.enableShuffle = true;
        board.NextStep();
        board.Play(10);
        var bomb = Assert.Single(TestBoard.Field.allSlots, x => x.GetChip()?.powerup == Chip.PowerupType.Bomb);
        Assert.True(Match3Engine.Extension.SwapExtension.SwapUnlocked(bomb));
        // One of the three cells has lost its honey, and this help cost none of the 10 moves.
        Assert.Equal((2, 10), (TestBoard.Field.allSlots.Count(x => x.GetAbility<HoneyAbility>() != null), SessionAssistant.MovesCount));
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void Ice_over_the_last_plain_chip_gives_one_free_as_a_bomb()
    {
        using var board = Begin("r g b");
        foreach (var slot in TestBoard.Field.allSlots) IceAbility.Freeze(slot.GetChip()!);
        TestBoard.Session.enableShuffle = true;
        board.NextStep();
        board.Play(10);
        var bomb = Assert.Single(TestBoard.Field.allSlots, x => x.GetChip()?.powerup == Chip.PowerupType.Bomb);
        Assert.True(Match3Engine.Extension.SwapExtension.SwapUnlocked(bomb));
        // Only the chip that became the bomb is out of the ice; the other two stay frozen.
        Assert.Equal(2, TestBoard.Field.allSlots.Count(x => x.GetChip()?.GetAbility<IceAbility>() != null));
        Assert.Empty(board.Errors);
    }

    [Fact]
    public void A_rainbow_under_ice_is_no_move()
    {
        using var board = Begin("r g b");
        board.Remove(0, 0);
        IceAbility.Freeze(TestBoard.Field.GetNewRainbow(0, 0, board[0, 0].Transform.Position, dontSet: false, 0, 0));
        Assert.True(board.Settle());
        TestBoard.Session.enableShuffle = true;
        board.NextStep();
        board.Play(10);
        // A frozen rainbow can't be swapped. Were it taken for a move, no shuffle would come.
        Assert.NotEqual(0, TestBoard.Session.Shuffles);
    }

    [Fact]
    public void A_row_of_wins_gives_a_timed_level_seconds()
    {
        using var stage = new TownStage(level: 2);
        stage.EnterLevel();
        ResourceManager.GetGeneralSettings().WinningStreakOpenLevel = 1;
        stage.Player.Progress.WinningStreak = 3;
        LevelLoadController.LoadLevel(LevelLoadController.currFieldData!, new LevelBalance { time = 60 });
        var chest = stage.Window<UITresureFlyPopup>("TresureFlyPopup");
        SessionAssistant.main.SetBoostersStepper(stage.Level);
        stage.AwaitMoves();
        // The level has 60 seconds, and a row of three wins adds 6.
        Assert.Equal(66, stage.Level.TimeLeft);
        Assert.True(chest.Dynamite.Active && chest.Lighting.Active && chest.Move.Active);
    }

    static TestBoard Begin(string picture, Action<FieldData>? change = null)
    {
        var board = new TestBoard(picture, change: level =>
        {
            level.goal1 = new Goal1 { colorId = 18, count = 99 };
            // Runs after the goal is set, so a test may replace the goal, too.
            change?.Invoke(level);
        });
        board.StartAtRest().MovesCount = 10;
        return board;
    }
}
