namespace Brisvale.Game;

/// <summary>One move more under a cap.</summary>
public sealed class AddMovesCount : BaseCreatorAction
{
    public override void DoAction(CreatorSlot slot) => slot.AddCapMove();
}
