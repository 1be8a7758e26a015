namespace Brisvale.Game;

/// <summary>Counts down to an event's end. It is hidden for an event without one.</summary>
public sealed class UIEventTimer : Behaviour
{
    // Set by the template.
    public Label timerTextElement;

    EventItem? item;
    int shown;

    public void Show(EventItem item)
    {
        this.item = item;
        shown = -1;
        Host.SetActive(item.IsTimedEvent() && !item.IsEventEnd());
    }

    protected override void OnLateTick()
    {
        if (item.OrNull()?.GetSecondsLeft() is >= 0 and var seconds && seconds != shown) timerTextElement.Text = TextUtils.SecondsToText(shown = seconds);
    }
}
