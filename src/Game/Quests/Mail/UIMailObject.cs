/*
 * Puts a letter's text and sender on its view, and closes the popup around it when the button is
 * pressed. Subclasses call SetOrigin from their own override before they add their content.
 */
namespace Brisvale.Game;

/// <summary>The view of a letter.</summary>
public abstract class UIMailObject : Behaviour
{
    const string Sheet = Constants.LOCALIZATION_SHEET_MAILS;

    // Set by the template.
    public Label letterText;
    public Picture senderImage;

    MailInfo? origin;

    public MailInfo? GetOrigin() => origin;

    public virtual void SetOrigin(MailInfo originInfo)
    {
        origin = originInfo;
        var key = origin.key + ".LetterText";
        // Without a text of its own the letter shows what the template has in the label.
        if (Language.Has(key, Sheet)) letterText.Text = TextOf(key);
        senderImage.Show(StoryPictures.At(origin.senderIconPath, origin.senderIconBundle));
    }

    public virtual void OnActionButtonClick() => CloseWindow();

    public virtual void CloseWindow()
    {
        if (Host.FindUp<UIMailPopup>() is { } popup && popup.IsWindowVisible()) popup.CloseWindow();
    }

    /// <summary>The letter is put away, in whatever way.</summary>
    public virtual void OnClosed() { }

    /// <summary>With the player's name in it.</summary>
    protected static string TextOf(string key)
    {
        var name = TextUtils.FindUserInput(Constants.USER_INPUT_NAME);
        // The name is the player's input, so it is escaped before it joins the label's markup.
        return Language.Get(key, Sheet).Replace("%name%", string.IsNullOrEmpty(name) ? Language.Get("NoName", Sheet) : Markup.Escape(name));
    }
}
