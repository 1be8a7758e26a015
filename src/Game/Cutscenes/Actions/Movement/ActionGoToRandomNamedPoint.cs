namespace Brisvale.Game;

/// <summary>A walk to one of several waypoints: if possible a free one in an open area, and not the one of last time.</summary>
public sealed class GoToRandomNamedPointNode : WalkNode
{
    public List<string> points = [];

    /// <summary>One for each point; beyond the list he keeps his facing.</summary>
    public List<int> directions = [];

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionGoToRandomNamedPoint(this));
}

public sealed class ActionGoToRandomNamedPoint(GoToRandomNamedPointNode node) : WalkAction(node)
{
    protected override bool StopsAtSkip => false;

    protected override void Send(MovementController movement)
    {
        var lastArea = PathfinderManager.LastOpenArea;
        var choice = node.points.FindAll(name => movement.pathfinder.OrNull()?.Named(name) is not { } point || point.area <= lastArea);
        choice = Prefer(choice, name => movement.pathfinder.OrNull()?.Named(name) is { } point && Crowd.IsFree(point.position, movement));
        choice = Prefer(choice, name => name != movement.GetLastTargetPointName());
        if (choice.Count == 0) return;
        var target = choice[Rand.Looks.Int(0, choice.Count)];
        var index = node.points.IndexOf(target);
        movement.MoveToTarget(target, node.Speed, index < node.directions.Count ? node.directions[index] : -1, deleteObj: false);
    }

    static List<string> Prefer(List<string> names, Predicate<string> isGood) => names.FindAll(isGood) is { Count: > 0 } good ? good : names;
}
