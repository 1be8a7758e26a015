namespace Brisvale.Game;

/// <summary>Somebody is gone at once, also from the save.</summary>
public sealed class RemoveCharacterNode : ActionNode
{
    public string characterName = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionRemoveCharacter(this));
}

public sealed class ActionRemoveCharacter(RemoveCharacterNode node) : ActionBase
{
    public override void Start()
    {
        base.Start();
        RemoveCharacter();
        Finish();
    }

    // At once: a later action of the skipped scene may bring another one of his name.
    public override void ForceFinish()
    {
        base.ForceFinish();
        RemoveCharacter();
    }

    void RemoveCharacter() => GameController.Instance?.RemoveCharacterFromScene(NameOrOwner(node.characterName));
}
