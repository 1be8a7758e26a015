/*
 * Puts the hole over one cell until a click, or is moot where the board has no slot.
 */
namespace Match3Engine.FUE;

/// <summary>Shows one cell, and says what lies there.</summary>
public sealed class FUEShowItemAtPositionAction : FUEPowerupAction
{
    public FUESearchSlotItemStepData data = new();
    public FUEWaitUntilClickCondition condition = new();

    public override FUECondition GetActionFinishCondition() => condition;

    public override FUEBaseStepData GetActionData() => data;

    public override Steps PlayAction()
    {
        centerSlot = SceneSlot.At(data.GetPosition());
        IsMoot = centerSlot.Slot is null;
        // Passed as a function, the place can be asked for anew while the cell moves.
        if (!IsMoot) Show(data.HoleAround(new Rect(0, 0, 1, 1)), () => centerSlot.WindowPosition);
        yield break;
    }
}
