/*
 * Finds the training item by key and tests its cutsceneState for equality with the node's; without
 * a controller or item the answer is false, whichever state is asked for.
 */
using Training;

namespace Brisvale.Game;

/// <summary>The scene of a training item has played, or hasn't.</summary>
public sealed class TrainingCutsceneConditionNode : ConditionNode
{
    public string trainingItemKey = "";
    public CutsceneState cutsceneState;

    public override ActionConditionBase GetCondition() => new ActionConditionTrainingCutscene(this);
}

public sealed class ActionConditionTrainingCutscene(TrainingCutsceneConditionNode node) : ActionConditionBase
{
    public override void Update() => _state = TrainingController.Instance?.Find(node.trainingItemKey) is { } item && item.cutsceneState == node.cutsceneState;
}
