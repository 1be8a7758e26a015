namespace Brisvale.Game;

/// <summary>A few words over a character.</summary>
public sealed class UIDialogueBubble : UIBubble
{
    const int LongestRow = 22;
    const float WrapWidth = 400;

    // Set by the template. One that only shows a picture has neither.
    public Label? dialogueTextElement;
    public LayoutItem? layElem;

    protected override bool HasWords => dialogueTextElement != null;

    public override void SetData(string text)
    {
        if (dialogueTextElement != null) dialogueTextElement.Text = text;
        if (layElem != null) layElem.Preferred = layElem.Preferred with { X = Markup.Plain(text).Length > LongestRow ? WrapWidth : -1 };
    }
}
