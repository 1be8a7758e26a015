using System.Linq;

namespace Brisvale.Game;

/// <summary>
/// A town that somebody has taken along lies in a file, and comes back with their name. When that leads to another one by then, as after a server
/// was emptied, only the player can say which goes on.
/// </summary>
public sealed partial class GameServer
{
    /// <summary>The present town was left here, too, and its record was brought by hand since then: each may have something that the other one lacks.</summary>
    SaveUserData? otherLife;

    static SaveUserData? FindOtherLife() =>
        LocalStorage.GetLocalSaves().progressData.town is var town && Logins.HasLeft(town) ? LocalStorage.FindTown(town) : null;

    SaveUserData? FindLeftTown()
    {
        var here = LocalStorage.GetLocalSaves();
        var theirs = LocalStorage.FindTowns(Logins.TownsOf(WhoIsSignedIn));
        if (otherLife?.progressData.town == here.progressData.town) theirs = theirs.Append(otherLife);
        return here.IsUnplayed() ? null : TownChoice.FindLeft(here, theirs);
    }

    /// <summary>The present town has met its account.</summary>
    Steps AskFor(SaveUserData left)
    {
        var stays = new Answer<bool?>();
        var comesBack = !LocalStorage.IsVisited && left.progressData.town != LocalStorage.GetLocalSaves().progressData.town;
        if (TownChoice.IsFurther(left, LocalStorage.GetLocalSaves())) stays.Take(false);
        else yield return Helper.Run(Ask(new OnReturnResolverBehaviour(comesBack), left, isNewcomer, stays));
        if (stays.Value is not { } answer) yield break;
        var (date, account, here) = (_currentAccount.SaveDate ?? "", _currentAccount, LocalStorage.GetLocalSaves());
        if (answer)
        {
            // First: of a town that the present one contains, nobody is asked again.
            LocalStorage.GiveBackLater(left.progressData.town);
            LocalStorage.Stay(account, date, left.progressData);
            // Two lives of one town are both theirs.
            if (left.progressData.town != here.progressData.town) Logins.Refuse(left.progressData.town, WhoIsSignedIn);
        }
        else
        {
            left.progressData.Settle(account.Id, date, here.progressData);
            Logins.Keep(left.progressData.town, account, WhoIsSignedIn);
            if (LocalStorage.Switch(left, isVisit: false, out _) is not null) yield break;
            TownChanged?.Invoke(left);
            GameController.FollowRecord(null);
        }

        EndQuestion();
        Upload(account, LastSaved);
        yield return Wait.While(static () => GameController.Instance is { IsResetPending: true });
    }
}
