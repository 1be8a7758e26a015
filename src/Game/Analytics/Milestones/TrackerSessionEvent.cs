using BackOfficeSDK;
using Match3Engine;

namespace AppTracker;

/// <summary>So many starts of the game.</summary>
public class TrackerSessionEvent : TrackerEvent
{
    public int sessions;
    public ComparerType comparer;

    public override bool IsReady() => Compare(AppTrackerController.Stats.sessionsCount, comparer, sessions);

    protected override void AddParams(CustomParams map) => map.PutInt("sessions", sessions);
}

/// <summary>So many starts of the game within some days of the first one.</summary>
public sealed class TrackerSessionOnRegDayEvent : TrackerSessionEvent
{
    public int minDay;
    public int regDay;

    public override bool IsReady() => base.IsReady() && IsInDays(minDay, regDay);
}
