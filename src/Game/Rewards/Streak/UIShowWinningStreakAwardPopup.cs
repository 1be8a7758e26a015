namespace Brisvale.Game;

/// <summary>After a win: shows what the row of wins brings to the next level.</summary>
public sealed class UIShowWinningStreakAwardPopup : UIRewardWindow
{
    public const string WindowName = "ShowWinningStreakAwardPopup";

    const int LastSkin = 3;

    // Set by the template.
    public UiPuppet skeleton;
    public Label title;
    public Transform LoseWinningStreakAwardRoot;
    public SceneObject TapToContinue;

    int winningCount = 1;

    /// <param name="winningStreakCount">Wins in a row.</param>
    /// <param name="showBlackCallback">Runs once, however the popup is closed.</param>
    public void SetData(int winningStreakCount, Action? showBlackCallback)
    {
        winningCount = Math.Max(1, winningStreakCount);
        SetCallback(showBlackCallback);
    }

    public override void OpenWindow()
    {
        base.OpenWindow();
        title.Text = RewardTexts.Count("Streak.Wins", winningCount);
        RewardViews.Fill(LoseWinningStreakAwardRoot, ResourceManager.GetWinningStreakAwardSettings().GetAwards(winningCount), light: true);
        skeleton.SetSkin(Math.Min(winningCount, LastSkin).ToString());
        UtilityTools.ShowSkeletonAnimationWithIndex(skeleton, [new() { animName = "animation1" }, new() { animName = "animation2", loop = true }]);
        AudioManager.Instance?.PlayDefaultUISound(AudioClipType.HuntEvent);
        Run(InviteToGoOn());
    }

    /// <summary>A tap anywhere.</summary>
    public void OnShowBlackCallback()
    {
        if (IsWindowVisible() && TapToContinue.Active) CloseWindow();
    }

    Steps InviteToGoOn()
    {
        TapToContinue.SetActive(false);
        yield return Wait.Seconds(TapDelay);
        TapToContinue.SetActive(true);
    }
}
