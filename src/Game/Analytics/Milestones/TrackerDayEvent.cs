/*
 * Becomes ready when the days counted by TrackDayEvents satisfy the comparer: GreaterEqual with 7
 * accepts 7 and 9.
 */
using BackOfficeSDK;
using Match3Engine;

namespace AppTracker;

/// <summary>So many days since the first start.</summary>
public sealed class TrackerDayEvent : TrackerEvent
{
    public int days;
    public ComparerType comparer;

    public override bool IsReady() => Compare(AppTrackerController.Stats.days, comparer, days);

    protected override void AddParams(CustomParams map) => map.PutInt("days", days);
}
