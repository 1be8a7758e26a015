namespace Brisvale.Game;

public sealed partial class GameServer
{
    const string SocialService = "facebook";

    /// <summary>The identity of the last login.</summary>
    UserAccountData _accountData = new(null);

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

    /// <summary>Goes on with that account.</summary>
    public void ChangeAccount(GameServerAccount newAccount)
    {
        if (newAccount == _currentAccount) return;
        _currentAccount = newAccount;
        invited = null;
    }

    bool IsSocialLoginChanged() => _accountData.IsChanged(new UserAccountData(SocialLogin));

    /// <summary>By the login of the open town, and by the name of who is signed in to it. Gives the account to which these lead, or nothing after a failure.</summary>
    Steps LogIn(Answer<GameServerAccount> to)
    {
        var account = _currentAccount;
        account.StartLinking();
        var reply = new Answer<LoginResponse>();
        PostLogin(account.Token, _accountData, reply.Take);
        yield return reply.Arrival;
        listening.Tell();
        listening = null;
        account.Unlink();
        IsOnline |= reply.Value!.IsOk;
        if (AccountIn(reply.Value) is not { } named) yield break;
        ServerKeys.Meet();
        _ABTestGroupIds = reply.Value.data!.ab;
        if (!named.IsSame(account))
        {
            to.Take(named);
            yield break;
        }

        // This run may know the save there already.
        account.SetLinked(named.Session, named.InviteCode);
        to.Take(account);
    }

    static GameServerAccount? AccountIn(LoginResponse? reply) => reply is { IsOk: true, data: { token.Length: > 0, session.Length: > 0 } login } ? login.ToAccount() : null;

    /// <summary>Logs in without anybody's name, whoever has signed in.</summary>
    /// <param name="token">That of an account.</param>
    /// <param name="done">Gets the account, or none when the server doesn't let it in.</param>
    static void LogInNameless(string token, Action<GameServerAccount?> done) =>
        PostLogin(token, new UserAccountData(null), reply => done(AccountIn(reply)));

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
