namespace Brisvale.Game;

public sealed partial class GameServer
{
    const string SocialService = "facebook";

    /// <summary>Whom the server has named last as the one to whom an account belongs. Kept after they have signed out.</summary>
    const string OwnerKey = "AccountOwner";

    /// <summary>The identity of the last login.</summary>
    UserAccountData _accountData = new(null);

    /// <summary>Until the game logs in again by itself.</summary>
    readonly GrowingPause loginPause = new();

    /// <summary>Until the game logs in again because its session has ended.</summary>
    readonly GrowingPause sessionPause = new();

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

        _currentAccount.StartLinking();
        _accountData = new UserAccountData(SocialLogin);
        Post<LoginResponse>(ConstantsNetwork.LINK_LOGIN, GetLoginPostData(_currentAccount.Token, _accountData), reply =>
        {
            responceCallback?.Invoke();
            OnFirstLogin(reply, callback);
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
    public void LinkService(string reason)
    {
        if (reason != SocialService || _accountData.FBToken is not { Length: > 0 } token)
        {
            _currentAccount.Unlink();
            loginPause.Grow();
            return;
        }

        var (account, person) = (_currentAccount, _accountData.FBUserId);
        Post<BaseServerResponce>(ConstantsNetwork.LINK_SERVICE, new JsonTree().Add("service", reason).Add("token", token), reply =>
        {
            if (!reply.IsOk)
            {
                loginPause.Grow();
                return;
            }

            linkedPerson = person;
            NoteOwner(account.Id, person);
            UploadSave(account, LocalStorage.GetSavedCopy());
        }, account, GameServerAuthType.Bearer);
    }

    /// <summary>Logs that account in on this device, whoever has signed in; the callback hears whether that went well.</summary>
    public void RenewSession(GameServerAccount account, Action<bool> done) =>
        Post<LoginResponse>(ConstantsNetwork.LINK_LOGIN, GetLoginPostData(account.Token, new UserAccountData(null)), reply =>
        {
            var isIn = reply is { IsOk: true, data.session.Length: > 0 } && reply.data.token == account.Token;
            if (isIn) account.UpdateSessionId(reply.data!.session);
            done(isIn);
        }, account: null, GameServerAuthType.Device);

    /// <summary>Goes on with that account. The device keeps its login together with its record.</summary>
    public void ChangeAccount(GameServerAccount newAccount)
    {
        (_currentAccount, linkedPerson) = (newAccount, null);
        Scores.SwitchTo(newAccount.Id);
        invited = null;
    }

    /// <summary>As far as the server has told whose accounts there are.</summary>
    public bool IsOfSomebodyElse(string account) =>
        account != GetActualId && AccountPrefs.Text(OwnerKey, account) is { Length: > 0 } owner && owner != AccountPrefs.Text(OwnerKey, GetActualId);

    bool IsSocialLoginChanged() => _accountData.IsChanged(new UserAccountData(SocialLogin));

    void OnFirstLogin(LoginResponse reply, Action? callback)
    {
        IsOnline |= reply.IsOk;
        if (reply is not { IsOk: true, data: { token.Length: > 0, session.Length: > 0 } login })
        {
            FailLogin(callback);
            return;
        }

        ServerKeys.Meet();
        _ABTestGroupIds = login.ab;
        var named = new GameServerAccount(login.id, login.token, login.session);
        // The id may have gone with the preferences.
        if (_currentAccount.Token == "" || _currentAccount.Id == "" && _currentAccount.Token == login.token)
        {
            ChangeAccount(named);
            LocalStorage.SaveAccount(named.Id, named.Token);
        }

        if (login.reason == SocialService) NoteOwner(_currentAccount.Token == login.token ? _currentAccount.Id : named.Id, _accountData.FBUserId);
        if (_currentAccount.Token != login.token)
        {
            if (linkedPerson is not null && linkedPerson == _accountData.FBUserId)
            {
                Log.Warning("the server names another account for somebody whom it has linked to this one");
                FailLogin(callback);
                return;
            }

            _currentAccount.Unlink();
            var isOfSomebodyElse = login.reason == SocialService
                && AccountPrefs.Text(OwnerKey, _currentAccount.Id) is { Length: > 0 } owner && owner != _accountData.FBUserId;
            _conflictResolver.ResolveAccountConflictOnStart(_currentAccount, named, login.reason, isOfSomebodyElse, _ => callback?.Invoke());
            return;
        }

        _currentAccount.SetLinked(login.session);
        loginPause.End();
        if (_currentAccount.IsSynchronized()) callback?.Invoke();
        else _conflictResolver.ResolveSaveConflictOnStart(_currentAccount, _ => callback?.Invoke());
    }

    /// <summary>A server ends the sessions that nobody uses, and a game may have been open for days without a request.</summary>
    void FollowSession(GameServerAccount account, string session, BaseServerResponce reply)
    {
        // What was under way during a login says nothing of the new session.
        if (account != _currentAccount || account.Session != session) return;
        if (reply.IsOk) sessionPause.End();
        if (reply.code != GameServerResponseStatuses.UNAUTHORIZED_ERROR) return;
        if (account.LinkingState != AccountLinkingState.Linked || sessionPause.IsOn || GameController.DataRemove) return;
        sessionPause.Grow();
        account.Unlink();
        TryLogin(() => UploadSave(LocalStorage.GetSavedCopy()));
    }

    static void NoteOwner(string account, string? person)
    {
        if (person is not null) AccountPrefs.Set(OwnerKey, account, person);
    }

    void FailLogin(Action? callback)
    {
        _currentAccount.Unlink();
        // Without a network nobody was asked.
        if (Http.Online) loginPause.Grow();
        callback?.Invoke();
    }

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
