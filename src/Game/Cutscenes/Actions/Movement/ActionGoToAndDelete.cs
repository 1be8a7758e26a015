namespace Brisvale.Game;

/// <summary>Somebody walks off and is gone. Nobody waits for that, and later actions no longer find him.</summary>
public sealed class GoToAndDeleteNode : GoToNode
{
    /// <summary>In place of the point: the nearest of these waypoints that lies in an open area.</summary>
    public List<string> exits = [];

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionGoToAndDelete(this));
}

public sealed class ActionGoToAndDelete(GoToAndDeleteNode node) : ActionBase
{
    MovementController? _characterMoveController;

    public override void Start()
    {
        base.Start();
        var name = NameOrOwner(node.CharacterName);
        if (GameController.FindCharacter(name) is not { MovementController: { } movement } character)
        {
            GiveUp($"\"{name}\" isn't there, or can't walk");
            return;
        }

        _characterMoveController = movement;
        character.Leave(Exit(movement), node.Speed);
        Finish();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        if (_characterMoveController != null) _characterMoveController.Stop();
        GameController.Instance?.RemoveCharacterFromScene(NameOrOwner(node.CharacterName));
    }

    Vector3 Exit(MovementController movement)
    {
        var (best, least) = (node.Target, float.PositiveInfinity);
        foreach (var name in node.exits)
        {
            if (movement.pathfinder.OrNull()?.Named(name) is not { } point || point.area > PathfinderManager.LastOpenArea) continue;
            var distance = Vector3.Distance(point.position, movement.Transform.Position);
            if (distance < least) (best, least) = (point.position, distance);
        }

        return best;
    }
}
