namespace Brisvale.Game;

/// <summary>One of the phrases in a bubble.</summary>
public sealed class ShowBubbleTextNode : ActionNode
{
    /// <summary>Empty is whoever runs the stage.</summary>
    public string CharacterName = "";

    public string TextKey = "";
    public float Duration;

    /// <summary>-1 hangs it to the left of its tail, 1 to the right.</summary>
    public int Lean;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionShowBubbleText(this));
}

public sealed class ActionShowBubbleText(ShowBubbleTextNode node) : BubbleAction<UIDialogueBubble>(node.CharacterName, node.Duration, node.Lean)
{
    protected override string? GetText() => Phrase(node.TextKey) is { Length: > 0 } text ? text : null;
}
