namespace Brisvale.Game;

/// <summary>Joins an entry and an exit, in either order.</summary>
public sealed class PortalConnections : BaseCreatorAction
{
    /// <summary>Waits for its other end. It goes with its board.</summary>
    CreatorSlot? first;

    public override void DoAction(CreatorSlot slot)
    {
        if (!IsFree(slot))
        {
            Board.OnRefused.Raise("Choose a portal that isn't joined yet.");
        }
        else if (first == null || !IsFree(first))
        {
            first = slot;
        }
        else if (Math.Sign(first.Data.portal) == Math.Sign(slot.Data.portal))
        {
            Board.OnRefused.Raise("A pair is one entry and one exit.");
        }
        else
        {
            Board.JoinPortals(first, slot);
            first = null;
        }
    }

    static bool IsFree(CreatorSlot slot) => slot.Data.portal != 0 && slot.Connected == null;
}
