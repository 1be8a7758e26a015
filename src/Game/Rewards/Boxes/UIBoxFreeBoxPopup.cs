namespace Brisvale.Game;

/// <summary>Counts down to the next free box, and closes when it is there.</summary>
public sealed class UIBoxFreeBoxPopup : UIRewardWindow
{
    // Set by the template.
    public Label timeHint;
    public UIUpdater timer;

    public override void OpenWindow()
    {
        base.OpenWindow();
        timer.StartUpdater(SetText, 1);
        SetText();
    }

    public void OnContinueClick() => CloseAndPlay();

    void SetText()
    {
        var seconds = ResourceManager.GetFreeBoxSettings().GetSecondsLeft();
        timeHint.Text = RewardTexts.Get("FreeBox.Next", RewardTexts.TimeLeft(seconds));
        if (seconds < 1 && IsWindowVisible()) CloseWindow();
    }
}
