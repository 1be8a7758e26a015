/*
 * Keeps the selected rocket and its lit cell in one shared instance. GetInstance stores the
 * rocket, and must come before OnActivate, which finds the cell to light from it. A tap on a cell
 * then fires the rocket along its row or column, and a swipe swaps a chip or fires the swiped
 * rocket; afterwards Leave gives the input back to the default mode.
 */
using Match3Engine;
using Match3Engine.Extension;

namespace Core.InputModule.Handlers;

/// <summary>A swap rocket is selected: the next tap in its row or column sends it there.</summary>
public sealed class SwapRocketHandlerVisitor : CellHandlerVisitor, IHandlerVisitor
{
    static readonly SwapRocketHandlerVisitor Instance = new();

    SwapRocket? _selectedRocket;

    /// <summary>Where the rocket lay when it was selected; it may have fallen since.</summary>
    Slot? lit;

    public static SwapRocketHandlerVisitor GetInstance(SwapRocket selectedRocket)
    {
        Instance._selectedRocket = selectedRocket;
        return Instance;
    }

    /// <summary>Which way the cell lies; Null off the rocket's lines.</summary>
    public static Side GetSwapSide(Slot targetSlot, SwapRocket rocket)
    {
        var from = rocket.parentSlot!.slot;
        // From a rocket at (3, 2), the cell (1, 2) gives Left, (3, 5) gives Top and (4, 3) gives
        // Null.
        if (targetSlot.y == from.y) return targetSlot.x < from.x ? Side.Left : Side.Right;
        if (targetSlot.x == from.x) return targetSlot.y < from.y ? Side.Bottom : Side.Top;
        return Side.Null;
    }

    public void OnActivate()
    {
        lit = SlotOf(_selectedRocket);
        lit.OrNull()?.ShowSelection();
        AudioAssistant.Shot(Constants.TILES_TAP_SOUND);
    }

    public void OnDeactivate()
    {
        Unlight();
        // The instance outlives the mode, and Moved would go on comparing rockets with a stale
        // selection.
        _selectedRocket = null;
    }

    public override void OnClick(Slot slot)
    {
        // The rocket may have gone or become locked since it was selected; the tap then just ends
        // the selection.
        if (_selectedRocket.OrNull() is not { } rocket || !IsReady(rocket))
        {
            Leave();
            return;
        }

        var side = GetSwapSide(slot, rocket);
        if (side == Side.Null) SessionAssistant.main.Pool.Show(Constants.POKE_CHIP_EFFECT, slot.Transform.Position);
        else rocket.Activate(side);
        Leave();
    }

    public void OnClick(SwapRocket rocket)
    {
        // A second tap on the selected rocket puts it back; another one that is ready takes over
        // without leaving the mode.
        if (rocket == _selectedRocket || !IsReady(rocket))
        {
            Leave();
            return;
        }

        // Comes before OnActivate, which overwrites lit; otherwise the old cell would stay lit.
        Unlight();
        _selectedRocket = rocket;
        OnActivate();
    }

    public void OnSwap(Chip chip, Side swapSide)
    {
        // A chip outside a cell has nothing to swap with, and the selection stays.
        if (chip.parentSlot == null) return;
        AnimationAssistant.main.SwapChipTo(chip, swapSide);
        Leave();
    }

    public void OnSwap(Bomb bomb, Side swapSide) => OnSwap(bomb.GetChip(), swapSide);

    public void OnSwap(SwapRocket rocket, Side swapSide)
    {
        rocket.Activate(swapSide);
        Leave();
    }

    /// <summary>A selected rocket that leaves its cell is selected no more.</summary>
    internal static void Moved(SwapRocket rocket)
    {
        if (ReferenceEquals(Instance._selectedRocket, rocket) && Instance.lit != SlotOf(rocket)) Leave();
    }

    void Unlight()
    {
        if (lit != null) lit.HideSelection();
        lit = null;
    }

    static void Leave() => ControlAssistant.main.SetVisitor(DefaultHandlerVisitor.GetInstance());

    static bool IsReady(SwapRocket rocket) =>
        rocket != null && rocket.SwapUnlocked() && SlotOf(rocket) is { } slot && slot.SwapUnlocked();
}
