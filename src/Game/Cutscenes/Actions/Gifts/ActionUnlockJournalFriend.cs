/*
 * Unlocks one friend's page by its id, in a single instant step with no popup. Without a
 * GameController, Act does nothing.
 */
namespace Brisvale.Game;

/// <summary>Opens a friend's page of the journal.</summary>
public sealed class UnlockJournalFriendNode : ActionNode
{
    public string friendId = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionUnlockJournalFriend(this));
}

public sealed class ActionUnlockJournalFriend(UnlockJournalFriendNode node) : InstantAction
{
    protected override void Act() => GameController.Instance?.Journal.UnlockJournalFriend(node.friendId);
}
