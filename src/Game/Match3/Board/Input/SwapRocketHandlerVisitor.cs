using Match3Engine;
using Match3Engine.Extension;
using Lock = Match3Engine.Lock;

namespace Core.InputModule.Handlers;

/// <summary>A swap rocket is selected: the next tap in its row or column sends it there.</summary>
public sealed class SwapRocketHandlerVisitor : IHandlerVisitor
{
    static readonly SwapRocketHandlerVisitor Instance = new();

    SwapRocket? _selectedRocket;

    public static SwapRocketHandlerVisitor GetInstance(SwapRocket selectedRocket)
    {
        Instance._selectedRocket = selectedRocket;
        return Instance;
    }

    /// <summary>Which way the cell lies; Null off the rocket's lines.</summary>
    public static Side GetSwapSide(Slot targetSlot, SwapRocket rocket)
    {
        var from = rocket.parentSlot!.slot;
        if (targetSlot.y == from.y) return targetSlot.x < from.x ? Side.Left : Side.Right;
        if (targetSlot.x == from.x) return targetSlot.y < from.y ? Side.Bottom : Side.Top;
        return Side.Null;
    }

    public void OnActivate()
    {
        SlotOf(_selectedRocket)?.ShowSelection();
        AudioAssistant.Shot(Constants.TILES_TAP_SOUND);
    }

    public void OnDeactivate()
    {
        SlotOf(_selectedRocket)?.HideSelection();
        _selectedRocket = null;
    }

    public void OnClick(Slot slot)
    {
        if (_selectedRocket is not { } rocket || !IsReady(rocket)) return;
        var side = GetSwapSide(slot, rocket);
        if (side == Side.Null) SessionAssistant.main.Pool.Show(Constants.POKE_CHIP_EFFECT, slot.Transform.Position);
        else rocket.Activate(side);
        Leave();
    }

    public void OnClick(SwapRocket rocket)
    {
        if (rocket == _selectedRocket || !IsReady(rocket))
        {
            Leave();
            return;
        }

        SlotOf(_selectedRocket)?.HideSelection();
        _selectedRocket = rocket;
        OnActivate();
    }

    public void OnClick(Chip chip) => Click(SlotOf(chip));

    public void OnClick(RiddleBox box) => Click(SlotOf(box));

    public void OnClick(ColoredItem item) => Click(SlotOf(item));

    public void OnClick(ToyBox box) => Click(SlotOf(box));

    public void OnClick(Snowflake snowflake) => Click(SlotOf(snowflake));

    public void OnClick(ColorBall ball) => Click(SlotOf(ball));

    public void OnClick(HeartBox box) => Click(SlotOf(box));

    public void OnClick(Bomb bomb) => Click(SlotOf(bomb.GetChip()));

    public void OnClick(Cap cap) => Click(SlotOf(cap.GetChip()));

    public void OnClick(Rainbow rainbow) => Click(SlotOf(rainbow.GetChip()));

    public void OnClick(Ground ground) => Click(SlotOf(ground.GetChip()));

    public void OnClick(Shell shell) => Click(SlotOf(shell.GetChip()));

    public void OnClick(Lock chipLock) => Click(chipLock.slot);

    public void OnClick(HoneyAbility ability) => Click(SlotOf(ability));

    public void OnClick(IceAbility ability) => Click(SlotOf(ability));

    public void OnClick(Pumpkin pumpkin) => Click(SlotOf(pumpkin));

    public void OnClick(Block block) => Click(block.slot);

    public void OnClick(Stone stone) => Click(stone.slot);

    public void OnClick(ColorBottle bottle) => Click(bottle.slot);

    public void OnClick(Flowerbed flowerbed) => Click(flowerbed.slot);

    public void OnClick(Lawnmower lawnmower) => Click(lawnmower.slot);

    public void OnClick(Nugget nugget) => Click(nugget.slot);

    public void OnClick(MultiBlock block) => Click(block.slot);

    public void OnClick(Water water) => Click(water.slot);

    public void OnSwap(Chip chip, Side swapSide)
    {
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

    static void Leave() => ControlAssistant.main.SetVisitor(DefaultHandlerVisitor.GetInstance());

    static bool IsReady(SwapRocket rocket) =>
        rocket != null && rocket.SwapUnlocked() && SlotOf(rocket) is { } slot && slot.SwapUnlocked();

    static Slot? SlotOf(Chip? chip) => chip == null || chip.parentSlot == null ? null : chip.parentSlot.slot;

    static Slot? SlotOf(Ability ability) => FieldAssistant.main.GetSlot(ability.X, ability.Y);

    void Click(Slot? slot)
    {
        if (slot != null) OnClick(slot);
    }
}
