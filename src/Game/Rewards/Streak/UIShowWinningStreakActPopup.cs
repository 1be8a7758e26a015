namespace Brisvale.Game;

/// <summary>Tells that the winning streak has begun. Its steps stand behind its button.</summary>
public sealed class UIShowWinningStreakActPopup : UIRewardWindow
{
    public const string WindowName = "ShowWinningStreakActPopup";

    public void OnCotinueClick()
    {
        if (IsWindowVisible()) CloseWindow();
    }
}
