/*
 * Walks one character to a named waypoint. Send reads goal, speed and final direction straight
 * from the node; WalkAction does the rest.
 */
namespace Brisvale.Game;

public sealed class GoToNamedPointNode : WalkNode
{
    public string pointName = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionGoToNamedPoint(this));
}

public sealed class ActionGoToNamedPoint(GoToNamedPointNode node) : WalkAction(node)
{
    protected override void Send(MovementController movement) => movement.MoveToTarget(node.pointName, node.Speed, node.DirectionToLookAfter, deleteObj: false);
}
