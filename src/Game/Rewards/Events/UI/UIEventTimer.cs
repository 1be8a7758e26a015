namespace Brisvale.Game;

/// <summary>Counts down to an event's end. It is hidden for an event without one.</summary>
public sealed class UIEventTimer : Behaviour
{
    // Set by the template.
    public Label timerTextElement;

    EventItem? item;
    int shownMinutes;

    public void Show(EventItem item)
    {
        this.item = item;
        shownMinutes = -1;
        Host.SetActive(item.IsTimedEvent() && !item.IsEventEnd());
    }

    protected override void OnLateTick()
    {
        if (item?.GetSecondsLeft() is not (>= 0 and var seconds) || seconds / 60 == shownMinutes) return;
        shownMinutes = seconds / 60;
        timerTextElement.Text = RewardTexts.TimeLeft(seconds);
    }
}
