namespace Brisvale.Game;

/// <summary>One of the phrases in a bubble.</summary>
public sealed class ShowBubbleTextNode : ActionNode
{
    /// <summary>Empty is whoever runs the stage.</summary>
    public string CharacterName = "";

    public string TextKey = "";
    public float Duration;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionShowBubbleText(this));
}

public sealed class ActionShowBubbleText(ShowBubbleTextNode node) : BubbleAction<UIDialogueBubble>(node.CharacterName, node.Duration)
{
    protected override string? GetText() => Phrase(node.TextKey) is { Length: > 0 } text ? text : null;
}
