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
        int? shownMinute = null;
        while (true)
        {
            // PERF: the text names no seconds, so it is made once a minute.
            var left = act.GetSecondsLeft();
            if (shownMinute != left / 60) (shownMinute, text.Text) = (left / 60, RewardTexts.TimeLeft(left));
            yield return Wait.Seconds(1);
        }
    }
}
