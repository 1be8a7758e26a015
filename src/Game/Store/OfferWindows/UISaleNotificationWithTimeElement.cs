namespace Brisvale.Game;

/// <summary>One that also tells how long its offer lasts.</summary>
public sealed class UISaleNotificationWithTimeElement : UISaleNotificationElement
{
    // Set by the template.
    public UIOfferTimer timer;

    protected override void OnOriginSet()
    {
        base.OnOriginSet();
        timer.Follow(Origin);
    }
}
