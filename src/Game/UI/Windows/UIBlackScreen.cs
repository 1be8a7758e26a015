namespace Brisvale.Game;

/// <summary>Covers the screen in black, calls back behind it, and goes.</summary>
public sealed class UIBlackScreen : UIBaseWindow
{
    Action? showBlackCallback;

    public void OpenWindow(Action? showBlackCallback)
    {
        OpenWindow();
        this.showBlackCallback = showBlackCallback;
    }

    /// <summary>The template calls it when the screen is black.</summary>
    public void OnShowBlackCallback()
    {
        var callback = showBlackCallback;
        showBlackCallback = null;
        callback?.Invoke();
        CloseWindow();
    }
}
