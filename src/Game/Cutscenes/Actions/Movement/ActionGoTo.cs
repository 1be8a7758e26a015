/*
 * Walks one character to a fixed point and, if he is missing, creates him first. WalkAction runs
 * the walk; FindWalker adds the creation, and a skip goes through it too.
 */
namespace Brisvale.Game;

/// <summary>A walk to a point of the ground. One who isn't in the town is made there.</summary>
public class GoToNode : WalkNode
{
    public float x, y;

    public Vector3 Target => new(x, 0, y);

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionGoTo(this));
}

public sealed class ActionGoTo(GoToNode node) : WalkAction(node)
{
    public override void ForceFinish()
    {
        base.ForceFinish();
        // Called for its side effect: after a skip the character exists even if Start never ran.
        FindWalker(NameOrOwner(node.CharacterName));
    }

    protected override BaseCharacter? FindWalker(string name)
    {
        if (base.FindWalker(name) is { } present) return present;
        // Creation is tied to FirstTime, so a repeated lookup returns null and doesn't make him
        // again.
        if (!FirstTime() || !GameController.HasInstance) return null;
        GameController.Instance!.CreateCharacterInScene(name, name, node.Target, Vector3.Zero, out var made, idleEnabled: true);
        if (made != null) StorageController.Instance?.AddCharactersInCache(made);
        return made;
    }

    protected override void Send(MovementController movement) =>
        movement.MoveToTarget(node.Target, node.Speed, node.DirectionToLookAfter, deleteObj: false);
}
