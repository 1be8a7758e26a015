/*
 * Reads the state of the moment, so ask right before the swap; a chip and its cell are checked
 * separately, and both must agree.
 */
namespace Match3Engine.Extension;

/// <summary>Whether something may be swapped right now.</summary>
public static class SwapExtension
{
    public static bool SwapUnlocked(this Chip chip) =>
        !chip.IsTaken && !chip.move && !chip.LockSwap;

    public static bool SwapUnlocked(this Slot slot) =>
        !slot.LockSwap && !slot.IsHeld && !SessionAssistant.IsSlotLocked(slot, false);

    public static bool SwapUnlocked(this IAbility ability) => !ability.LockSwap;
}
