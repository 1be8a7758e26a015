namespace Brisvale.Game;

/// <summary>Hands out bubbles that are free, and makes more when all are in use.</summary>
public sealed class UIBubbles : Behaviour
{
    // Set by the template: templates to copy, and where the copies go.
    public Transform parent;
    public UIDialogueBubble dialogueBubble;
    public UIIconsBubble iconsBubble;
    public UIDialogueBubbleCharacterPoints bubbleSpots;

    readonly List<UIBubble> pool = [];

    /// <summary>Hiding the bubble gives it back.</summary>
    public void ShowBubble<T>(BaseCharacter character, string text, out UIBubble bubble) where T : UIBubble
    {
        bubble = pool.Find(static x => x is T && !x.Host.Active) ?? Make(iconsBubble is T ? iconsBubble : dialogueBubble);
        bubble.Show(character, text);
    }

    UIBubble Make(UIBubble template)
    {
        var bubble = Clone(template, parent);
        bubble.bubbleSpots = Clone(bubbleSpots, parent);
        pool.Add(bubble);
        return bubble;
    }
}
