/*
 * Hands the clicked cell to its ropes' methods; only Remove has a path of its own, so Add toggles
 * just as Toggle does.
 */
namespace Brisvale.Game;

/// <summary>Ropes around a chip.</summary>
public sealed class AddLockAction : BaseCreatorAction
{
    public override bool ChangesRoom => true;

    public override void DoAction(CreatorSlot slot)
    {
        if (creatorActionType == CreatorActionType.Remove) slot.RemoveLock();
        else slot.AddOrRemoveLock();
    }
}
