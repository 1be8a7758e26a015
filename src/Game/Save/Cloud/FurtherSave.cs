using System.Linq;

namespace Brisvale.Game;

/// <summary>
/// Which of two saves of one person goes on. The local one does if the server's is an earlier state of it. Else both may have gone on:
/// the one that is ahead in level and coins stays, and at the same level in quests and boosters, too.
/// </summary>
public static class FurtherSave
{
    /// <summary>None when each is ahead in one of them.</summary>
    public static ResolveResult? Find(ConflictCase cc, SaveUserData local)
    {
        var server = cc.serverSave!;
        if (server.state is not { } theirs || theirs.progressData.SaveTime == 0) return ResolveResult.KeepLocalSaves;
        if (IsLeftByAnother(local.progressData, cc.account)) return ResolveResult.GetServerSaves;
        // One of another account may be somebody else's, who would be tied to this one.
        if (cc is not AccountsConflictCase && theirs.IsUnplayed()) return ResolveResult.KeepLocalSaves;
        // Also in the middle of a run: the reply to the last upload may have been lost.
        if ((cc.IsInitialConflictCase || cc.behaviour.IsMismatchBehaviour()) && GoesOnFrom(local.progressData, theirs.progressData, server.date))
            return ResolveResult.KeepLocalSaves;
        if (local.IsUnplayed()) return ResolveResult.GetServerSaves;
        var (isBehind, isAhead) = (IsAtLeast(theirs, local), IsAtLeast(local, theirs));
        if (isBehind && isAhead && cc.behaviour.GetAutoMergeBehaviour() == AutoMergeBehaviour.KeepLocalSaves) return ResolveResult.KeepLocalSaves;
        return isBehind ? ResolveResult.GetServerSaves : isAhead ? ResolveResult.KeepLocalSaves : null;
    }

    /// <summary>The same for a person who isn't there to choose: the level counts before the quests, and these before the coins.</summary>
    public static ResolveResult FindUnasked(ConflictCase cc, SaveUserData local) => Find(cc, local)
        ?? (Figures(local).CompareTo(Figures(cc.serverSave!.state!)) > 0 ? ResolveResult.KeepLocalSaves : ResolveResult.GetServerSaves);

    /// <summary>
    /// An older record lay on the disk when the newest was damaged, or a copy from another person's time was put back. It has a place of its
    /// own on the server.
    /// </summary>
    static bool IsLeftByAnother(ProgressData local, GameServerAccount account) => local.account != "" && local.account != account.Id
        && (string.IsNullOrEmpty(local.syncValue) || GameServer.Instance.IsOfSomebodyElse(local.account));

    /// <summary>
    /// The local save has met the server's, or both were written by this device between the same two meetings, and the reply to an upload
    /// was lost. The level tells the latter from a backup that was made meanwhile.
    /// </summary>
    static bool GoesOnFrom(ProgressData local, ProgressData theirs, string date) => date == local.metSaveDate.ToString()
        || !string.IsNullOrEmpty(local.syncValue) && local.syncValue == theirs.syncValue && theirs.did == Device.Id && theirs.NewestLevel <= local.NewestLevel;

    /// <summary>At the same level, coins that are gone may have become a building or boosters.</summary>
    static bool IsAtLeast(SaveUserData a, SaveUserData b)
    {
        var ((level, quests, coins), (otherLevel, otherQuests, otherCoins)) = (Figures(a), Figures(b));
        return coins >= otherCoins && (level > otherLevel || level == otherLevel && quests >= otherQuests && BoostersOf(a) >= BoostersOf(b));
    }

    static (int Level, int Quests, int Coins) Figures(SaveUserData save) =>
        (save.progressData.NewestLevel, save.questData.quests.FindAll(static x => x.State == Quest.State.Complete).Count, save.progressData.SavedCoins);

    static int BoostersOf(SaveUserData save) => save.progressData.Boosters.Sum();
}
