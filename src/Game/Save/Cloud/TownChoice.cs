using System.Linq;

namespace Brisvale.Game;

/// <summary>What becomes of the town on this device.</summary>
public enum TownCourse
{
    /// <summary>It goes on in the account that the server has named.</summary>
    Stay,

    /// <summary>Nobody has played here or there: it becomes a new town of who has signed in.</summary>
    Begin,

    /// <summary>It is theirs, too, and their name leads to it from now on.</summary>
    Share,

    /// <summary>The other one replaces it for good.</summary>
    Take,

    /// <summary>The other one comes, and this one waits.</summary>
    Visit,

    /// <summary>Only the player knows. The answer means <see cref="Share"/> or <see cref="Visit"/> for a guest, else <see cref="Stay"/> or <see cref="Take"/>.</summary>
    Ask,
}

/// <summary>Which of two towns goes on. Deciding it reads no file and changes nothing.</summary>
/// <param name="Course">What is to be done.</param>
/// <param name="Why">In words, for the log.</param>
/// <param name="Other">The town that comes, or that the player can choose; none where there is no other one.</param>
public sealed record TownChoice(TownCourse Course, string Why, SaveUserData? Other = null)
{
    public static TownChoice Make(ConflictCase cc) => cc is AccountsConflictCase guest ? MakeForGuest(guest) : MakeForOwner(cc);

    /// <summary>What it comes to when the player has been asked.</summary>
    /// <param name="stays">The town on this device.</param>
    /// <param name="cc">Decided before.</param>
    public TownChoice After(bool stays, ConflictCase cc) => this with
    {
        Course = stays ? cc is AccountsConflictCase ? TownCourse.Share : TownCourse.Stay : IsBetweenTowns(cc) ? TownCourse.Visit : TownCourse.Take,
    };

    /// <summary>For the question.</summary>
    public BaseResolverBehaviour TextsFor(ConflictCase cc) =>
        !IsBetweenTowns(cc) ? cc.behaviour : Other!.IsUnplayed() ? new OnNewcomerResolverBehaviour() : new OnSignInResolverBehaviour();

    /// <summary>Of those that wait here, one of which the present town has nothing, or lacks something without being ahead of it. The host's comes back by itself.</summary>
    public static SaveUserData? FindLeft(SaveUserData here, IEnumerable<SaveUserData> waiting) => here.progressData is var present
        ? waiting.FirstOrDefault(left => !left.IsUnplayed() && left.progressData.town != present.host && !present.Contains(left.progressData)
            && (left.progressData.IsOtherTown(present) || !IsAhead(here, left)))
        : null;

    /// <summary>Both are lives of one town, and nobody has to be asked.</summary>
    public static bool IsFurther(SaveUserData left, SaveUserData here) => !left.progressData.IsOtherTown(here.progressData) && IsAhead(left, here);

    /// <summary>
    /// The local save contains the server's. One from an earlier build tells less: the local one has met it, or both were written by this device
    /// between the same two meetings, and the level tells that from a backup.
    /// </summary>
    /// <param name="local">On this device.</param>
    /// <param name="server">On the server.</param>
    /// <param name="date">Of the server's.</param>
    /// <param name="deviceId">This device's.</param>
    public static bool GoesOnFrom(SaveUserData local, SaveUserData server, string date, string deviceId)
    {
        var (here, there) = (local.progressData, server.progressData);
        if (there.HasHistory) return here.Contains(there);
        return date == here.metSaveDate.ToString()
            || !string.IsNullOrEmpty(here.syncValue) && here.syncValue == there.syncValue && there.did == deviceId && there.NewestLevel <= here.NewestLevel;
    }

    /// <summary>A guest chooses, and the town on this device would wait. Of two lives of one town, only one is kept.</summary>
    bool IsBetweenTowns(ConflictCase cc) => cc is AccountsConflictCase && cc.localState.progressData.town != Other!.progressData.town;

    /// <summary>Who has signed in has an account of their own, and this town another one.</summary>
    static TownChoice MakeForGuest(AccountsConflictCase guest)
    {
        var (here, there) = (guest.localState, guest.serverSave.state);
        var isSameTown = there is not null && here.progressData.town != "" && there.progressData.town == here.progressData.town;
        // What nobody has played is as good as none, unless they have chosen to begin there. They may have had the town here before anybody played in it.
        if (there?.IsUnplayed() == true && (guest.isTheirs != false || isSameTown)) there = null;
        if (there is null && guest.isTheirs != false && here.IsUnplayed()) return new(TownCourse.Begin, "nobody has played here or in their account");
        if (there is not null && isSameTown) return MakeForOwner(guest);

        if (FindMore(guest, there) is not { } theirs)
        {
            if (guest.isTheirs != false) return new(TownCourse.Share, "they have none of their own");
            var fresh = new SaveUserData(init: true);
            return here.IsUnplayed() ? new(TownCourse.Visit, "they begin a town", fresh) : new(TownCourse.Ask, "they have no town, and this one is somebody else's", fresh);
        }

        if (guest.isTheirs == false) return new(TownCourse.Visit, "this one is somebody else's", theirs);
        // Each contains the other one when they have chosen between the two on two devices. The last answer holds.
        var isChosen = guest.isChosen && here.progressData.Contains(theirs.progressData);
        if (!isChosen && theirs.progressData.Contains(here.progressData)) return new(TownCourse.Visit, "theirs goes on from this one", theirs);
        // Another town that contains theirs has taken its place for somebody, maybe not for them.
        if ((guest.isTheirs == true || !here.progressData.IsOtherTown(theirs.progressData)) && GoesOnFrom(here, theirs, guest.serverSave.date, guest.deviceId))
            return new(TownCourse.Share, "this one goes on from theirs", theirs);
        return here.IsUnplayed() || theirs.progressData.NewestLevel >= here.progressData.NewestLevel
            ? new(TownCourse.Visit, "theirs is as far as this one", theirs)
            : new(TownCourse.Ask, "this one is further, and may be theirs, too", theirs);
    }

    /// <summary>The save lies in the account of this town, or of who plays in it.</summary>
    static TownChoice MakeForOwner(ConflictCase cc)
    {
        var (here, there) = (cc.localState, cc.serverSave.state);
        if (there is null || there.progressData.SaveTime == 0) return new(TownCourse.Stay, "the account is empty");
        var isOther = here.progressData.IsOtherTown(there.progressData);
        if (isOther) there = FindMore(cc, there)!;
        // What went on elsewhere from the town in this account isn't of this account for that.
        if ((!isOther || cc.isOfAccount) && GoesOnFrom(here, there, cc.serverSave.date, cc.deviceId)) return new(TownCourse.Stay, "this one goes on from the other one");
        if (there.progressData.Contains(here.progressData)) return new(TownCourse.Take, "the other one goes on from this one", there);
        if (there.IsUnplayed()) return new(TownCourse.Stay, "nobody has played in the other one");
        if (here.IsUnplayed()) return new(TownCourse.Take, "nobody has played in this one", there);
        if (isOther && !cc.isOfAccount)
        {
            return cc.isFromElsewhere
                ? new(TownCourse.Visit, "this one has come from another server", there)
                : new(TownCourse.Ask, "this one was brought here, and another one was played in the account", there);
        }

        // Where a level or a purchase is missing there, the server has gone back to a very old backup.
        var isWhole = here.progressData.NewestLevel <= there.progressData.NewestLevel && !here.iapData.HasMoreThan(there.iapData);
        if (isWhole && cc.uploaded.IsSame(here.progressData.earned) && there.progressData.MayHaveForgotten(here.progressData))
            return new(TownCourse.Take, "the account had all of this one long ago", there);
        if (here.progressData.IsBegunAnewFor(there.progressData)) return new(TownCourse.Ask, "this one was begun in place of the other one, which was lost here", there);
        var (isBehind, isAhead) = (IsAhead(there, here), IsAhead(here, there));
        if (isOther) return new(TownCourse.Ask, "the other one is another town, and both were played", there);
        if (isAhead && (!isBehind || cc.behaviour.GetAutoMergeBehaviour() == AutoMergeBehaviour.KeepLocalSaves)) return new(TownCourse.Stay, "both were played on, and this one is ahead");
        if (!isBehind) return new(TownCourse.Ask, "both were played on, and each is ahead in something", there);
        return new(TownCourse.Take, "both were played on, and the other one is ahead", there);
    }

    /// <summary>The first of those that wait with more than there is in that save; else the save. Another town waits until that one is here.</summary>
    static SaveUserData? FindMore(ConflictCase cc, SaveUserData? save) => cc.waiting.Find(left => save is null || left.progressData.Contains(save.progressData)
        || !save.progressData.Contains(left.progressData) && !left.IsUnplayed()
            && (save.IsUnplayed() || !left.progressData.IsOtherTown(save.progressData) && !IsAhead(save, left))) ?? save;

    /// <summary>
    /// Or equal. Coins that are gone may have become a building or boosters, so where only one of the figures has grown, these count, too. What was
    /// bought for money always does.
    /// </summary>
    static bool IsAhead(SaveUserData a, SaveUserData b)
    {
        var ((level, coins, quests, boosters), (otherLevel, otherCoins, otherQuests, otherBoosters)) = (Figures(a), Figures(b));
        return level >= otherLevel && coins >= otherCoins
            && (level > otherLevel && coins > otherCoins || quests >= otherQuests && boosters >= otherBoosters)
            && !b.iapData.HasMoreThan(a.iapData);
    }

    static (int Level, int Coins, int Quests, int Boosters) Figures(SaveUserData save) => (save.progressData.NewestLevel, save.progressData.SavedCoins,
        save.questData.CountDone(), save.progressData.Boosters.Sum());
}
