/*
 * Holds the figures of the first days as one struct inside the save. Reading adjustStats into a
 * local makes a copy, so a change to that copy must be written back to the field.
 */
namespace Brisvale.Game;

/// <summary>What the save keeps of the player's first days.</summary>
public sealed class AdjustData : BaseData
{
    public SAdjust adjustStats;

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
