using System.Linq;

namespace Brisvale.Game;

/// <summary>Which of two saves goes on: whichever contains the other one. Where both were played since, the one that is ahead.</summary>
public static class FurtherSave
{
    /// <summary>The present town, and the save in its own account; none when the player has to choose.</summary>
    public static ResolveResult? Find(ConflictCase cc, SaveUserData local)
    {
        var (server, account) = (cc.serverSave!, cc.GetSyncAccount());
        if (server.state is not { } theirs || theirs.progressData.SaveTime == 0) return ResolveResult.KeepLocalSaves;
        if (IsOfAnother(local.progressData, theirs.progressData, account)) return ResolveResult.GetServerSaves;
        return GoesOnFrom(local, theirs, server.date) ? ResolveResult.KeepLocalSaves : FindFurther(local, theirs, cc.behaviour.GetAutoMergeBehaviour());
    }

    /// <summary>The same where the local save doesn't contain the other one.</summary>
    public static ResolveResult? FindFurther(SaveUserData local, SaveUserData theirs, AutoMergeBehaviour whenEqual)
    {
        if (theirs.progressData.Contains(local.progressData)) return ResolveResult.GetServerSaves;
        if (theirs.IsUnplayed()) return ResolveResult.KeepLocalSaves;
        if (local.IsUnplayed()) return ResolveResult.GetServerSaves;
        var (isBehind, isAhead) = (IsAtLeast(theirs, local), IsAtLeast(local, theirs));
        if (isBehind && isAhead && whenEqual == AutoMergeBehaviour.KeepLocalSaves) return ResolveResult.KeepLocalSaves;
        return isBehind ? ResolveResult.GetServerSaves : isAhead ? ResolveResult.KeepLocalSaves : null;
    }

    /// <summary>The present town, and that of somebody who signs in; none when they have to say whether the present one is theirs, too.</summary>
    public static ResolveResult? FindForGuest(SaveUserData local, SaveUserData theirs, string date, bool isTheirs)
    {
        if (theirs.progressData.Contains(local.progressData)) return ResolveResult.GetServerSaves;
        // Another town that contains theirs has taken its place for somebody, maybe not for them.
        if ((isTheirs || !local.progressData.IsOtherTown(theirs.progressData)) && GoesOnFrom(local, theirs, date)) return ResolveResult.KeepLocalSaves;
        if (local.IsUnplayed() || theirs.progressData.NewestLevel >= local.progressData.NewestLevel) return ResolveResult.GetServerSaves;
        return null;
    }

    /// <summary>
    /// The local save contains the server's. One from an earlier build tells less: the local one has met it, or both were written by this device
    /// between the same two meetings, and the level tells that from a backup.
    /// </summary>
    public static bool GoesOnFrom(SaveUserData local, SaveUserData server, string date)
    {
        var (here, there) = (local.progressData, server.progressData);
        if (there.HasHistory) return here.Contains(there);
        return date == here.metSaveDate.ToString()
            || !string.IsNullOrEmpty(here.syncValue) && here.syncValue == there.syncValue && there.did == Device.Id && there.NewestLevel <= here.NewestLevel;
    }

    /// <summary>The present town has an account of its own: its record was put here by hand, or the player comes back from another server.</summary>
    static bool IsOfAnother(ProgressData local, ProgressData theirs, GameServerAccount account) =>
        local.IsOtherTown(theirs) && local.account != "" && !Logins.IsOf(local.town, account.Id);

    /// <summary>In everything: coins that are gone may have become a building or boosters.</summary>
    static bool IsAtLeast(SaveUserData a, SaveUserData b)
    {
        var ((level, quests, coins, boosters), (otherLevel, otherQuests, otherCoins, otherBoosters)) = (Figures(a), Figures(b));
        return level >= otherLevel && quests >= otherQuests && coins >= otherCoins && boosters >= otherBoosters;
    }

    static (int Level, int Quests, int Coins, int Boosters) Figures(SaveUserData save) => (save.progressData.NewestLevel,
        save.questData.quests.Count(static x => x.State == Quest.State.Complete), save.progressData.SavedCoins, save.progressData.Boosters.Sum());
}
