namespace Brisvale.Game;

public sealed partial class GameServer
{
    const string SocialService = "facebook";

    /// <summary>The identity of the last login.</summary>
    UserAccountData _accountData = new(null);

    /// <summary>Until the game logs in again by itself.</summary>
    readonly GrowingPause loginPause = new();

    /// <summary>Until the game logs in again because its session has ended.</summary>
    readonly GrowingPause sessionPause = new();

    /// <summary>The answers to earlier logins don't count any more.</summary>
    int logins;

    /// <summary>Whom the server has let in with the last login; none while nobody is signed in there.</summary>
    string? person;

    /// <summary>Whom the server has linked to the current account, as it said.</summary>
    string? linkedPerson;

    List<string> _ABTestGroupIds = [];

    /// <summary>The test groups that the player may be put in.</summary>
    public List<string> GetABTestGroupIds() => _ABTestGroupIds;

    /// <summary>The player has to choose between two records.</summary>
    public bool IsAskingForSave => _conflictResolver.IsAsking;

    /// <summary>It isn't clear yet whose record the game goes on with.</summary>
    public bool IsSettlingLogin => _currentAccount.LinkingState == AccountLinkingState.Linking || _conflictResolver.IsBusy;

    /// <param name="callback">Runs when all is settled, which may need the player's choice; at once when no login is needed.</param>
    /// <param name="responceCallback">Runs as soon as the reply is here, whatever it says.</param>
    public void TryLogin(Action? callback, Action? responceCallback = null)
    {
        if (_currentAccount.LinkingState != AccountLinkingState.NotLinked)
        {
            callback?.Invoke();
            return;
        }

        _accountData = new UserAccountData(SocialLogin);
        LogIn(IsTownOf(_accountData.Names), callback, responceCallback);
    }

    /// <param name="isTheirs">Whether the present town is that of who is signed in; null if that may be.</param>
    /// <param name="callback">As above.</param>
    /// <param name="responceCallback">As above.</param>
    void LogIn(bool? isTheirs, Action? callback, Action? responceCallback)
    {
        _currentAccount.StartLinking();
        var number = ++logins;
        // With its token, a newcomer would get another player's account.
        Post<LoginResponse>(ConstantsNetwork.LINK_LOGIN, GetLoginPostData(isTheirs == false ? "" : _currentAccount.Token, _accountData), reply =>
        {
            responceCallback?.Invoke();
            if (number != logins)
            {
                TryLogin(callback);
                return;
            }

            // The server doesn't know them any more, and hasn't heard whose town this is.
            if (isTheirs == false && reply is { IsOk: true, data.reason: not SocialService })
            {
                LogIn(isTheirs: null, callback, null);
                return;
            }

            OnFirstLogin(reply, isTheirs, callback);
            LoadNewsOfFriends();
        }, account: null, GameServerAuthType.Device);
    }

    /// <summary>Logs in again when the player is somebody else on the social network now. Only then the callback runs.</summary>
    public void UpdateAccountData(Action? callback)
    {
        if (_currentAccount.LinkingState == AccountLinkingState.Linking || !IsSocialLoginChanged()) return;
        _currentAccount.Unlink();
        TryLogin(callback);
    }

    /// <summary>For a login that the server itself has dropped. A new session would only cut off what is under way in this one.</summary>
    public void ForgetSocialLogin() => _accountData = new(null);

    /// <summary>From now on that identity leads to the current account.</summary>
    /// <param name="reason">Names the identity, as the login's reply did.</param>
    /// <param name="done">Runs when the player is logged in to it, or isn't let.</param>
    public void LinkService(string reason, Action? done = null)
    {
        if (reason != SocialService || _accountData.FBToken is not { Length: > 0 } token)
        {
            _currentAccount.Unlink();
            loginPause.Grow();
            done?.Invoke();
            return;
        }

        var account = _currentAccount;
        Post<BaseServerResponce>(ConstantsNetwork.LINK_SERVICE, new JsonTree().Add("service", reason).Add("token", token), reply =>
        {
            if (account == _currentAccount && reply.IsOk)
            {
                linkedPerson = person;
                KeepLogin();
                TryLogin(done);
                return;
            }

            if (account == _currentAccount) loginPause.Grow();
            done?.Invoke();
        }, account, GameServerAuthType.Bearer);
    }

    /// <summary>Logs in without anybody's name, whoever has signed in.</summary>
    /// <param name="token">That of an account; empty for a new one.</param>
    /// <param name="done">Gets the account, or none when the server doesn't let it in.</param>
    public void LogInNameless(string token, Action<GameServerAccount?> done) =>
        Post<LoginResponse>(ConstantsNetwork.LINK_LOGIN, GetLoginPostData(token, new UserAccountData(null)), reply =>
            done(reply is { IsOk: true, data: { token.Length: > 0, session.Length: > 0 } login } ? new(login.id, login.token, login.session) : null),
            account: null, GameServerAuthType.Device);

    /// <summary>That person plays in the present town, as the server says; without one there is nobody else.</summary>
    public bool IsAtHome(string id) => !HasAddress || id == person && _currentAccount.LinkingState == AccountLinkingState.Linked;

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

    void OnFirstLogin(LoginResponse reply, bool? isTheirs, Action? callback)
    {
        IsOnline |= reply.IsOk;
        if (reply is not { IsOk: true, data: { token.Length: > 0, session.Length: > 0 } login })
        {
            FailLogin(callback);
            return;
        }

        ServerKeys.Meet();
        _ABTestGroupIds = login.ab;
        var (account, named) = (_currentAccount, new GameServerAccount(login.id, login.token, login.session));
        person = login.reason == SocialService ? _accountData.FBUserId : null;
        if (login.isTaken) isTheirs = false;
        // After an older server was emptied, somebody else may get this town's number there.
        if (person is null || named.IsSame(account) && isTheirs != false)
        {
            GoOn(named, callback);
            return;
        }

        if (linkedPerson == person && named.Token != account.Token)
        {
            Log.Warning("the server names another account for somebody whom it has linked to this one");
            FailLogin(callback);
            return;
        }

        account.Unlink();
        _conflictResolver.ResolveAccountConflictOnStart(account, named, login.reason, WhoIsSignedIn, isTheirs, _ => callback?.Invoke());
    }

    /// <summary>In the account that the server has named for this device.</summary>
    void GoOn(GameServerAccount named, Action? callback)
    {
        // Of the same one, this run may know the save already.
        if (!named.IsSame(_currentAccount))
        {
            ChangeAccount(named);
            KeepLogin();
        }

        _currentAccount.SetLinked(named.Session);
        loginPause.End();
        if (!_currentAccount.IsSynchronized())
        {
            _conflictResolver.ResolveSaveConflictOnStart(_currentAccount, _ => callback?.Invoke());
            return;
        }

        KeepLogin();
        callback?.Invoke();
    }

    /// <summary>A server ends the sessions that nobody uses, and a game may have been open for days without a request.</summary>
    void FollowSession(GameServerAccount account, string session, BaseServerResponce reply)
    {
        // What was under way during a login says nothing of the new session.
        if (account != _currentAccount || account.Session != session) return;
        if (reply.IsOk && !sessionPause.IsOn) sessionPause.End();
        if (reply.code != GameServerResponseStatuses.UNAUTHORIZED_ERROR) return;
        if (account.LinkingState != AccountLinkingState.Linked || sessionPause.IsOn || GameController.DataRemove) return;
        sessionPause.Grow();
        account.Unlink();
        TryLogin(UploadSaved);
    }

    void FailLogin(Action? callback)
    {
        _currentAccount.Unlink();
        // Without a network nobody was asked.
        if (Http.Online) loginPause.Grow();
        callback?.Invoke();
    }

    /// <summary>Null when nobody has ever signed in to the present town. Who has left one here doesn't begin with another one's.</summary>
    static bool? IsTownOf(string[] names) => names.Length == 0 ? null
        : Logins.IsKnownTo(LocalStorage.GetLocalSaves().progressData.town, names) ?? (LocalStorage.FindLeft(Logins.TownsOf(names), null) is null ? null : false);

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
