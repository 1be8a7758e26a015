namespace Brisvale.Game;

/// <summary>Changes what a character may do when he is free. It never holds its stage.</summary>
public sealed class IdleAnimationsNode : ActionNode
{
    public string Character = "";

    /// <summary>Idle assets.</summary>
    public List<string> ToAdd = [];

    /// <summary>Stages.</summary>
    public List<string> ToRemove = [];

    public override ActionBase GetAction(ActionStage parentStage) => new ActionIdleAnimations(this) { DoNotWaitForFinish = true };
}

public sealed class ActionIdleAnimations(IdleAnimationsNode node) : InstantAction
{
    protected override void Act()
    {
        if (GameController.FindCharacter(node.Character)?.CharacterAI is not { } ai) return;
        foreach (var asset in node.ToAdd) ai.AddActionStage(asset, cache: false);
        foreach (var stage in node.ToRemove) ai.RemoveActionsStage(stage);
    }
}
