namespace Brisvale.Game;

/// <summary>A phrase drawn from several, in a bubble: one that nobody is saying or has just said. With none left, it is silent.</summary>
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
    protected override string? GetText()
    {
        var fresh = Array.FindAll(Array.ConvertAll(node.TextKeys, Phrase), static x => !UIGameWindow.Current!.bubbles.WasJustSaid(x));
        return fresh.Length == 0 ? null : fresh[Rand.Looks.Int(0, fresh.Length)];
    }
}
