using BackOfficeSDK;

namespace AppTracker;

/// <summary>So many logins to the social network were begun.</summary>
public sealed class TrackerFacebookLoginEvent : TrackerEvent
{
    public int logins;

    public override bool IsReady() => AppTrackerController.Stats.logins == logins;

    protected override void AddParams(CustomParams map) => map.PutInt("logins", logins);
}
