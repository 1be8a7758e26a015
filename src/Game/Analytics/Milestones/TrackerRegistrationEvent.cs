namespace AppTracker;

/// <summary>The server has met the player.</summary>
public sealed class TrackerRegistrationEvent : TrackerEvent
{
    public override bool IsReady() => true;
}
