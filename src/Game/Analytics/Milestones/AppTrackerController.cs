/*
 * Reports milestones from the settings when a moment in the game makes them due. A Track method
 * first raises its counter in the save, then TrackEvents checks the milestones of the matching
 * type, and TrackEvent sends and remembers those that are ready. Counting has to come first, as
 * IsReady reads the counter.
 */
using BackOfficeSDK;
using Brisvale.Game;

namespace AppTracker;

/// <summary>Counts starts, purchases, videos and logins in the player's save, and reports each milestone when it is reached.</summary>
public sealed class AppTrackerController : TallowSingleton<AppTrackerController>
{
    /// <summary>Only while its use is checked.</summary>
    public string? lastBusinessItem { get; private set; }

    /// <summary>
    /// By reference, so that Stats.purchases++ changes the save and not a copy of the struct.
    /// </summary>
    public static ref AdjustData.SAdjust Stats => ref Data.adjustStats;

    static AdjustData Data => GlobalStorageController.Instance.LocalStorage.GetLocalSaves().adjustData;

    static AppTrackerSettings Settings => ResourceManager.GetAnalyticsSettings().appTrackerSettings;

    /// <summary>
    /// The name of the method is the name of the event at the back office, here and below, so
    /// renaming a Track method changes what is reported.
    /// </summary>
    public void TrackRegistrate() => TrackEvents<TrackerRegistrationEvent>(nameof(TrackRegistrate));

    public void TrackUseBusiness(string businessName)
    {
        lastBusinessItem = businessName;
        TrackEvents<TrackerUseBusinessEvent>(nameof(TrackUseBusiness));
        lastBusinessItem = null;
    }

    /// <summary>At every end of a level, a lost one too.</summary>
    public void TrackLevelCompleteEvents() => TrackEvents<TrackerLevelEvent>(nameof(TrackLevelCompleteEvents));

    public void TrackSessionEvents()
    {
        Stats.sessionsCount++;
        TrackEvents<TrackerSessionEvent>(nameof(TrackSessionEvents));
    }

    public void TrackPurchaseCompletedEvents()
    {
        Stats.purchases++;
        TrackEvents<TrackerPurchaseEvent>(nameof(TrackPurchaseCompletedEvents));
    }

    public void TrackAdsWatchedEvents()
    {
        Stats.adsWatched++;
        TrackEvents<TrackerAdsEvent>(nameof(TrackAdsWatchedEvents));
    }

    public void TrackTutorialCompletedEvents() => TrackEvents<TrackerTutorialCompletedEvent>(nameof(TrackTutorialCompletedEvents));

    public void TrackFacebookLoginEvents()
    {
        Stats.logins++;
        TrackEvents<TrackerFacebookLoginEvent>(nameof(TrackFacebookLoginEvents));
    }

    public void TrackDayEvents()
    {
        // Whole days of elapsed time, not calendar days: 200,000 seconds give 2. Relies on
        // firstEntryTime, which AdjustData.Apply sets.
        Stats.days = (DateTimeUtils.GetCurrentTime() - Stats.firstEntryTime) / DateTimeUtils.SECONDS_IN_DAY;
        TrackEvents<TrackerDayEvent>(nameof(TrackDayEvents));
    }

    static void TrackEvents<T>(string eventName) where T : TrackerEvent
    {
        foreach (var milestone in Settings.events)
            if (milestone is T && !Data.IsEventTracked(milestone.eventName) && milestone.IsReady())
                TrackEvent(eventName, milestone);
    }

    static void TrackEvent(string eventName, TrackerEvent milestone)
    {
        // NotSent only silences the back office; the milestone is still saved and sent to the
        // social network.
        if (milestone.reason != TrackerEvent.NotSent) BackOffice.SendEvent(eventName, milestone.GetCustomParams(), testServer: false);
        if (milestone.shouldBeSaved) Data.AddEvent(milestone.eventName);
        if (milestone.fbToken.Length > 0) TrackFBEvent(milestone.fbToken);
    }

    static void TrackFBEvent(string fbToken)
    {
        IAnalyticsSdk.Current?.LogSocialEvent(fbToken, "fb_level", Reported.Level);
        if (Settings.logEnabled) Log.Info("TRACK FB event: " + fbToken);
    }
}
