namespace Brisvale.Game;

/// <summary>Reports that a new player has come this far.</summary>
public sealed class AnalyticsTutorialStepNode : ActionNode
{
    public string TutorialStepID = "";

    public override ActionBase GetAction(ActionStage parentStage) => new ActionAnalyticsTutorial(this);
}

public sealed class ActionAnalyticsTutorial(AnalyticsTutorialStepNode node) : InstantAction
{
    protected override void Act() => AnalyticsController.Instance?.TutorialStep(node.TutorialStepID);
}
