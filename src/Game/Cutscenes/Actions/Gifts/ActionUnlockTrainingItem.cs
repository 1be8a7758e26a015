/*
 * Unlocks one training item by its key, in a single instant step. Without a TrainingController,
 * Act passes over it silently.
 */
using Training;

namespace Brisvale.Game;

/// <summary>Opens an item of the training.</summary>
public sealed class UnlockTrainingItemNode : ActionNode
{
    public string trainingItemKey = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionUnlockTrainingItem(this));
}

public sealed class ActionUnlockTrainingItem(UnlockTrainingItemNode node) : InstantAction
{
    protected override void Act() => TrainingController.Instance?.UnlockTrainingItem(node.trainingItemKey);
}
