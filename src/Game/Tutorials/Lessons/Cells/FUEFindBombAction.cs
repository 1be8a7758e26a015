/*
 * Sets up a lesson step around a bomb that may not exist yet. PlayAction lets AwaitChip hold the
 * step until a fitting bomb lies on a resting board, then uses centerSlot, which that wait has
 * filled, for the hole, the pointer and the permitted swaps.
 */
using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>Waits for a bomb to be made, and has the player set it off.</summary>
public sealed class FUEFindBombAction : FUEPowerupAction
{
    public FUESearchByChipStepData data = new();
    public int bombRadius;
    public FUEWaitUntilMoveCondition condition = new();

    public override TutorialInput? Expected => TutorialInput.At(centerSlot.SlotWorldPosition, TutorialInput.Gesture.DoubleClick);

    public override FUECondition GetActionFinishCondition() => condition;

    public override FUEBaseStepData GetActionData() => data;

    public override Steps PlayAction()
    {
        yield return Lesson.Run(AwaitChip(GetPumpkinPowerup));
        var isLow = centerSlot.Slot!.y < FieldAssistant.Height / 2;
        Show(data.HoleAround(new Rect(0, 0, 1, 1)), () => centerSlot.WindowPosition, textPlace: isLow ? 1 : 0);
        centerSlot.SetCollider(true);
        // Either chip of the pair may be the bomb, so it can be swapped whichever of the two is
        // dragged.
        AllowSwaps((a, b) => centerSlot.Holds(a) || centerSlot.Holds(b));
    }

    /// <summary>
    /// Both the radius and the chip kind must match; AwaitChip asks again in each frame until one
    /// does.
    /// </summary>
    Chip? GetPumpkinPowerup() => Find<Bomb>(bomb => bomb.Radius == bombRadius && bomb.GetChip().id == data.idChip);
}
