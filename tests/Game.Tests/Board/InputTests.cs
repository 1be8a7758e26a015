/*
 * Sends presses, drags and taps through the real input path and checks who gets them. Most tests
 * either put a Listener in place as the visitor and read what it heard, or leave normal play on
 * and read from the lit cell what is selected. Input can be locked from several places at once,
 * and the end of the last lock brings back normal play, whatever visitor was set before. The
 * visitor and the locks are reached through static members. The last test builds one special piece
 * at a time into the middle cell and looks for the effect that answers the tap.
 */
using Core.InputModule.Handlers;
using Match3Engine;
using Match3Level;
using Xunit;
using Lock = Match3Engine.Lock;

namespace Brisvale.Game.Tests;

public sealed class InputTests
{
    /// <summary>
    /// A move of 0.4 by 0.2 is still a tap, one of 0.3 by -0.45 already a swipe. The longer
    /// direction names the side, and with -0.6 by 0.6 the horizontal one wins. The last swipe ends
    /// above the board and still belongs to the cell where it began.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "click 1,1")]
    [InlineData(0.4f, 0.2f, "click 1,1")]
    [InlineData(0.6f, 0.2f, "swap 1,1 Right")]
    [InlineData(-0.6f, 0.6f, "swap 1,1 Left")]
    [InlineData(0.3f, -0.45f, "swap 1,1 Bottom")]
    [InlineData(0.1f, 3, "swap 1,1 Top")]
    public void A_tap_and_a_swipe_reach_the_cell_where_they_began(float dx, float dy, string heard)
    {
        using var board = new TestBoard("r r r \n r r r \n r r r");
        board.Settle();
        var mode = new Listener();
        ControlAssistant.main.SetVisitor(mode);
        board.Drag(1, 1, dx, dy);
        Assert.Equal(heard, string.Join("; ", mode.Heard));
    }

    [Fact]
    public void Locks_count_and_the_last_one_leads_back_to_normal_play()
    {
        using var board = new TestBoard("r g");
        board.Settle();
        var mode = new Listener();
        ControlAssistant.main.SetVisitor(mode);
        var first = ControlAssistant.LockInput(TestBoard.Session);
        var second = ControlAssistant.LockInput(TestBoard.Session);
        first.Dispose();
        // Disposing the same lock again must not count, or it would release the second one. The
        // tap that follows proves that input is still locked.
        first.Dispose();
        board.Tap(0, 0);
        Assert.Empty(mode.Heard);
        Assert.False(IsSelected(board, 0, 0));
        second.Dispose();
        board.Tap(0, 0);
        // The listener was set before the locks and still hears nothing: the end of the last lock
        // has put normal play in its place, which selects the chip.
        Assert.Empty(mode.Heard);
        Assert.True(IsSelected(board, 0, 0));

        var owner = new SceneObject("window").Transform;
        // This lock isn't disposed by hand; it is bound to the life of its owner.
        ControlAssistant.LockInput(owner);
        ControlAssistant.main.SetVisitor(DefaultHandlerVisitor.GetInstance());
        // Setting a visitor doesn't open the input while a lock is held.
        Assert.True(ControlAssistant.IsLocked);
        EngineObject.Destroy(owner.Host);
        // The end of the owner is noticed by the time a frame has run, so the step has to come
        // before the tap.
        board.Step();
        board.Tap(1, 0);
        Assert.True(IsSelected(board, 1, 0));
    }

    [Fact]
    public void A_press_that_began_on_a_window_never_reaches_the_board()
    {
        using var board = new TestBoard("r g");
        board.Settle();
        // The lock is taken while the arguments are worked out, before the press begins. Tap gets
        // its Dispose to call on the way, so input is open again by the next tap.
        board.Tap(0, 0, ControlAssistant.LockInput(TestBoard.Session).Dispose);
        Assert.False(IsSelected(board, 0, 0));
        board.Tap(0, 0);
        Assert.True(IsSelected(board, 0, 0));
    }

    [Fact]
    public void A_tap_selects_another_one_moves_or_ends_the_selection()
    {
        using var board = new TestBoard("r g b t");
        board.Settle();
        board.Tap(0, 0);
        Assert.True(IsSelected(board, 0, 0));
        // The cell 2,0 isn't beside 0,0, so nothing can be swapped and the selection moves there.
        // A further tap on the same cell ends it.
        board.Tap(2, 0);
        Assert.False(IsSelected(board, 0, 0));
        Assert.True(IsSelected(board, 2, 0));
        board.Tap(2, 0);
        Assert.False(IsSelected(board, 2, 0));
        board.Tap(0, 0);
        // A locked cell can't be selected, but a tap on it still ends the selection elsewhere.
        board[2, 0].locked = true;
        board.Tap(2, 0);
        Assert.DoesNotContain([0, 1, 2, 3], x => IsSelected(board, x, 0));
    }

    /// <summary>The first layer that covers the chip gets the tap.</summary>
    [Fact]
    public void A_tap_reaches_what_lies_on_top()
    {
        using var board = new TestBoard("r r r w");
        board.Settle();
        var mode = new Listener();
        var stone = board[0, 0].Host.Add<Stone>();
        board[0, 0].SetBlock(stone);
        board[1, 0].SetLock(board[1, 0].Host.Add<Lock>());
        ControlAssistant.main.SetVisitor(mode);
        // Taps from left to right, so the order of the notes shows which cell each came from. Only
        // the third chip is uncovered and gets a click of its own.
        foreach (var x in new[] { 0, 1, 2, 3 }) board.Tap(x, 0);
        Assert.Equal(["stone", "lock", "click 2,0", "water"], mode.Heard);
    }

    [Fact]
    public void A_picture_of_the_interface_doesnt_shield_the_board()
    {
        using var board = new TestBoard("r g");
        board.Settle();
        var screen = UiRect.Make("screen");
        screen.Host.Add<Canvas>();
        screen.Host.Add<Picture>();
        board.Tap(0, 0);
        Assert.True(IsSelected(board, 0, 0));
    }

    [Theory]
    [InlineData("Tap_Water", "water")]
    [InlineData("Tap_Ice_Fog", "shell")]
    [InlineData("HoneyTap", "honey")]
    [InlineData("StoneTap", "stone")]
    [InlineData("StarTap", "bottle")]
    [InlineData("WoodTap", "flowerbed")]
    [InlineData("PokeEffect", "mower")]
    [InlineData("PokeEffect", "nugget")]
    [InlineData("PokeEffect", "riddle box")]
    [InlineData("RedBoxTap", "toy box")]
    [InlineData("SnowTap", "snowflake")]
    [InlineData("StarTap", "colour ball")]
    [InlineData("StoneHeartTap", "heart box")]
    public void What_is_tapped_answers_and_nothing_is_selected(string effect, string piece)
    {
        using var board = new TestBoard("r g b", change: level => Put(piece, level));
        board.Settle();
        // The effect may not be there before the tap, or finding it afterwards would prove
        // nothing.
        Assert.True(App.FindObject(effect) == null);
        board.Tap(1, 0);
        Assert.True(App.FindObject(effect) != null);
        Assert.False(IsSelected(board, 1, 0));
        Assert.Empty(board.Errors);
    }

    /// <summary>
    /// Changes the level data before the board is built from it. Most pieces are a mark on the cell
    /// 1,0; the mower is listed in the level and names its own column. A name without a case leaves
    /// a plain chip, and the test then fails for want of an effect.
    /// </summary>
    static void Put(string piece, FieldData level)
    {
        var cell = level.GetCell(1, 0);
        switch (piece)
        {
            // Water takes the place of the cell, which then doesn't exist as one for chips.
            case "water": (cell.exists, cell.isWater) = (false, true); break;
            case "shell": cell.ice = 1; break;
            case "honey": cell.slime = 1; break;
            case "stone": cell.stone = "STONE_EMPTY"; break;
            case "bottle": (cell.tile, cell.bottleCapacity, cell.bottleTargetColors) = (39, 5, "0,1"); break;
            case "flowerbed": cell.isGemBox = true; break;
            case "mower": level.lawnMowers = [new() { x = 1, activationCharge = 3, truckSpd = 1 }]; break;
            case "nugget": cell.nugget = 1; break;
            case "riddle box": (cell.id, cell.riddleBoxItems) = (1002, [new() { weight = 1 }]); break;
            case "toy box": cell.id = 1009; break;
            case "snowflake": cell.id = 1007; break;
            case "colour ball": (cell.id, cell.colorBallColor) = (1008, 0); break;
            case "heart box": (cell.id, cell.hp) = (1012, 3); break;
        }
    }

    /// <summary>
    /// The selection is read from the light of the cell, which is switched on only while the cell
    /// is selected.
    /// </summary>
    static bool IsSelected(TestBoard board, int x, int y) => board[x, y].slotIllumination!.Host.Active;

    /// <summary>Notes what reaches it.</summary>
    sealed class Listener : IHandlerVisitor
    {
        /// <summary>
        /// Keeps the order of the calls, so a test can compare the whole row of notes. While the
        /// listener is the visitor, normal play gets no taps and selects nothing.
        /// </summary>
        public readonly List<string> Heard = [];

        public void OnClick(Chip chip) => Heard.Add($"click {chip.X},{chip.Y}");

        public void OnClick(Stone stone) => Heard.Add("stone");

        public void OnClick(Lock chipLock) => Heard.Add("lock");

        public void OnClick(Water water) => Heard.Add("water");

        public void OnSwap(Chip chip, Side swapSide) => Heard.Add($"swap {chip.X},{chip.Y} {swapSide}");
    }
}
