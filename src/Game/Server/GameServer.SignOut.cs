namespace Brisvale.Game;

/// <summary>Signing out by hand gives the device back to whom it belongs.</summary>
public sealed partial class GameServer
{
    /// <summary>The present town is new in place of one whose file was lost, and hasn't met what the server has of that.</summary>
    bool IsWaitingForLostTown => _currentAccount.Token != "" && !IsLoginLent
        && LocalStorage.GetLocalSaves() is var present && present.IsUnplayed() && !Logins.IsOf(present.progressData.town, present.progressData.account);

    /// <summary>
    /// The town that was here before a guest came is back at once and on the disk, whatever the server does; theirs comes with their next sign-in.
    /// Who has begun their town here leaves it here.
    /// </summary>
    public void SignOut()
    {
        Stop();
        Vault.Delete(OpenQuestion);
        _currentAccount.Unlink();
        IsSettlingLogin = true;
        Helper.Run(Leave());
    }

    Steps Leave()
    {
        var present = LocalStorage.GetLocalSaves();
        // They came with their town to a device on which nobody had played.
        if (present.progressData.host == ProgressData.Nobody) yield return Helper.Run(AskWhatStays());
        else if (LocalStorage.IsVisited) BringHostBack();
        else if (present.IsUnplayed() && !IsWaitingForLostTown) BeginAnew();

        // Not earlier: a question about that town would vanish while it loads.
        if (GameController.Instance is { IsResetPending: true }) yield return Wait.While(static () => GameController.Instance is { IsResetPending: true });
        if (HasAddress) Settle(AtStart);
        else StopSettling();
    }

    Steps AskWhatStays()
    {
        var (fresh, stays) = (new SaveUserData(init: true), new Answer<bool?>());
        yield return Helper.Run(Ask(new OnSignOutResolverBehaviour(), fresh, isGuest: true, stays));
        if (stays.Value == true) LocalStorage.MoveIn();
        if (stays.Value == false)
        {
            // Not later: a game that ends in between would find theirs again by the last login.
            Logins.Disown(fresh.progressData.town);
            LeaveTo(fresh);
        }

        if (stays.Value is not null) EndQuestion();
        if (LocalStorage.GetLocalSaves() == fresh) GameController.FollowRecord(null);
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
        if (LocalStorage.GiveBack(town, out var leaving) is { } reason)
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
            if (there.state is { } older && !TownChoice.GoesOnFrom(record, older, there.date, Device.Id))
            {
                NoteUpload();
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
