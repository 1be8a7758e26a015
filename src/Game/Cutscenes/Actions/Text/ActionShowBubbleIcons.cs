/*
 * Turns the node's icons into a text for UIIconsBubble, while BubbleAction finds the character,
 * shows the bubble and times it.
 */
namespace Brisvale.Game;

/// <summary>Pictures in a bubble.</summary>
public sealed class ShowBubbleIconsNode : ActionNode
{
    public enum Icon
    {
        none = 0,
        house = 1,
        meat = 2,
        warning = 3,
    }

    /// <summary>Empty is whoever runs the stage.</summary>
    public string CharacterName = "";

    public Icon[] icons = [];
    public float Duration;

    /// <summary>
    /// The enum names are the text: house and meat give "house meat". An empty array gives "", not
    /// null, so BubbleAction still shows a bubble.
    /// </summary>
    public string Icons => string.Join(' ', icons);

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionShowBubbleIcons(this));
}

public sealed class ActionShowBubbleIcons(ShowBubbleIconsNode node) : BubbleAction<UIIconsBubble>(node.CharacterName, node.Duration)
{
    protected override string GetText() => node.Icons;
}
