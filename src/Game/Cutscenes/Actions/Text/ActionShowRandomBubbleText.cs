namespace Brisvale.Game;

/// <summary>A phrase drawn from several, in a bubble.</summary>
public sealed class ShowRandomBubbleTextNode : ActionNode
{
    /// <summary>Empty is whoever runs the stage.</summary>
    public string CharacterName = "";

    public string[] TextKeys = [];
    public float Duration;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionShowRandomBubbleText(this));
}

public sealed class ActionShowRandomBubbleText(ShowRandomBubbleTextNode node) : BubbleAction<UIDialogueBubble>(node.CharacterName, node.Duration)
{
    protected override string? GetText() => node.TextKeys.Length == 0 ? null : Phrase(node.TextKeys[Rand.Looks.Int(0, node.TextKeys.Length)]);
}
