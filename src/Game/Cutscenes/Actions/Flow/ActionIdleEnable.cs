/*
 * Switches the AI of a named character on or off in one instant step. Act stops at the first
 * lookup that fails, with an error in the log and nothing changed.
 */
namespace Brisvale.Game;

/// <summary>Sets a character free, or has him stand still. A guest who is set free walks off.</summary>
public sealed class IdleEnableNode : ActionNode
{
    public string Character = "";
    public bool enable;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionIdleEnable(this));
}

public sealed class ActionIdleEnable(IdleEnableNode node) : InstantAction
{
    /// <summary>The way out of the town.</summary>
    const string Road = "road";

    protected override void Act()
    {
        if (GameController.FindCharacter(node.Character) is not { } character)
        {
            Log.Error($"ActionIdleEnable: do not found character by name. Name {node.Character}");
            return;
        }

        if (character.CharacterAI is not { } ai)
        {
            Log.Error($"ActionIdleEnable: do not found MainCharacterAI Script on object. Name {node.Character}");
            return;
        }

        ai.Enable(node.enable);
        // Switching off ends here: the pause, the waypoints and a guest's whereabouts are touched
        // only when he is set free.
        if (!node.enable) return;
        ai.Pause(false);
        character.MovementController?.SetIgnoreWaypoints(false);
        // Without a movement controller, pathfinder or waypoint of that name, the goal falls back
        // to the spot where the guest stands.
        if (character.IsGuest) character.Leave(character.MovementController?.pathfinder.OrNull()?.Named(Road)?.position ?? character.GetPosition());
    }
}
