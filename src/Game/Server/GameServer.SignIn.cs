namespace Brisvale.Game;

/// <summary>Who signs in finds their town open, and after a sign-out the computer's is. Until that one is on the disk, all is as before.</summary>
public sealed partial class GameServer
{
    /// <summary>Seconds that a silent server may hold up each step of a first sign-in, since nothing else can be done meanwhile.</summary>
    const float Patience = 5;

    /// <summary>Hears whether the one who is signing in has got in.</summary>
    Action<bool>? entering;

    /// <param name="login">The network has let them in, or couldn't be asked.</param>
    /// <param name="done">Runs once, and hears whether their town is open.</param>
    public void SignIn(SocialLogin login, Action<bool> done)
    {
        Stop();
        (IsSettlingLogin, entering) = (true, done);
        Helper.Run(Enter(login));
    }

    /// <summary>By hand. Whatever the server does, the computer's town is back at once. If the disk doesn't let it, they are told, and nothing has changed.</summary>
    /// <param name="left">Runs when they are out.</param>
    public void SignOut(Action left)
    {
        if (LocalStorage.Owner is not "" and var owner)
        {
            if (!TryFindTown("", out var found)) return;
            var town = found ?? new SaveUserData(init: true);
            if (!Open(new(town, Logins.For(town.progressData.town)), Tell)) return;
        }

        Stop();
        _currentAccount.Unlink();
        // The server takes whoever uses their session for them, and would remove their data.
        _currentAccount.UpdateSessionId("");
        left();
        Settle(AtStart);

        // Before what else an arrival brings.
        void Tell() => GameController.OpenBeforeStory(() => UILostConnectionPopup.Instance?.ShowSignedOut(owner));
    }

    Steps Enter(SocialLogin login)
    {
        var arrival = new Answer<Arrival>();
        yield return Helper.Run(FindTownOf(login, arrival));
        CloseQuestion();
        var found = arrival.Value;
        var isIn = found is not null && Open(found, then: null);
        if (isIn)
        {
            while (GameController.Instance is { IsResetPending: true }) yield return Wait.Frame;
            SocialLogin = login.Token == "" ? null : login;
            // At their first sign-in the server has heard of them already.
            if (found!.Account.IsSynchronized()) _accountData = new UserAccountData(SocialLogin);
        }

        var told = entering;
        entering = null;
        Settle(AtStart);
        told?.Invoke(isIn);
    }

    /// <param name="login">Whose it is.</param>
    /// <param name="to">Gets nothing when they have none yet, and the server or the player doesn't say where to begin.</param>
    Steps FindTownOf(SocialLogin login, Answer<Arrival> to)
    {
        // Without a server, who has none is only called so, and plays in the computer's.
        var owner = HasAddress || LocalStorage.HasTown(login.Name) ? login.Name : "";
        if (!TryFindTown(owner, out var town)) yield break;
        if (owner == "") town ??= new SaveUserData(init: true);
        if (town is not null) to.Take(new(town, Logins.For(town.progressData.town)));
        else if (login.Token != "") yield return Helper.Run(BeginHere(login, to));
    }

    /// <summary>They are on this computer for the first time: the town in their account comes, a new one, or a copy of the computer's.</summary>
    Steps BeginHere(SocialLogin login, Answer<Arrival> to)
    {
        if (!TryFindTown("", out var computers)) yield break;
        var reply = new Answer<LoginResponse>();
        PostLogin(token: "", new UserAccountData(login), reply.Take);
        yield return reply.ArrivalWithin(Patience);
        var save = new Answer<SaveResponce>();
        var account = AccountIn(reply.Value);
        if (account is null) save.Take(null);
        else LoadSave(account, save.Take);
        yield return save.ArrivalWithin(Patience);
        if (account is null || save.Value?.data is not { } there)
        {
            UILostConnectionPopup.Instance?.OpenPopupCheckConnectionFB(null);
            yield break;
        }

        account.SaveDate = DateOf(there);
        var own = there.state ?? new SaveUserData(init: true);
        own.progressData.owner = login.Name;
        own.progressData.Arrive();
        var isCopy = new Answer<bool?>();
        if (computers is not null && TownChoice.IsCopyWanted(computers, own)) yield return Helper.Run(Ask(new OnFirstSignInResolverBehaviour(hasOwn: !own.IsUnplayed()), computers, own, isCopy));
        else isCopy.Take(false);
        if (isCopy.Value is not { } answer) yield break;

        var town = answer ? LocalStorage.CopyComputersTown() : own;
        town.progressData.owner = login.Name;
        town.progressData.GoOn(inPlaceOf: answer ? own.progressData : null);
        to.Take(new(town, account) { Declined = answer ? own : null });
    }

    /// <summary>False when another program holds its file; then the player is told.</summary>
    static bool TryFindTown(string owner, out SaveUserData? town)
    {
        town = null;
        try
        {
            town = LocalStorage.FindTown(owner);
            return true;
        }
        catch (ClosedFileException e)
        {
            UILostConnectionPopup.Instance?.ShowTownInUse(e.Path);
            return false;
        }
    }

    /// <param name="arrival">Its town is open from now on.</param>
    /// <param name="then">Runs when the player is there.</param>
    bool Open(Arrival arrival, Action? then)
    {
        var (town, account, leaving) = (arrival.Town, arrival.Account, LocalStorage.GetLocalSaves().progressData);
        // They sign in again to the one that is open.
        if (town.progressData == leaving) return true;
        // As at the end of the game: what has changed since the last save comes along.
        StorageController.Instance?.SaveAll(fromMatch3: true);
        // The login comes first: whenever the game ends, a record finds its own.
        if (account.Token != "") Logins.Keep(town.progressData.town, account);
        if (LocalStorage.OpenTown(town, arrival.Declined) is { } reason)
        {
            UILostConnectionPopup.Instance?.ShowTownStays(reason);
            return false;
        }

        Follow(town, account, then);
        SendHome(leaving);
        return true;
    }

    /// <summary>Another record has taken the place of the one before.</summary>
    void Follow(SaveUserData town, GameServerAccount account, Action? then)
    {
        _currentAccount.DelayedSaveRequestBody = null;
        ChangeAccount(account);
        TownChanged?.Invoke(town);
        GameController.FollowRecord(then);
    }

    /// <summary>A town that is about to open, with its account.</summary>
    sealed record Arrival(SaveUserData Town, GameServerAccount Account)
    {
        /// <summary>They want a copy of the computer's in place of this one.</summary>
        public SaveUserData? Declined { get; init; }
    }
}
