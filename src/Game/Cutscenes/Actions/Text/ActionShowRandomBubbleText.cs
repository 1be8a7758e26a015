namespace Brisvale.Game;

/// <summary>
/// A phrase drawn from several, in a bubble: one that the player hasn't heard yet, else the one heard longest ago.
/// What somebody is saying or has just said is left out; with nothing else, it is silent.
/// </summary>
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
        var fresh = Array.FindAll(node.TextKeys, static x => !UIGameWindow.Current!.bubbles.WasJustSaid(Phrase(x)));
        return fresh.Length == 0 ? null : Phrase(FreshText.Draw(fresh, "heardBubbles"));
    }
}
