using System.Linq;

namespace Brisvale.Game;

/// <summary>What becomes of the open town when its account has another state of it.</summary>
public enum TownCourse
{
    /// <summary>It goes on.</summary>
    Stay,

    /// <summary>The other one takes its place.</summary>
    Take,

    /// <summary>Only the player knows which of the two.</summary>
    Ask,
}

/// <summary>Which of two states of a town goes on. Deciding it reads no file and changes nothing.</summary>
/// <param name="Course">What is to be done.</param>
/// <param name="Why">In words, for the log.</param>
public sealed record TownChoice(TownCourse Course, string Why)
{
    /// <param name="here">On this device.</param>
    /// <param name="there">In its account; none when that is empty.</param>
    /// <param name="uploaded">The last that was earned here, of what that account is known to have had.</param>
    /// <param name="occasion">Decides between two that are equal.</param>
    public static TownChoice Make(SaveUserData here, SaveUserData? there, ProgressData.Deed uploaded, BaseResolverBehaviour occasion)
    {
        if (there is null || there.progressData.SaveTime == 0) return new(TownCourse.Stay, "the account is empty");
        var (local, server) = (here.progressData, there.progressData);
        if (local.Contains(server)) return new(TownCourse.Stay, "this one goes on from the other one");
        if (server.Contains(local)) return new(TownCourse.Take, "the other one goes on from this one");
        if (there.IsUnplayed()) return new(TownCourse.Stay, "nobody has played in the other one");
        if (here.IsUnplayed()) return new(TownCourse.Take, "nobody has played in this one");

        // Where a level or a purchase is missing there, the server has gone back to a very old backup.
        var isWhole = local.NewestLevel <= server.NewestLevel && !here.iapData.HasMoreThan(there.iapData);
        if (isWhole && uploaded.IsSame(local.earned) && server.MayHaveForgotten(local)) return new(TownCourse.Take, "the account had all of this one long ago");
        // Perhaps the player has removed one of them, and begun the other one after that.
        if (local.town != server.town) return new(TownCourse.Ask, "they were begun apart");
        var (isBehind, isAhead) = (IsAsFar(there, here), IsAsFar(here, there));
        if (isAhead && (!isBehind || occasion.GetAutoMergeBehaviour() == AutoMergeBehaviour.KeepLocalSaves)) return new(TownCourse.Stay, "both were played on, and this one is ahead");
        return isBehind
            ? new(TownCourse.Take, "both were played on, and the other one is ahead")
            : new(TownCourse.Ask, "both were played on, and each is ahead in something");
    }

    /// <summary>Who signs in for the first time on this computer may want to go on with a copy of its town.</summary>
    /// <param name="computers">The town that everybody here plays in who has none of their own.</param>
    /// <param name="theirs">In their account, or a new one.</param>
    public static bool IsCopyWanted(SaveUserData computers, SaveUserData theirs) =>
        !computers.IsUnplayed() && (theirs.IsUnplayed() || computers.progressData.NewestLevel > theirs.progressData.NewestLevel && IsAsFar(computers, theirs));

    /// <summary>
    /// As the other one, or further. Coins that are gone may have become a building or boosters, so where only one of the figures has grown, these count, too. What was
    /// bought for money always does.
    /// </summary>
    static bool IsAsFar(SaveUserData a, SaveUserData b)
    {
        var ((level, coins, quests, boosters), (otherLevel, otherCoins, otherQuests, otherBoosters)) = (Figures(a), Figures(b));
        return level >= otherLevel && coins >= otherCoins
            && (level > otherLevel && coins > otherCoins || quests >= otherQuests && boosters >= otherBoosters)
            && !b.iapData.HasMoreThan(a.iapData);
    }

    static (int Level, int Coins, int Quests, int Boosters) Figures(SaveUserData save) => (save.progressData.NewestLevel, save.progressData.SavedCoins,
        save.questData.CountDone(), save.progressData.Boosters.Sum());
}
