/*
 * Holds the action templates of one cutscene stage, which QuestObject turns into a fresh
 * ActionStage.
 */
namespace Brisvale.Game;

/// <summary>One stage of a cutscene.</summary>
public class ActionStageNode : Node
{
    public bool enable = true;
    public string stageName = "stage";
    public List<ActionNode> action = [];

    public virtual void SetActions(ActionStage stage) => stage.AddActions(action);
}
