namespace Brisvale.Game;

/// <summary>Which town this device plays, and in which account.</summary>
public sealed partial class GameServer
{
    /// <summary>This record has replaced the one on this device.</summary>
    public static event Action<SaveUserData>? TownChanged;

    /// <summary>The present town goes on, in that account.</summary>
    /// <param name="account">May be the present one.</param>
    /// <param name="there">What the server has for it.</param>
    public void GoOnIn(GameServerAccount account, SaveResponce.Data there)
    {
        ChangeAccount(account);
        var state = LocalStorage.Stay(account, there.date, there.state?.progressData);
        KeepLogin();
        UploadSave(state);
    }

    /// <summary>Another record takes over, with its account; false when the disk doesn't take the town that has to give way.</summary>
    /// <param name="coming">The record.</param>
    /// <param name="account">May be the present one.</param>
    /// <param name="isVisit">Somebody has signed in on a device with another town.</param>
    public bool SwitchTo(SaveUserData coming, GameServerAccount account, bool isVisit)
    {
        var home = _currentAccount;
        // The login comes first: whenever the game ends, a record finds its own.
        Logins.Keep(coming.progressData.town, account, WhoIsSignedIn);
        if (!LocalStorage.TrySwitch(coming, isVisit, out var leaving)) return false;
        TownChanged?.Invoke(coming);
        home.DelayedSaveRequestBody = null;
        ChangeAccount(account);
        if (isVisit && account != home)
        {
            // One guest comes after another.
            if (leaving.progressData.host != "") Logins.Forget(leaving.progressData.town);
            SendHome(home, leaving);
        }

        LoadNewsOfFriends();
        return true;
    }

    /// <summary>The present town has gone on elsewhere, and is as far as there from now on.</summary>
    public void CatchUp(SaveResponce.Data there)
    {
        var further = there.state!;
        further.progressData.Settle(_currentAccount.Id, there.date, LocalStorage.GetLocalSaves().progressData);
        if (LocalStorage.TrySwitch(further, isVisit: false, out _)) TownChanged?.Invoke(further);
    }

    /// <summary>
    /// The player has signed out by hand. The town that was here before they signed in is back at once and on the disk, whatever the server
    /// does; theirs comes with the next sign-in. Without such a town the present one stays, and nobody's is what nobody has played yet.
    /// </summary>
    public void SignOut()
    {
        _conflictResolver.Drop();
        logins++;
        _currentAccount.Unlink();
        if (LocalStorage.FindHost() is { } host)
        {
            LeaveTo(host);
            return;
        }

        if (LocalStorage.GetLocalSaves().IsUnplayed()) Disown();
        if (HasAddress) TryLogin(null);
    }

    /// <summary>Nobody has played in the present town yet, so it is whoever's plays there next.</summary>
    void Disown()
    {
        Logins.Drop(LocalStorage.GetLocalSaves().progressData.town);
        ChangeAccount(new GameServerAccount("", "", session: ""));
    }

    void LeaveTo(SaveUserData host)
    {
        var guest = _currentAccount;
        if (!LocalStorage.TrySwitch(host, isVisit: false, out var leaving))
        {
            if (HasAddress) TryLogin(null);
            return;
        }

        TownChanged?.Invoke(host);
        Logins.Forget(leaving.progressData.town);
        Files.FinishWriting();
        guest.DelayedSaveRequestBody = null;
        ChangeAccount(Logins.For(host.progressData.town));
        SendHome(guest, leaving);
        GameController.FollowRecord(() =>
        {
            // Not earlier: a question about that town would vanish while it loads.
            if (HasAddress) TryLogin(null);
            // Before what else an arrival brings: the player has to know whose town it is.
            CalmTown.Do(() => GameController.Instance!.OpenOwed(() => UILostConnectionPopup.Instance?.ShowTownIsBack(host)));
        });
    }

    /// <summary>
    /// A town that has left this device goes up to its own account, unless that has more of it. Nobody waits for that: the town lies in a file.
    /// </summary>
    public void SendHome(GameServerAccount home, SaveUserData record)
    {
        if (home.Token == "" || record.IsUnplayed()) return;
        LogInNameless(home.Token, account =>
        {
            if (account is null) return;
            LoadSave(account, reply =>
            {
                if (reply.data is not { } there || there.state is { } older && !FurtherSave.GoesOnFrom(record, older, there.date)) return;
                account.SaveDate = there.date;
                var body = new SaveRequest(Json.Bytes(record), LanguageCode) { previous = DateOf(account) };
                Post<SaveResponce>(ConstantsNetwork.UPLOAD_SAVES, body, null, account, GameServerAuthType.Session);
            });
        });
    }
}
