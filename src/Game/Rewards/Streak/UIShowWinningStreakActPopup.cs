namespace Brisvale.Game;

/// <summary>Tells that the winning streak has begun.</summary>
public sealed class UIShowWinningStreakActPopup : UIRewardWindow
{
    public const string WindowName = "ShowWinningStreakActPopup";

    public void OnCotinueClick()
    {
        if (!IsWindowVisible()) return;
        CloseWindow();
        UIMainController.Instance.GetWindowSearchBundle<UIWinningStreakPopup>(UIWinningStreakPopup.WindowName)?.OpenPopup();
    }
}
