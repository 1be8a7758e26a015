namespace Brisvale.Game;

/// <summary>The steps of the winning streak, how far the player has come, and how long it still runs.</summary>
public sealed class UIWinningStreakPopup : UIRewardWindow
{
    public const string WindowName = "WinningStreakPopup";

    // Set by the template.
    public List<UIWinningStreakItem> listAwardItem = [];

    /// <summary>Runs down by whole days.</summary>
    public Picture topSandProgressBar;

    public override void OpenWindow()
    {
        base.OpenWindow();
        var act = ResourceManager.GetWinningStreakAwardSettings();
        var reached = Math.Min(Progress.WinningStreak, listAwardItem.Count);
        for (var step = 1; step <= listAwardItem.Count; step++)
        {
            listAwardItem[step - 1].SetState(reached >= step, reached == step);
            RewardViews.Fill(listAwardItem[step - 1].rewards, act.GetAwards(step), light: false);
        }
        topSandProgressBar.Fill = 1 - UtilityTools.GetTimeFormatDailyAutoHourPercent(act.GetSecondsLeft(), Math.Max(1, act.dayOfDuration));
    }

    public void OnPlayClick() => CloseAndPlay();
}
