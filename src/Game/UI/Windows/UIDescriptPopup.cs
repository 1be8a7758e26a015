namespace Brisvale.Game;

/// <summary>Shows a description for a moment.</summary>
public sealed class UIDescriptPopup : UICallbackWindow
{
    // Set by the template.
    public Label text;

    public static void Describe(string description)
    {
        if (UIMainController.Instance.GetWindow<UIDescriptPopup>(UIConstants.POPUP_DESCRIPT) is not { } popup) return;
        popup.text.Text = description;
        popup.OpenPopup(null);
    }

    public void OpenPopup(Action? showBlackCallback) => Open(showBlackCallback);
}
