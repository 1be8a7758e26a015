namespace Brisvale.Game;

/// <summary>Takes a box, a stone or a device away.</summary>
public sealed class RemoveBlockAction : BaseCreatorAction
{
    public override void DoAction(CreatorSlot slot) => slot.RemoveBlock();
}
