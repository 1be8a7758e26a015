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
        // Whatever becomes of it, the screen must not stay covered.
        callback.Tell();
        CloseWindow();
    }

    /// <summary>A callback that still waits is replaced.</summary>
    protected void Open(Action? callback)
    {
        OpenWindow();
        showBlackCallback = callback;
    }
}
