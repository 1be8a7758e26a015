namespace Brisvale.Game;

/// <summary>A walker stops where he is. The direction that his walk was to end in goes before this one.</summary>
public sealed class StopNode : ActionNode
{
    public string CharacterName = "";
    public int DirectionToLookAfter = -1;
    public bool Immediate;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionStop(this));
}

public sealed class ActionStop(StopNode node) : ActionBase
{
    public override void Start()
    {
        base.Start();
        if (GameController.FindCharacter(NameOrOwner(node.CharacterName)) is { } character)
        {
            ActionSetDirection.Turn(character, node.DirectionToLookAfter, node.Immediate);
            character.MovementController?.ForceStop();
        }

        Finish();
    }
}
