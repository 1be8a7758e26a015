/*
 * Walks one character to a waypoint given by name; WalkAction finds him and waits.
 */
namespace Brisvale.Game;

public sealed class GoToNamedPointNode : WalkNode
{
    public string pointName = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionGoToNamedPoint(this));
}

public sealed class ActionGoToNamedPoint(GoToNamedPointNode node) : WalkAction(node)
{
    /// <summary>
    /// Taken from the node at construction; Send reads these copies, not the node's values.
    /// </summary>
    public string Target = node.pointName;
    public int DirectionToLookAfter = node.DirectionToLookAfter;

    protected override void Send(MovementController movement) => movement.MoveToTarget(Target, node.Speed, DirectionToLookAfter, deleteObj: false);
}
