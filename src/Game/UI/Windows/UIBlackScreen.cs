namespace Brisvale.Game;

/// <summary>Covers the screen in black, calls back behind it, and goes.</summary>
public sealed class UIBlackScreen : UICallbackWindow
{
    public void OpenWindow(Action? showBlackCallback) => Open(showBlackCallback);
}
