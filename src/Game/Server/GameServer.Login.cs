using System.Linq;

namespace Brisvale.Game;

public sealed partial class GameServer
{
    const string SocialService = "facebook";

    /// <summary>The identity of the last login.</summary>
    UserAccountData _accountData = new(null);

    /// <summary>Whom the server has let in with the last login; none while nobody is signed in there.</summary>
    string? person;

    /// <summary>Whom the server has linked to the current account, as it said.</summary>
    string? linkedPerson;

    List<string> _ABTestGroupIds = [];

    /// <summary>The test groups that the player may be put in.</summary>
    public List<string> GetABTestGroupIds() => _ABTestGroupIds;

    /// <param name="callback">Runs when all is settled, which may need the player's choice; at once when it is.</param>
    /// <param name="responceCallback">Runs as soon as the server has answered, whatever it says.</param>
    public void TryLogin(Action? callback, Action? responceCallback = null)
    {
        if (IsSettled)
        {
            callback?.Invoke();
            return;
        }

        waiting += callback;
        listening += responceCallback;
        if (!IsSettlingLogin || IsSocialLoginChanged()) Settle(occasion);
    }

    /// <summary>Logs in again when the player is somebody else on the social network now. Only then the callback runs.</summary>
    public void UpdateAccountData(Action? callback)
    {
        if (IsSocialLoginChanged()) TryLogin(callback);
    }

    /// <summary>For a login that the server itself has dropped. A new session would only cut off what is under way in this one.</summary>
    public void ForgetSocialLogin() => _accountData = new(null);

    /// <summary>From now on that identity leads to the current account.</summary>
    /// <param name="reason">Names it, as the login's reply did.</param>
    /// <param name="done">Gets the reply.</param>
    public void LinkService(string reason, Action<BaseServerResponce>? done = null) => Post(
        ConstantsNetwork.LINK_SERVICE, new JsonTree().Add("service", reason).Add("token", _accountData.FBToken ?? ""), done, _currentAccount, GameServerAuthType.Bearer);

    /// <summary>That person plays in the present town, as the server says. Without one they do as soon as theirs is here.</summary>
    public bool IsAtHome(string id) => id == person && (HasAddress ? _currentAccount.LinkingState == AccountLinkingState.Linked : !IsSettlingLogin);

    /// <summary>Somebody of that name has a town on this device, and it waits for another password.</summary>
    public static bool HasTownForOther(string signature) =>
        !Logins.TownsOf(["", signature]).Any(LocalStorage.IsHere) && Logins.TownsOfName(signature).Any(LocalStorage.IsHere);

    /// <summary>Goes on with that account.</summary>
    public void ChangeAccount(GameServerAccount newAccount)
    {
        if (newAccount == _currentAccount) return;
        (_currentAccount, linkedPerson) = (newAccount, null);
        invited = null;
    }

    /// <summary>By id and name; empty while nobody is.</summary>
    string[] WhoIsSignedIn => _accountData.FBUserId == person ? _accountData.Names : [];

    /// <summary>The present town has the present account from now on, whenever the game ends.</summary>
    void KeepLogin() => Logins.Keep(LocalStorage.GetLocalSaves().progressData.town, _currentAccount, WhoIsSignedIn);

    bool IsSocialLoginChanged() => _accountData.IsChanged(new UserAccountData(SocialLogin));

    /// <summary>By the login of the present town, and by name if somebody has signed in. Gives whose save is to be compared, or nothing after a failure.</summary>
    Steps LogIn(UserAccountData who, Answer<ConflictCase> to)
    {
        var (account, isTheirs, isLent) = (_currentAccount, IsTownOf(who.Names), IsLoginLent);
        account.StartLinking();
        var reply = new Answer<LoginResponse>();
        // With its token, a newcomer would get another player's account.
        PostLogin(isTheirs == false || isLent && who.Names.Length > 0 ? "" : account.Token, who, reply.Take);
        yield return reply.Arrival;
        listening.Tell();
        listening = null;
        if (isTheirs == false && reply.Value is { IsOk: true, data.reason: not SocialService })
        {
            // The server doesn't know them any more, and hasn't heard whose town this is.
            (reply, isTheirs) = (new(), null);
            PostLogin(account.Token, who, reply.Take);
            yield return reply.Arrival;
        }

        account.Unlink();
        IsOnline |= reply.Value!.IsOk;
        if (reply.Value is not { IsOk: true, data: { token.Length: > 0, session.Length: > 0 } login }) yield break;
        ServerKeys.Meet();
        _ABTestGroupIds = login.ab;
        person = login.reason == SocialService ? who.FBUserId : null;
        // That speaks of the device's account here. This town may be theirs from another server.
        if (login.isTaken && !Logins.TownsOf(who.Names).Contains(LocalStorage.GetLocalSaves().progressData.town)) isTheirs = false;
        var named = login.ToAccount();
        // After an older server was emptied, somebody else may get this town's number there.
        if (person is null || named.IsSame(account) && isTheirs != false)
        {
            // A new account is this town's. Of the same one, this run may know the save already; and the town may be another one, from another server.
            var isNew = !named.IsSame(account);
            if (isNew) ChangeAccount(named);
            // From this reply on, the name of who has signed in leads to it.
            if (!isLent && (isNew || person is not null)) KeepLogin();

            _currentAccount.SetLinked(named.Session, named.InviteCode);
            to.Take(new() { account = _currentAccount, behaviour = occasion });
        }
        else if (linkedPerson == person && named.Token != account.Token)
        {
            Log.Warning("the server names another account for somebody whom it has linked to this one");
        }
        else
        {
            to.Take(new AccountsConflictCase { account = account, conflictAccount = named, isTheirs = isTheirs, behaviour = occasion });
        }
    }

    /// <summary>
    /// The present town may have to give way to a guest's. First it is as far as its own account has it, and has one, without that person's name.
    /// </summary>
    /// <param name="guest">Has signed in.</param>
    /// <param name="theirs">What lies in their account.</param>
    /// <param name="isReady">Gets no value after a failure.</param>
    Steps BringHostUpToDate(AccountsConflictCase guest, SaveUserData? theirs, Answer<bool?> isReady)
    {
        // An older server may have given them the login that was the town's.
        var token = _currentAccount.Token == guest.conflictAccount.Token ? "" : _currentAccount.Token;
        var isIn = false;
        if (token != "" && !_currentAccount.IsSynchronized())
        {
            var login = new Answer<GameServerAccount>();
            LogInNameless(token, login.Take);
            yield return login.Arrival;
            if (login.Value is not { } own) yield break;
            var reply = new Answer<SaveResponce>();
            LoadSave(own, reply.Take);
            yield return reply.Arrival;
            if (reply.Value!.data is not { } there) yield break;
            // A guest has had the town here, too, and has put another one in its place; or the login is only the last one that was used here.
            isIn = there.state is null ? !IsLoginLent : !LocalStorage.GetLocalSaves().progressData.IsOtherTown(there.state.progressData);
            if (isIn) MoveTownTo(own);
            else token = "";
            // Once the player is in the town, it has met its own save, or does when they are back.
            if (isIn && GameController.Loaded == null) CatchUp(there);
        }

        var local = LocalStorage.GetLocalSaves();
        var isThere = theirs is not null && theirs.progressData.town == local.progressData.town && !theirs.IsUnplayed();
        if (!isIn && !isThere && !local.IsUnplayed())
        {
            // An empty token brings a new account.
            var login = new Answer<GameServerAccount>();
            LogInNameless(token, login.Take);
            yield return login.Arrival;
            if (login.Value is not { } own) yield break;
            MoveTownTo(own);
        }

        isReady.Take(true);
    }

    /// <summary>The present town has that account from now on, without anybody's name.</summary>
    void MoveTownTo(GameServerAccount own)
    {
        own.Unlink();
        ChangeAccount(own);
        Logins.Keep(LocalStorage.GiveName(), own, person: []);
    }

    /// <summary>The present town may have gone on elsewhere, and is as far as there from now on.</summary>
    void CatchUp(SaveResponce.Data there)
    {
        var own = new ConflictCase { account = _currentAccount, behaviour = AtStart };
        Complete(own, there);
        if (TownChoice.Make(own) is not { Course: TownCourse.Take, Other: { } further }) return;
        further.progressData.Settle(_currentAccount.Id, there.date, own.localState.progressData);
        if (LocalStorage.Switch(further, isVisit: false, out _) is null) TownChanged?.Invoke(further);
    }

    /// <summary>One more login follows: by that the server knows who plays in the account, and whose data it may remove one day.</summary>
    Steps LinkPerson()
    {
        var reply = new Answer<BaseServerResponce>();
        LinkService(SocialService, reply.Take);
        yield return reply.Arrival;
        if (!reply.Value!.IsOk) yield break;
        linkedPerson = person;
        KeepLogin();
        outcome = Outcome.OneMoreRound;
    }

    /// <summary>Logs in without anybody's name, whoever has signed in.</summary>
    /// <param name="token">That of an account; empty for a new one.</param>
    /// <param name="done">Gets the account, or none when the server doesn't let it in.</param>
    static void LogInNameless(string token, Action<GameServerAccount?> done) =>
        PostLogin(token, new UserAccountData(null), reply =>
            done(reply is { IsOk: true, data: { token.Length: > 0, session.Length: > 0 } login } ? login.ToAccount() : null));

    static void PostLogin(string token, UserAccountData who, Action<LoginResponse> done) =>
        Post(ConstantsNetwork.LINK_LOGIN, GetLoginPostData(token, who), done, account: null, GameServerAuthType.Device);

    /// <summary>A server ends the sessions that nobody uses, and a game may have been open for days without a request.</summary>
    void FollowSession(GameServerAccount account, string session, BaseServerResponce reply)
    {
        // What was under way during a login says nothing of the new session.
        if (reply.code != GameServerResponseStatuses.UNAUTHORIZED_ERROR || account != _currentAccount || account.Session != session) return;
        if (account.LinkingState != AccountLinkingState.Linked || IsSettlingLogin || pause.IsOn || GameController.DataRemove) return;
        pause.Grow();
        account.Unlink();
        Settle(occasion);
    }

    /// <summary>Null when nobody has ever signed in to the present town. Who has left one here doesn't begin with another one's.</summary>
    static bool? IsTownOf(string[] names) => names.Length == 0 ? null
        : Logins.IsKnownTo(LocalStorage.GetLocalSaves().progressData.town, names) ?? (LocalStorage.FindTowns(Logins.TownsOf(names)).Any() ? false : null);

    static JsonTree GetLoginPostData(string gameToken, UserAccountData uaData)
    {
        var body = new JsonTree();
        if (uaData.FBToken is not null) body.Add(SocialService, uaData.FBToken).Add("facebookuserid", uaData.FBUserId);
        if (gameToken != "") body.Add("token", gameToken);
        body
            .Add("device", Device.Id)
            .Add("platform", ConstantsNetwork.GetPlatformType())
            .Add("chn", AppUtils.GetCHN())
            .Add("version", AppUtils.GetMobileOSVersion())
            .Add("name", Device.Model)
            .Add("daid", AppUtils.GetAdvertisingId())
            .Add("locale", LanguageCode)
            .Add("params", "AID=" + AppUtils.GetAdvertisingId())
            .Add("referrer", "")
            .Add("gv", Device.Version)
            .Add("time", DateTimeUtils.GetCurrentTimeInMs())
            .Add("resolution", AppUtils.GetScreenResolutionString())
            .Add("build_version", ResourceManager.GetGeneralSettings().GetBuildNumber())
            .Add("backoffice_version", ConstantsNetwork.BACKOFFICE_VERSION);
        return FacebookActions.GetFBInviterId() is { Length: > 0 } inviter ? body.Add("inviter", inviter) : body;
    }
}
