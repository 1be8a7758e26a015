namespace Brisvale.Game;

/// <summary>An entry of a portal, then an exit, then none.</summary>
public sealed class PortalAction : BaseCreatorAction
{
    public override void DoAction(CreatorSlot slot) => Board.TurnPortal(slot);
}
