namespace Brisvale.Game;

/// <summary>Tells where stars come from and what they are for, and leads to the next level.</summary>
public sealed class UIReceiveKeysPopup : UIBaseWindow
{
    public void OnContinueButtonClick()
    {
        if (!IsWindowVisible()) return;
        CloseWindow();
        UIGameWindow.Current?.OnStartMatch3ButtonClick(Match3Engine.Match3Type.Default);
    }
}
