namespace Brisvale.Game;

/// <summary>A character or an animated object holds a gesture, or doesn't. While neither is there, the last answer stays.</summary>
public sealed class AnimatorBoolNode : ConditionNode
{
    /// <summary>Empty is whoever runs the stage.</summary>
    public string CharacterName = "";

    public string Animation = "";
    public bool Value;

    public override ActionConditionBase GetCondition() => new ActionConditionAnimatorBool(this);
}

public sealed class ActionConditionAnimatorBool(AnimatorBoolNode node) : ActionConditionBase
{
    public override void Update()
    {
        if (GameController.Instance is not { } game) return;
        var name = ParentStage?.NameOrOwner(node.CharacterName) ?? node.CharacterName;
        var controller = game.GetCharacterByName(name) is { } character ? character.AnimController
            : game.GetAnimationObjectByName(name) is [var first, ..] ? first.AnimController : null;
        if (controller != null && controller.Animator is { } machine) _state = machine.Bool(node.Animation) == node.Value;
    }
}
