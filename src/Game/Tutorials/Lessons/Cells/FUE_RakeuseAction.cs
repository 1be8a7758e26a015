/*
 * Activates the hammer and listens for its strike through OnSlotClick, which skips the lesson when
 * the first available cell is hit. The listener lives from Prepare until Release.
 */
using Brisvale.Game;
using Core.InputModule.Handlers;

namespace Match3Engine.FUE;

/// <summary>Puts the hammer into the player's hand. A strike on the first available cell ends the whole lesson.</summary>
public sealed class FUE_RakeuseAction : FUEMatchSlotsAction
{
    HammerBoosterHandlerVisitor? hammer;

    public override TutorialInput? Expected => TutorialInput.At(availSlots[0].SlotWorldPosition);

    public override void Release()
    {
        // Without this, a strike after the step would still call the handler and skip a lesson.
        hammer?.OnSlotClick = null;
        hammer = null;
        base.Release();
    }

    protected override bool Prepare()
    {
        // The count is checked first, so the hammer isn't activated when there is no first cell
        // for Expected and the handler to read.
        if (availSlots.Count == 0 || !TakeHammer()) return false;
        AllowSwaps((a, b) => IsAvailable(a) && IsAvailable(b));
        hammer = HammerBoosterHandlerVisitor.GetInstance();
        hammer.OnSlotClick = slot =>
        {
            if (slot == availSlots[0].Slot) Popup.SkipFUE();
        };
        return true;
    }

    protected override void PlaceItem(AdditionalItem item, int index, float scale) => item.Place(centerSlot.WindowPosition, 0, scale);
}
