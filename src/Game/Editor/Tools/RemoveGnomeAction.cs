namespace Brisvale.Game;

/// <summary>Takes away what is hidden under a cell.</summary>
public sealed class RemoveGnomeAction : BaseCreatorAction
{
    public override bool WorksOn(CreatorSlot slot) => true;

    public override void DoAction(CreatorSlot slot) => slot.RemoveHiddenObject();
}
