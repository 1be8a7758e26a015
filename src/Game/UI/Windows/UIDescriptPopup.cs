namespace Brisvale.Game;

/// <summary>Shows a description for a moment.</summary>
public sealed class UIDescriptPopup : UICallbackWindow
{
    public void OpenPopup(Action? showBlackCallback) => Open(showBlackCallback);
}
