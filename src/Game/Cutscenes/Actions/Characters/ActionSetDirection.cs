/*
 * Turns a character found by name, either at once or through the movement controller's ordinary
 * turn. A missing character is only logged, so the scene goes on.
 */
namespace Brisvale.Game;

public sealed class SetDirectionNode : ActionNode
{
    public string characterName = "";
    public int direction = -1;
    public bool immediate;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionSetDirection(this));
}

public sealed class ActionSetDirection(SetDirectionNode node) : InstantAction
{
    /// <summary>
    /// ActionAddCharacter uses this too, for its start direction. A character without a movement
    /// controller is left as he is.
    /// </summary>
    internal static void Turn(BaseCharacter character, int direction, bool immediate)
    {
        if (immediate) character.MovementController?.SetDirectionImmediate(direction);
        else character.MovementController?.SetDirection(direction);
    }

    protected override void Act()
    {
        if (GameController.FindCharacter(node.characterName) is { } character) Turn(character, node.direction, node.immediate);
        else Log.Warning($"Not find character for set directions:{node.characterName}");
    }
}
