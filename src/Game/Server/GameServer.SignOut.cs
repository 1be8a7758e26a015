using System.Linq;

namespace Brisvale.Game;

/// <summary>Who signs out by hand has left: the device is its host's again, or they say whether their town stays for whoever plays next.</summary>
public sealed partial class GameServer
{
    /// <summary>The present town is new in place of one whose file was lost, and hasn't met what the server has of that.</summary>
    bool IsWaitingForLostTown => _currentAccount.Token != "" && !IsLoginLent
        && LocalStorage.GetLocalSaves() is var present && present.IsUnplayed() && !Logins.IsOf(present.progressData.town, present.progressData.account);

    /// <summary>Before the login to the social network ends: whenever the game does after that, the next start goes on with the sign-out.</summary>
    public void BeginSignOut()
    {
        var town = LocalStorage.GetLocalSaves().progressData.town;
        // Of who signs out of somebody else's town, nothing is here.
        var isTheirs = SocialLogin is null || Logins.IsKnownTo(town, SocialLogin.Names) != false;
        if (LocalStorage.IsVisited || isTheirs && Logins.IsOfOne(town)) Vault.Set(OpenQuestion, town);
        else Vault.Delete(OpenQuestion);
    }

    /// <summary>
    /// The town that was here before a guest came is back at once and on the disk, whatever the server does; theirs comes with their next sign-in.
    /// Where no other one waits, they are asked.
    /// </summary>
    /// <param name="left">Runs when it is clear whose town is here.</param>
    public void SignOut(Action? left)
    {
        Stop();
        _currentAccount.Unlink();
        // The server takes whoever uses their session for them, and would remove their data.
        _currentAccount.UpdateSessionId("");
        IsSettlingLogin = true;
        Helper.Run(Leave(left));
    }

    /// <summary>To whoever starts the game after somebody has taken their town along.</summary>
    public static void TellWhoHasLeft()
    {
        if (Logins.FindNews() is not null) GameController.FollowRecord(static () => GameController.OpenBeforeStory(Tell));

        static void Tell()
        {
            if (Logins.FindNews() is not var (town, person)) return;
            // They may have signed in again, also with another town.
            var isBack = town == LocalStorage.GetLocalSaves().progressData.town || Instance.SocialLogin?.Names.Any(x => Signature.IsSameName(x, person)) == true;
            if (!isBack && LocalStorage.FindTown(town) is { } gone) UILostConnectionPopup.Instance?.ShowTownHasLeft(gone, person);
            Logins.DropNews();
        }
    }

    Steps Leave(Action? left)
    {
        var (present, town) = (LocalStorage.GetLocalSaves(), Vault.Get(OpenQuestion));
        // It has gone in an earlier run, which then ended.
        if (town is not null && town != present.progressData.town && LocalStorage.FindTown(town) is { } gone) Depart(gone);
        if (LocalStorage.IsVisited) BringHostBack();
        else if (!present.IsUnplayed())
        {
            if (town == present.progressData.town && Logins.IsOfOne(town)) yield return Helper.Run(AskWhatStays(town));
        }
        else if (!IsWaitingForLostTown) BeginAnew();

        EndQuestion();
        left?.Invoke();
        // Not earlier: a question about that town would vanish while it loads.
        if (GameController.Instance is { IsResetPending: true }) yield return Wait.While(static () => GameController.Instance is { IsResetPending: true });
        Settle(AtStart);
    }

    /// <summary>Whoever plays in that town next does so in its account, on all its devices: only its player may say so.</summary>
    Steps AskWhatStays(string town)
    {
        var (fresh, stays) = (new SaveUserData(init: true), new Answer<bool?>());
        yield return Helper.Run(Ask(new OnSignOutResolverBehaviour(), fresh, isGuest: false, stays));
        if (stays.Value == true) Logins.TakeNameOff(town);
        if (stays.Value != false) yield break;
        // Not later: a game that ends in between would find theirs again by the last login.
        Logins.Disown(fresh.progressData.town);
        if (!LeaveTo(fresh)) yield break;
        Logins.Announce(town);
        EndQuestion();
        GameController.FollowRecord(null);
    }

    void BringHostBack()
    {
        try
        {
            var host = LocalStorage.FindHost();
            // Under its name, the server gives back what it has of a town whose file is damaged or gone.
            var town = host ?? LocalStorage.MakeHost();
            if (!LeaveTo(town)) return;
            if (host is null) waiting += () => TellOfHost(town);
            GameController.FollowRecord(host is null ? null : () => TellOfHost(host));
        }
        catch (ClosedFileException e)
        {
            // It may be whole, and a new town in its place would replace it one day.
            UILostConnectionPopup.Instance?.ShowTownInUse(e.Path);
        }
    }

    /// <summary>Before what else an arrival brings: the player has to know whose town it is.</summary>
    static void TellOfHost(SaveUserData host)
    {
        // Another one may have come since, such as what the server has of it.
        if (LocalStorage.GetLocalSaves() == host) GameController.OpenBeforeStory(() => UILostConnectionPopup.Instance?.ShowTownIsBack(host));
    }

    /// <summary>False when the disk doesn't take the guest's town. Then that one stays, and they can try again.</summary>
    bool LeaveTo(SaveUserData town)
    {
        var guest = _currentAccount;
        if (LocalStorage.GiveBack(town, keepsWaiting: IsOtherLifeOpen, out var leaving) is { } reason)
        {
            UILostConnectionPopup.Instance?.ShowStillSignedIn(reason);
            return false;
        }

        TownChanged?.Invoke(town);
        Depart(leaving);
        Files.FinishWriting();
        guest.DelayedSaveRequestBody = null;
        ChangeAccount(Logins.For(town.progressData.town));
        return true;
    }

    /// <summary>The login of a guest's town goes with it, or as soon as the server has all that was played here.</summary>
    static void Depart(SaveUserData leaving) => Logins.Forget(leaving.progressData.town, leaving.IsUnplayed() ? null : leaving.progressData.earned);

    /// <summary>Each time that the server has let the game in, until it has them.</summary>
    static void SendOwed()
    {
        foreach (var (town, home) in Logins.Owed())
        {
            if (LocalStorage.FindTown(town) is { } record) SendHome(home, record);
            else if (!Files.Has(PlayerFiles.PathOfTown(town))) Logins.Forget(town);
        }
    }

    /// <summary>Whoever plays here next gets neither the account nor the town of who has signed out, and they may begin theirs in another place.</summary>
    void BeginAnew()
    {
        Logins.PassOn(LocalStorage.GetLocalSaves().progressData.town, LocalStorage.BecomeNewTown());
        // Without a server it is only what the player is called on this device.
        if (HasAddress) LocalStorage.GetLocalSaves().userData.ForgetPerson();
        ChangeAccount(new GameServerAccount("", "", session: ""));
    }

    /// <summary>Nobody has played in that account or signed in to it: what they have typed there mustn't outlive them.</summary>
    static void GiveUp(GameServerAccount home) => LookInto(home, static (account, there) =>
    {
        if (there.state?.IsUnplayed() == true) Post<BaseServerResponce>("data.remove", new JsonTree(), null, account, GameServerAuthType.Session);
    });

    /// <summary>
    /// A town that has left this device goes up to its own account, unless that has more of it. Nobody waits for that, and nothing stops it: the
    /// town lies in a file.
    /// </summary>
    static void SendHome(GameServerAccount home, SaveUserData record)
    {
        if (record.IsUnplayed()) return;
        LookInto(home, (account, there) =>
        {
            var progress = record.progressData;
            // Its player has removed their data, or the server has lost it: in a new account, nobody would find it.
            if (account.Id != home.Id && !Logins.IsFromHere(progress.town))
            {
                Logins.Forget(progress.town);
                return;
            }

            if (there.state is { } older && !TownChoice.GoesOnFrom(record, older, there.date, Device.Id))
            {
                if (older.progressData.Contains(progress)) NoteUpload();
                else Logins.EndSending(progress.town);
                return;
            }

            account.SaveDate = there.date;
            var body = new SaveRequest(Json.Bytes(record), LanguageCode) { previous = DateOf(account) };
            Post<SaveResponce>(ConstantsNetwork.UPLOAD_SAVES, body, reply => { if (reply.IsOk) NoteUpload(); }, account, GameServerAuthType.Session);

            void NoteUpload() => Logins.NoteUpload(progress.town, account.Id, progress.earned);
        });
    }

    /// <summary>Beside the game's own account.</summary>
    /// <param name="home">The account, whoever has signed in.</param>
    /// <param name="then">Gets it with a session of its own, and what lies there. Never runs when the server doesn't tell.</param>
    static void LookInto(GameServerAccount home, Action<GameServerAccount, SaveResponce.Data> then)
    {
        if (home.Token == "") return;
        LogInNameless(home.Token, account =>
        {
            if (account is not null) Instance.LoadSave(account, reply => { if (reply.data is { } there) then(account, there); });
        });
    }
}
