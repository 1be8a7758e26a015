namespace Brisvale.Game;

/// <summary>Takes everything off a cell.</summary>
public sealed class ClearSlotAction : BaseCreatorAction
{
    public override bool WorksOn(CreatorSlot slot) => true;

    public override void DoAction(CreatorSlot slot) => slot.ClearSlot();
}
