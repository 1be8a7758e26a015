using BackOfficeSDK;

namespace AppTracker;

/// <summary>So many videos were watched.</summary>
public class TrackerAdsEvent : TrackerEvent
{
    public int ads;

    public override bool IsReady() => AppTrackerController.Stats.adsWatched == ads;

    protected override void AddParams(CustomParams map) => map.PutInt("ads", ads);
}

/// <summary>So many videos were watched within some days of the first start.</summary>
public sealed class TrackerAdsOnRegDayEvent : TrackerAdsEvent
{
    public int minDay;
    public int regDay;

    public override bool IsReady() => base.IsReady() && IsInDays(minDay, regDay);
}
