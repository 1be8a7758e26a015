namespace Brisvale.Game;

/// <summary>The area that the player is in: its picture, the pieces of its thing, and the contests that run or are coming.</summary>
public sealed class UITaskPopup : UIPopupWindow
{
    // Set by the template.
    public Label areaName;
    public Picture areaImage;
    public TaskFragmentItem fragments;
    public Picture boxScrollbar;
    public ActEntry winningStreak;
    public ActEntry guyFawkesNight;

    /// <summary>Heads the contests, when there are any.</summary>
    public SceneObject ObjMoreEventHint;

    public UIUpdater timer;

    static ProgressData Progress => StorageController.Instance!.Progress;

    public override void OpenWindow()
    {
        base.OpenWindow();
        var area = Progress.GetCurrentAreaType();
        areaName.Text = Language.Get($"Area.{area}", Constants.LOCALIZATION_SHEET_MATCH3);
        areaImage.Sprite = StoryPictures.AreaPhoto(area.ToString());
        boxScrollbar.Fill = fragments.SetData(area);
        CheckActTime();
        timer.StartUpdater(CheckActTime, 1);
    }

    public void CheckActTime()
    {
        var general = ResourceManager.GetGeneralSettings();
        var streak = winningStreak.Show(ResourceManager.GetWinningStreakAwardSettings(), general.WinningStreakOpenLevel);
        var contest = guyFawkesNight.Show(ResourceManager.GetFireworkSettings(), general.FireworkOpenLevel);
        ObjMoreEventHint.SetActive(streak || contest);
    }

    public void OnPlayClick()
    {
        if (!IsWindowVisible()) return;
        CloseWindow();
        UtilityTools.StartMatch3Game(Progress.NewestLevel);
    }

    public void OnWinningStreakWindow()
    {
        if (UIGameWindow.Current is not { WinningStreakBtn.Active: true } hud || !IsWindowVisible()) return;
        CloseWindow();
        hud.OnWinningStreakClick();
    }

    public void OnGuyFawkesNightPopupWindow()
    {
        if (UIGameWindow.Current is not { FireworkBtn.Active: true } hud || !IsWindowVisible()) return;
        CloseWindow();
        hud.OnGuyFawkesNightClick();
    }

    /// <summary>The line of one contest.</summary>
    public sealed class ActEntry
    {
        public SceneObject root;
        public Label time;
        public SceneObject padlock;

        /// <summary>False for one that won't come again, or that the player has no levels for.</summary>
        public bool Show(TimedAct act, int openLevel)
        {
            var untilStart = act.GetSecondsToStart();
            root.SetActive(act.IsForPlayer && untilStart is not null);
            padlock.SetActive(Progress.MaxMatch3Level < openLevel);
            time.Text = padlock.Active ? RewardTexts.Get("TaskPopup.FromLevel", openLevel)
                : untilStart is > 0 and var seconds ? RewardTexts.Get("TaskPopup.BeginsIn", RewardTexts.TimeLeft(seconds))
                : RewardTexts.TimeLeft(act.GetSecondsLeft());
            return root.Active;
        }
    }
}
