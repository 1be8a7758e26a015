namespace Brisvale.Game;

/// <summary>One thing that a character may do when it is free.</summary>
public class ActionIdleNode : Node
{
    public string stageName = "idle";

    /// <summary>Its share among the stages whose conditions hold, up to 10.</summary>
    [Within(0, 1000)] public int weight;

    public List<ConditionNode> condition = [];
    public List<ActionNode> action = [];

    public virtual void SetActions(ActionStage stage)
    {
        foreach (var node in condition)
        {
            if (node.GetCondition() is not { } built) continue;
            built.ParentStage = stage;
            stage.Conditions.Add(built);
        }

        stage.AddActions(action);
    }
}
