namespace Brisvale.Game;

/// <summary>A red lawnmower that drives down.</summary>
public sealed class AddLawnmowerAction : BaseCreatorAction
{
    public override void DoAction(CreatorSlot slot) => slot.AddOrRemoveLawnmower();
}
