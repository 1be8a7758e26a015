/*
 * Hands the clicked cell to its ice methods; only Remove has a path of its own, so Add toggles
 * just as Toggle does.
 */
namespace Brisvale.Game;

/// <summary>Ice around a chip.</summary>
public sealed class AddShellAction : BaseCreatorAction
{
    public override bool ChangesRoom => true;

    public override void DoAction(CreatorSlot slot)
    {
        if (creatorActionType == CreatorActionType.Remove) slot.RemoveShell();
        else slot.AddOrRemoveShell();
    }
}
