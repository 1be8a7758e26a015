namespace Brisvale.Game;

/// <summary>A window that calls back once, at the moment that its template tells, and then closes.</summary>
public abstract class UICallbackWindow : UIBaseWindow
{
    Action? showBlackCallback;

    /// <summary>The template calls it.</summary>
    public void OnShowBlackCallback()
    {
        var callback = showBlackCallback;
        showBlackCallback = null;
        callback?.Invoke();
        CloseWindow();
    }

    /// <summary>A callback that still waits is replaced.</summary>
    protected void Open(Action? callback)
    {
        OpenWindow();
        showBlackCallback = callback;
    }
}
