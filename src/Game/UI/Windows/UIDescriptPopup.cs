namespace Brisvale.Game;

/// <summary>Shows a description; its template tells when to call back and close.</summary>
public sealed class UIDescriptPopup : UIBaseWindow
{
    Action? showBlackCallback;

    public void OpenPopup(Action? showBlackCallback)
    {
        OpenWindow();
        this.showBlackCallback = showBlackCallback;
    }

    public void OnShowBlackCallback()
    {
        var callback = showBlackCallback;
        showBlackCallback = null;
        callback?.Invoke();
        CloseWindow();
    }
}
