namespace Brisvale.Game;

/// <summary>Hands out bubbles that are free, and makes more when all are in use.</summary>
public sealed class UIBubbles : Behaviour
{
    /// <summary>World units in the picture within which the bubbles of two people would cover each other.</summary>
    static readonly Vector2 Room = new(2.6f, 1.2f);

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

    /// <summary>Somebody else's.</summary>
    public bool IsAnyBeside(BaseCharacter character)
    {
        foreach (var bubble in pool)
        {
            if (bubble.Speaker is not { } speaker || speaker == character.Transform) continue;
            var gap = Vector2.Abs(TownSpace.ToPicture(speaker.Position - character.Transform.Position));
            if (gap.X < Room.X && gap.Y < Room.Y) return true;
        }

        return false;
    }

    UIBubble Make(UIBubble template)
    {
        var bubble = Clone(template, parent);
        bubble.bubbleSpots = Clone(bubbleSpots, parent);
        pool.Add(bubble);
        return bubble;
    }
}
