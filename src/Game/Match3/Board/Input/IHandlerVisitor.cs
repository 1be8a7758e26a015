/*
 * Lets a board object tell the current input mode about a tap or a swipe by its own type: the
 * overload is picked from the static type of the argument. The empty bodies make an unanswered
 * gesture do nothing, so a mode writes just the overloads that it needs. They belong to the
 * interface, so a call reaches them through an IHandlerVisitor reference, not through the class of
 * the mode.
 */
using Match3Engine;
using Lock = Match3Engine.Lock;

namespace Core.InputModule.Handlers;

/// <summary>
/// An input mode: what a tap or a swipe does, for each kind of board object.
/// A mode leaves out what means nothing in it.
/// </summary>
public interface IHandlerVisitor
{
    void OnActivate() { }

    /// <summary>
    /// Has to undo what OnActivate did: a mode kept as one shared instance would carry its old
    /// state into the next use.
    /// </summary>
    void OnDeactivate() { }

    void OnClick(Slot slot) { }

    void OnClick(Chip chip) { }

    void OnClick(RiddleBox box) { }

    void OnClick(ColoredItem item) { }

    void OnClick(Cap cap) { }

    void OnClick(Bomb bomb) { }

    void OnClick(Rainbow rainbow) { }

    void OnClick(Shell shell) { }

    void OnClick(Lock chipLock) { }

    void OnClick(EmoteAbility ability) { }

    void OnClick(HoneyAbility ability) { }

    void OnClick(Stone stone) { }

    void OnClick(ColorBottle bottle) { }

    void OnClick(Flowerbed flowerbed) { }

    void OnClick(Lawnmower lawnmower) { }

    void OnClick(Nugget nugget) { }

    void OnClick(MultiBlock block) { }

    void OnClick(Block block) { }

    void OnClick(Water water) { }

    void OnClick(Ground ground) { }

    /// <summary>
    /// A rocket is a Chip as well, but this closer overload wins for it, so a mode with just the
    /// Chip one gives rockets no answer.
    /// </summary>
    void OnClick(SwapRocket rocket) { }

    void OnClick(Pumpkin pumpkin) { }

    void OnClick(IceAbility ability) { }

    void OnClick(ToyBox box) { }

    void OnClick(Snowflake snowflake) { }

    void OnClick(ColorBall ball) { }

    void OnClick(HeartBox box) { }

    void OnSwap(Slot slot, Side swapSide) { }

    void OnSwap(Chip chip, Side swapSide) { }

    void OnSwap(RiddleBox box, Side swapSide) { }

    void OnSwap(ColoredItem item, Side swapSide) { }

    void OnSwap(Cap cap, Side swapSide) { }

    void OnSwap(Bomb bomb, Side swapSide) { }

    void OnSwap(Ground ground, Side swapSide) { }

    void OnSwap(SwapRocket rocket, Side swapSide) { }

    void OnSwap(Shell shell, Side swapSide) { }

    void OnSwap(Lock chipLock, Side swapSide) { }

    void OnSwap(EmoteAbility ability, Side swapSide) { }

    void OnSwap(HoneyAbility ability, Side swapSide) { }

    void OnSwap(Block block, Side swapSide) { }

    void OnSwap(Stone stone, Side swapSide) { }

    void OnSwap(ColorBottle bottle, Side swapSide) { }

    void OnSwap(Flowerbed flowerbed, Side swapSide) { }

    void OnSwap(Lawnmower lawnmower, Side swapSide) { }

    void OnSwap(Nugget nugget, Side swapSide) { }

    void OnSwap(MultiBlock block, Side swapSide) { }
}
