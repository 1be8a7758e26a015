namespace Brisvale.Game;

/// <summary>A walk to a point of the ground, which goes on when the scene is skipped.</summary>
public sealed class GoToPointNode : GoToNode
{
    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionGoToPoint(this));
}

public sealed class ActionGoToPoint(GoToPointNode node) : WalkAction(node)
{
    protected override bool StopsAtFinish => false;

    protected override bool StopsAtSkip => false;

    protected override void Send(MovementController movement) =>
        movement.MoveToTarget(node.Target, node.Speed, node.DirectionToLookAfter, deleteObj: false);
}
