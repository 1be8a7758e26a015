namespace Brisvale.Game;

/// <summary>Tells that the winning streak has begun.</summary>
public sealed class UIShowWinningStreakActPopup : UIRewardWindow
{
    public const string WindowName = "ShowWinningStreakActPopup";

    public void OnCotinueClick()
    {
        UIMainController.Instance.GetWindowSearchBundle<UIWinningStreakPopup>(UIWinningStreakPopup.WindowName)?.OpenPopup();
        CloseWindow();
    }
}
