/*
 * Unlocks one photo of the journal by its id, in a single instant step. Without a GameController,
 * Act does nothing.
 */
namespace Brisvale.Game;

/// <summary>Puts a photo into the journal.</summary>
public sealed class UnlockStoryPhotoNode : ActionNode
{
    public string photoId = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionUnlockStoryPhoto(this));
}

public sealed class ActionUnlockStoryPhoto(UnlockStoryPhotoNode node) : InstantAction
{
    protected override void Act() => GameController.Instance?.Journal.UnlockStoryPhoto(node.photoId);
}
