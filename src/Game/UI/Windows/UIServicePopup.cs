/*
 * Opens through the base popup, then fills in the title and both buttons; a click on either goes
 * through Answer, which hands the callback its answer type and closes the popup.
 */
namespace Brisvale.Game;

/// <summary>A text with up to two buttons.</summary>
public class UIServicePopup : UIPopupWindow
{
    // Set by the template.
    public Label titleTextElement;
    public Label buttonAcceptedTextElement;
    public Label buttonDeniedTextElement;
    public SceneObject buttonAccepted;
    public SceneObject buttonDenied;

    /// <summary>A button without a text isn't shown.</summary>
    public void OpenPopup(Action<PopupCallbackParameters>? callback, string titleText, string? buttonAcceptedText, string? buttonDeniedText)
    {
        // Opens at once, even over other windows, and replaces a callback from an earlier opening
        // that is still unanswered.
        OpenPopup(callback, queue: false);
        titleTextElement.Text = titleText;
        ShowAcceptButton(buttonAcceptedText);
        ShowDeniedButton(buttonDeniedText);
    }

    public void ShowAcceptButton(string? text) => Show(buttonAccepted, buttonAcceptedTextElement, text);

    public void ShowDeniedButton(string? text) => Show(buttonDenied, buttonDeniedTextElement, text);

    public void OnAcceptButtonClick() => Answer(PopupCallbackType.Accepted);

    public void OnDeniedButtonClick() => Answer(PopupCallbackType.Denied);

    static void Show(SceneObject button, Label caption, string? text)
    {
        // Null and "" both hide the button; a later call with a text shows it again.
        button.SetActive(!string.IsNullOrEmpty(text));
        caption.Text = text ?? "";
    }
}
