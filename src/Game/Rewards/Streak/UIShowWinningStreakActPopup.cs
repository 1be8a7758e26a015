namespace Brisvale.Game;

/// <summary>Tells that the winning streak has begun, and leads on to its steps.</summary>
public sealed class UIShowWinningStreakActPopup : UIRewardWindow
{
    public const string WindowName = "ShowWinningStreakActPopup";

    public void OnCotinueClick()
    {
        if (!IsWindowVisible()) return;
        // First, so that nothing else comes between them.
        UIGameWindow.Current?.OnWinningStreakClick();
        CloseWindow();
    }
}
