/*
 * Keeps at most one selected cell and decides by it what a tap means. Handlers for pieces first
 * ask Clicked: with a selection the tap goes on to OnClick(Slot), which swaps, deselects or
 * selects anew; without one the piece answers for itself. Chips and bombs go to the cell in both
 * cases, since that is how a selection starts. Swaps by drag and by two taps meet in OnSwap, which
 * clears the selection and starts the animation. The single instance outlives its turns as the
 * current mode, so the selection has to go when the mode ends.
 */
using Match3Engine;
using Match3Engine.Extension;
using Lock = Match3Engine.Lock;

namespace Core.InputModule.Handlers;

/// <summary>
/// Normal play: a drag swaps two chips, and so do two taps. Without a selected chip, what is tapped gives
/// its sound or effect; with one, the tap means the cell below.
/// </summary>
public sealed class DefaultHandlerVisitor : IHandlerVisitor
{
    static readonly DefaultHandlerVisitor Instance = new();

    /// <summary>
    /// Set only in Select, for a cell that passed IsSelectable. Its chip may change afterwards, so
    /// SideTo checks it again.
    /// </summary>
    Slot? _selectedSlot;

    public static DefaultHandlerVisitor GetInstance() => Instance;

    /// <summary>
    /// Runs also when this mode is replaced by itself, so an input lock, which goes through
    /// LeaveMode, drops the selection.
    /// </summary>
    public void OnDeactivate() => DeselectSelectedSlot();

    public void DeselectSelectedSlot()
    {
        if (_selectedSlot != null) _selectedSlot.HideSelection();
        _selectedSlot = null;
    }

    public void OnClick(Slot slot)
    {
        // Without a selection the cell is selected, and the same cell again is deselected. A cell
        // the chip can be swapped to gets the swap; from any other, Side.Null comes back and the
        // selection moves there. The chip can't be null in the swap, because SideTo gives a side
        // only when the selected cell holds one.
        if (_selectedSlot == null) Select(slot);
        else if (_selectedSlot == slot) DeselectSelectedSlot();
        else if (SideTo(slot) is var side and not Side.Null) OnSwap(_selectedSlot.GetChip()!, side);
        else Select(slot);
        if (slot.GetGrass() != null) AudioAssistant.Shot("grass_tap");
    }

    public void OnClick(Chip chip) => Click(chip.parentSlot);

    public void OnClick(Rainbow rainbow) => Click(rainbow.GetChip().parentSlot);

    /// <summary>The second tap sets it off and costs a move.</summary>
    public void OnClick(Bomb bomb)
    {
        var chip = bomb.GetChip();
        // Only a tap on the bomb's own selected cell goes on. A first tap selects it like any
        // chip, and with another cell selected it may become a swap.
        if (_selectedSlot == null || chip.parentSlot == null || _selectedSlot != chip.parentSlot.slot)
        {
            OnClick(chip);
            return;
        }

        SessionAssistant.EventCount++;
        // When the bomb refuses to go off, no move is charged and the selection stays.
        if (!chip.ActivatePowerup()) return;
        SessionAssistant.MovesCount--;
        DeselectSelectedSlot();
    }

    public void OnClick(SwapRocket rocket)
    {
        // The rocket and its cell both have to be free to swap. Changing the mode deactivates this
        // one, which also clears the selection.
        if (rocket.SwapUnlocked() && rocket.parentSlot != null && rocket.parentSlot.slot.SwapUnlocked())
            ControlAssistant.main.SetVisitor(SwapRocketHandlerVisitor.GetInstance(rocket));
    }

    public void OnClick(EmoteAbility ability)
    {
        // The effect is shown only without a selection, but the chip is tapped in both cases, so
        // this same tap can select it.
        if (_selectedSlot == null) Answer(ability, Constants.HONEY_CLICK_EFFECT, Constants.TILES_JELLY_TAP_SOUND);
        if (ability.GetChip() is { } chip) OnClick(chip);
    }

    public void OnClick(Shell shell)
    {
        if (Clicked(shell.GetChip()?.parentSlot)) return;
        AudioAssistant.Shot("ice_tap");
        ContentAssistant.main.GetItem("Tap_Ice_Fog", shell.Transform.Position);
    }

    public void OnClick(Lock chipLock)
    {
        if (Clicked(chipLock.slot)) return;
        AudioAssistant.Shot("lock_tap");
        chipLock.OnClickLocks();
    }

    public void OnClick(Block block)
    {
        // Played before the selection is asked, so the box sounds even when the tap goes to its
        // cell.
        AudioAssistant.Shot("box_tap");
        Clicked(block.slot);
    }

    public void OnClick(Ground ground)
    {
        AudioAssistant.Shot("ground_tap");
        Clicked(ground.GetChip().parentSlot);
    }

    public void OnClick(Water water)
    {
        if (!Clicked(water.slot)) water.OnClickWater();
    }

    public void OnClick(HeartBox box)
    {
        if (Clicked(box.parentSlot)) return;
        if (box.StoneBlocked) Answer(box, Constants.HEARTBOX_CLICK_EFFECT, Constants.TILES_STONE_TAP_SOUND);
        else AudioAssistant.Shot(Constants.TILES_TAP_SOUND);
    }

    public void OnClick(HoneyAbility ability)
    {
        if (!Clicked(ability)) Answer(ability, Constants.HONEY_CLICK_EFFECT, Constants.TILES_JELLY_TAP_SOUND);
    }

    public void OnClick(IceAbility ability)
    {
        if (!Clicked(ability)) Answer(ability, Constants.ICE_CLICK_EFFECT, "ice_tap");
    }

    /// <summary>
    /// The result isn't needed: without a selection, such a tap does nothing.
    /// </summary>
    public void OnClick(Pumpkin pumpkin) => Clicked(pumpkin);

    public void OnClick(ColoredItem item) => Clicked(item.parentSlot);

    public void OnClick(Cap cap) => Clicked(cap.GetChip().parentSlot);

    public void OnClick(Stone stone)
    {
        if (!Clicked(stone.slot)) Answer(stone, Constants.STONE_CLICK_EFFECT, Constants.TILES_STONE_TAP_SOUND);
    }

    public void OnClick(Snowflake snowflake)
    {
        if (!Clicked(snowflake.parentSlot))
            Answer(snowflake, Constants.SNOWFLAKE_CLICK_EFFECT, Constants.SNOWFLAKE_CLICK_SOUND);
    }

    public void OnClick(Flowerbed flowerbed)
    {
        if (Clicked(flowerbed.slot)) return;
        var withRopes = flowerbed.typeFlowerbed == TypeFlowerBed.ActiveRopes;
        Answer(flowerbed, withRopes ? Constants.POKE_CHIP_EFFECT : Constants.FLOWERBED_CLICK_EFFECT);
    }

    public void OnClick(RiddleBox box) => ClickOrAnswer(box, box.parentSlot, Constants.POKE_CHIP_EFFECT);

    public void OnClick(ToyBox box) => ClickOrAnswer(box, box.parentSlot, Constants.TOYBOX_CLICK_EFFECT);

    public void OnClick(ColorBall ball) => ClickOrAnswer(ball, ball.parentSlot, Constants.COLORBALL_CLICK_EFFECT);

    public void OnClick(ColorBottle bottle) => ClickOrAnswer(bottle, bottle.slot, Constants.COLOR_BOTTLE_CLICK_EFFECT);

    public void OnClick(Lawnmower lawnmower) => ClickOrAnswer(lawnmower, lawnmower.slot, Constants.POKE_CHIP_EFFECT);

    public void OnClick(Nugget nugget) => ClickOrAnswer(nugget, nugget.slot, Constants.POKE_CHIP_EFFECT);

    public void OnClick(MultiBlock block) => ClickOrAnswer(block, block.slot, Constants.WALL_CLICK_EFFECT);

    public void OnSwap(Chip chip, Side swapSide)
    {
        // A swap starts from a cell, so a chip without one is only logged, and the selection
        // stays.
        if (chip.parentSlot == null)
        {
            Log.Error($"{chip.Name} was swiped, but lies in no cell", chip);
            return;
        }

        // OnClick(Slot) has already taken the chip out of the selected cell when it calls this, so
        // clearing the selection here doesn't lose it.
        DeselectSelectedSlot();
        AnimationAssistant.main.SwapChipTo(chip, swapSide);
    }

    public void OnSwap(Bomb bomb, Side swapSide) => OnSwap(bomb.GetChip(), swapSide);

    public void OnSwap(SwapRocket rocket, Side swapSide)
    {
        // While the session can't wait, the swipe is dropped and the selection stays.
        if (!SessionAssistant.main.CanIWait()) return;
        DeselectSelectedSlot();
        rocket.Activate(swapSide);
    }

    /// <summary>
    /// The lock may sit on the cell or on its chip; either one prevents selection, as does an empty
    /// cell.
    /// </summary>
    static bool IsSelectable(Slot slot) => slot.SwapUnlocked() && slot.GetChip() is { } chip && chip.SwapUnlocked();

    static void Answer(Component tapped, string effect, string? sound = null)
    {
        if (sound is not null) AudioAssistant.Shot(sound);
        SessionAssistant.main.Pool.Show(effect, tapped.Transform.Position);
    }

    /// <summary>Where the selected chip has to go to reach that cell.</summary>
    Side SideTo(Slot slot) => IsSelectable(_selectedSlot!) ? AnimationAssistant.GetSwapSide(slot, _selectedSlot!.GetChip()!) : Side.Null;

    /// <summary>A cell that can't be selected ends the selection.</summary>
    void Select(Slot slot)
    {
        DeselectSelectedSlot();
        if (!IsSelectable(slot)) return;
        _selectedSlot = slot;
        slot.ShowSelection();
        AudioAssistant.Shot(Constants.TILES_TAP_SOUND);
    }

    void Click(SlotForChip? holder)
    {
        if (holder != null) OnClick(holder.slot);
    }

    void ClickOrAnswer(Component tapped, SlotForChip? holder, string effect)
    {
        if (!Clicked(holder)) Answer(tapped, effect);
    }

    void ClickOrAnswer(Component tapped, Slot slot, string effect)
    {
        if (!Clicked(slot)) Answer(tapped, effect);
    }

    /// <summary>With a selected chip, the tap goes to the cell.</summary>
    bool Clicked(Slot? slot)
    {
        // The answer depends on the selection alone. With one, a tap on something that lies in no
        // cell is used up too, and the piece stays silent.
        if (_selectedSlot == null) return false;
        // This may clear or move the selection, so it must not be asked again for the result.
        if (slot != null) OnClick(slot);
        return true;
    }

    /// <summary>
    /// A missing holder is passed on as a missing cell, so that an existing selection still uses up
    /// the tap.
    /// </summary>
    bool Clicked(SlotForChip? holder) => Clicked(holder == null ? null : holder.slot);

    bool Clicked(Ability ability) => Clicked(FieldAssistant.main.GetSlot(ability.X, ability.Y));
}
