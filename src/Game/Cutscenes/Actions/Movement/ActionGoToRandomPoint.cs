/*
 * Walks one character to a point drawn at random from the node's list. A skip lets him walk on,
 * while a normal finish stops him.
 */
namespace Brisvale.Game;

public sealed class GoToRandomPointNode : WalkNode
{
    public List<Vector3> points = [];

    /// <summary>One for each point, or none at all.</summary>
    public List<int> directions = [];

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionGoToRandomPoint(this));
}

public sealed class ActionGoToRandomPoint(GoToRandomPointNode node) : WalkAction(node)
{
    protected override bool StopsAtSkip => false;

    protected override void Send(MovementController movement)
    {
        if (node.points.Count == 0) return;
        var index = Rand.Looks.Int(0, node.points.Count);
        // An empty list means the node's own direction. With three points and directions 4 and 6,
        // index 1 gives 6 and index 2 gives -1.
        var direction = node.directions.Count == 0 ? node.DirectionToLookAfter : index < node.directions.Count ? node.directions[index] : -1;
        movement.MoveToTarget(node.points[index], node.Speed, direction, deleteObj: false);
    }
}
