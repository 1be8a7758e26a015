/*
 * Reduces a tap on a piece to one call with its cell, so that a derived mode only has to write
 * OnClick(Slot). The overloads find the cell in the way the piece allows: chips through their
 * holder, abilities by their position, things bound to a cell through their slot. Click then drops
 * a missing cell or passes it on. The few virtual overloads let a mode treat those pieces
 * differently.
 */
using Match3Engine;
using Lock = Match3Engine.Lock;

namespace Core.InputModule.Handlers;

/// <summary>A mode in which a tap on anything means the cell where it lies. What lies in none is left alone.</summary>
public abstract class CellHandlerVisitor : IHandlerVisitor
{
    public abstract void OnClick(Slot slot);

    public virtual void OnClick(ColoredItem item) => Click(SlotOf(item));

    public virtual void OnClick(Bomb bomb) => Click(SlotOf(bomb.GetChip()));

    public virtual void OnClick(Rainbow rainbow) => Click(SlotOf(rainbow.GetChip()));

    public virtual void OnClick(IceAbility ability) => Click(SlotOf(ability));

    public void OnClick(Chip chip) => Click(SlotOf(chip));

    public void OnClick(RiddleBox box) => Click(SlotOf(box));

    public void OnClick(ToyBox box) => Click(SlotOf(box));

    public void OnClick(Snowflake snowflake) => Click(SlotOf(snowflake));

    public void OnClick(ColorBall ball) => Click(SlotOf(ball));

    public void OnClick(HeartBox box) => Click(SlotOf(box));

    public void OnClick(Cap cap) => Click(SlotOf(cap.GetChip()));

    public void OnClick(Ground ground) => Click(SlotOf(ground.GetChip()));

    public void OnClick(Shell shell) => Click(SlotOf(shell.GetChip()));

    public void OnClick(HoneyAbility ability) => Click(SlotOf(ability));

    public void OnClick(Pumpkin pumpkin) => Click(SlotOf(pumpkin));

    public void OnClick(Lock chipLock) => Click(chipLock.slot);

    public void OnClick(Block block) => Click(block.slot);

    public void OnClick(Stone stone) => Click(stone.slot);

    public void OnClick(ColorBottle bottle) => Click(bottle.slot);

    public void OnClick(Flowerbed flowerbed) => Click(flowerbed.slot);

    public void OnClick(Lawnmower lawnmower) => Click(lawnmower.slot);

    public void OnClick(Nugget nugget) => Click(nugget.slot);

    public void OnClick(MultiBlock block) => Click(block.slot);

    public void OnClick(Water water) => Click(water.slot);

    /// <summary>
    /// A chip may be gone or lie in no holder; both give null, which Click ignores.
    /// </summary>
    protected static Slot? SlotOf(Chip? chip) => chip == null || chip.parentSlot == null ? null : chip.parentSlot.slot;

    /// <summary>
    /// An ability is looked up on the board by its coordinates, and GetSlot gives null where no
    /// cell is.
    /// </summary>
    protected static Slot? SlotOf(Ability ability) => FieldAssistant.main.GetSlot(ability.X, ability.Y);

    protected void Click(Slot? slot)
    {
        if (slot != null) OnClick(slot);
    }
}
