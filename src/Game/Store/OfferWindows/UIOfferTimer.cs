namespace Brisvale.Game;

/// <summary>Counts down to the end of an offer; hidden for one without an end.</summary>
public sealed class UIOfferTimer : Behaviour
{
    /// <summary>From here on, days are easier to read.</summary>
    const int MostHours = 48;

    // Set by the template.
    public Label _timerTextElement;

    /// <summary>Only two figures: hours and minutes, in the last hour minutes and seconds.</summary>
    public bool brief;

    SpecialOffer? offer;
    int shown;

    public static string Format(int seconds, bool brief) => (seconds / 3600, seconds / 60 % 60, brief) switch
    {
        ( >= MostHours, _, _) => RewardTexts.TimeLeft(seconds),
        (var hours, var minutes, false) => $"{hours:00}:{minutes:00}:{seconds % 60:00}",
        (0, var minutes, _) => $"{minutes:00}:{seconds % 60:00}",
        (var hours, var minutes, _) => $"{hours:00}:{minutes:00}",
    };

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
        // PERF: a badge stands in the town all day, so it writes only when its figures change.
        if (brief && seconds >= 3600) seconds -= seconds % 60;
        if (seconds != shown) _timerTextElement.Text = Format(shown = seconds, brief);
    }
}
