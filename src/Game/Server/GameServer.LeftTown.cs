using System.Linq;

namespace Brisvale.Game;

/// <summary>
/// A town that somebody has taken along lies in a file, and comes back with their name. When that leads to another one by then, as after a server
/// was emptied, only the player can say which goes on.
/// </summary>
public sealed partial class GameServer
{
    /// <summary>In the vault, the name of a town of which there are two, until it is clear which goes on: the game may end before that.</summary>
    const string TwoLives = "twoLives";

    /// <summary>The present town was left here, too, and its record was brought by hand since then: each may have something that the other one lacks.</summary>
    SaveUserData? otherLife;

    /// <summary>Nobody has said yet which of the two goes on. The present one is whole in its account, and would replace the one that waits.</summary>
    bool IsOtherLifeOpen => LocalStorage.GetLocalSaves().progressData is var present && Vault.Get(TwoLives) == present.town && LocalStorage.FindTown(present.town) is { } other
        && !present.Contains(other.progressData) && Logins.UploadedOf(present.town, _currentAccount.Id).IsSame(present.earned);

    static SaveUserData? FindOtherLife()
    {
        var town = LocalStorage.GetLocalSaves().progressData.town;
        return Logins.HasLeft(town) || Vault.Get(TwoLives) == town ? NoteOtherLife(town) : null;
    }

    /// <summary>It waits here, and also comes from elsewhere.</summary>
    static SaveUserData? NoteOtherLife(string town)
    {
        var other = LocalStorage.FindTown(town);
        if (other is not null) Vault.Set(TwoLives, town);
        return other;
    }

    SaveUserData? FindLeftTown()
    {
        var here = LocalStorage.GetLocalSaves();
        var theirs = LocalStorage.FindTowns(Logins.TownsOf(WhoIsSignedIn));
        if (otherLife?.progressData.town == here.progressData.town) theirs = theirs.Append(otherLife);
        return here.IsUnplayed() ? null : TownChoice.FindLeft(here, theirs);
    }

    /// <summary>The present town has met its account. The other one has yet to, if it comes.</summary>
    Steps AskFor(SaveUserData left)
    {
        var (here, stays) = (LocalStorage.GetLocalSaves(), new Answer<bool?>());
        var isSame = left.progressData.town == here.progressData.town;
        if (TownChoice.IsFurther(left, here)) stays.Take(false);
        else yield return Helper.Run(Ask(new OnReturnResolverBehaviour(comesBack: !isSame && !LocalStorage.IsVisited), left, isNewcomer, stays));
        if (stays.Value is not { } answer) yield break;
        var isTheirs = HasAddress && !answer && !isSame && WhoIsSignedIn.Length > 0;
        if (answer)
        {
            // First: of a town that the present one contains, nobody is asked again.
            LocalStorage.GiveBackLater(left.progressData.town);
            LocalStorage.Stay(_currentAccount, _currentAccount.SaveDate ?? "", left.progressData);
            // Two lives of one town are both theirs.
            if (!isSame) Logins.Refuse(left.progressData.town, WhoIsSignedIn);
            Upload(_currentAccount, LastSaved);
        }
        else
        {
            var account = _currentAccount;
            if (isTheirs)
            {
                // Others may play in the present account, too, and keep the town there.
                CloseQuestion();
                var login = new Answer<GameServerAccount?>();
                LogInNameless("", login.Take);
                yield return login.Arrival;
                if (login.Value is not { } own) yield break;
                account = own;
            }

            var cc = new ConflictCase { account = account, behaviour = occasion, localState = LocalStorage.GetLocalSaves(), waiting = [left] };
            if (!Switch(cc, new(TownCourse.Take, "they want the one that they have left", left), isChosen: true)) yield break;
            GameController.FollowRecord(null);
            outcome = Outcome.OneMoreRound;
        }

        EndQuestion();
        // Their name leads to it from now on.
        if (isTheirs) yield return Helper.Run(LinkPerson());
        yield return Wait.While(static () => GameController.Instance is { IsResetPending: true });
    }
}
