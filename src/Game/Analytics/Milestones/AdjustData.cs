/*
 * Keeps the counters of AppTrackerController and the names of milestones already reported, both as
 * part of the save.
 */
using AppTracker;

namespace Brisvale.Game;

/// <summary>What the save keeps for the milestones: the counters, and which ones were reached.</summary>
public sealed class AdjustData : BaseData
{
    /// <summary>
    /// Must stay a field: Stats returns a reference to it, which a property would not allow.
    /// </summary>
    public SAdjust adjustStats;
    public List<string> events = [];

    public bool IsEventTracked(string key) => events.Contains(key);

    /// <summary>
    /// Doesn't look for duplicates; TrackEvents asks IsEventTracked first.
    /// </summary>
    public void AddEvent(string key) => events.Add(key);

    public override void Apply()
    {
        // 0 means not set yet, so later calls keep the first time, from which days are counted.
        if (adjustStats.firstEntryTime == 0) adjustStats.firstEntryTime = DateTimeUtils.GetCurrentTime();
    }

    /// <summary>The <see cref="AppTrackerController"/> counts right here.</summary>
    public struct SAdjust
    {
        public bool isRegistrated;
        public int adsWatched;
        public int invitedFriendsCount;
        public int firstEntryTime;
        public int level;
        public bool isTutorialEnded;
        public int sessionsCountOnInstallDay;
        public bool isBecomeDepositor;
        public bool isActiveDepositor;
        public int days;
        public int sessionsCount;
        public int secondary_level;
        public int purchases;
        public int logins;
    }
}
