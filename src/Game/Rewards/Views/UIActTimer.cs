namespace Brisvale.Game;

/// <summary>Counts down to the end of the winning streak or the firework contest.</summary>
public sealed class UIActTimer : Behaviour
{
    // Set by the template.
    public Label text;
    public bool contest;

    protected override void OnEnable() => Run(CountDown());

    Steps CountDown()
    {
        TimedAct act = contest ? ResourceManager.GetFireworkSettings() : ResourceManager.GetWinningStreakAwardSettings();
        while (true)
        {
            text.Text = RewardTexts.TimeLeft(act.GetSecondsLeft());
            yield return Wait.Seconds(1);
        }
    }
}
