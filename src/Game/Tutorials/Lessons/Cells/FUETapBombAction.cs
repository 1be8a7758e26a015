using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>The player sets off the bomb in the centre cell, with two clicks or by a swap among the available cells.</summary>
public class FUETapBombAction : FUEMatchSlotsAction
{
    public override TutorialInput? Expected => TutorialInput.At(centerSlot.SlotWorldPosition, TutorialInput.Gesture.DoubleClick);

    protected override bool Prepare()
    {
        AllowSwaps((a, b) => IsAvailable(a) && IsAvailable(b));
        return centerSlot.Slot!.GetChip() is { powerup: Chip.PowerupType.Bomb };
    }

    protected override void PlaceItem(AdditionalItem item, int index, float scale) => item.Place(centerSlot.WindowPosition, 0, scale);
}

public sealed class FUETapBigBombAction : FUETapBombAction;
