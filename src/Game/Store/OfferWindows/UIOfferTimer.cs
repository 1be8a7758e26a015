namespace Brisvale.Game;

/// <summary>Counts down to the end of an offer; hidden for one without an end.</summary>
public sealed class UIOfferTimer : Behaviour
{
    // Set by the template.
    public Label _timerTextElement;

    SpecialOffer? offer;
    int shown;

    public void Follow(SpecialOffer offer)
    {
        (this.offer, shown) = (offer, -1);
        Host.SetActive(offer.IsTimedOffer());
        OnTick();
    }

    protected override void OnTick()
    {
        if (offer is null) return;
        var seconds = Math.Max(0, offer.GetSecondsLeft());
        if (seconds != shown) _timerTextElement.Text = RewardTexts.TimeLeft(shown = seconds);
    }
}
