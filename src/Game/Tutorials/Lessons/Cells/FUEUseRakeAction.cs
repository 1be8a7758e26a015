using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>The player strikes an available cell with the hammer.</summary>
public sealed class FUEUseRakeAction : FUEBaseSlotAction
{
    public FUEWaitUntilBoosterWasteStepData condition = new();

    public override TutorialInput? Expected => TutorialInput.At(centerSlot.SlotWorldPosition);

    public override FUECondition GetActionFinishCondition() => condition;

    protected override bool Prepare() => TakeHammer();
}
