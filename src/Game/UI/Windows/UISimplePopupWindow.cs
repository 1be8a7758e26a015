/*
 * Opens at once with the given title and caption; its button answers Accepted, while Escape can
 * still answer Denied through the base popup.
 */
namespace Brisvale.Game;

/// <summary>A popup with a title and one button.</summary>
public class UISimplePopupWindow : UIPopupWindow
{
    public Label titleTextElement;
    public Label buttonTextElement;

    public void OpenPopup(Action<PopupCallbackParameters>? callback, string titleText, string buttonText)
    {
        OpenPopup(callback, queue: false);
        titleTextElement.Text = titleText;
        buttonTextElement.Text = buttonText;
    }

    public void OnAcceptButtonClick() => Answer(PopupCallbackType.Accepted);
}
