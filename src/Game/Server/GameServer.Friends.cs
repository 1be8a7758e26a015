namespace Brisvale.Game;

public sealed partial class GameServer
{
    public const string InvitedKey = "InvitedFriends";

    List<InvitedListFriendInfo>? invited;

    /// <summary>The best scores of the player and of friends. They come with the login, before there is a town.</summary>
    public ScoreData Scores { get; } = new();

    /// <summary>
    /// Those who have entered the player's code. The server may tell of each only once, and the record that thanks them may still
    /// be replaced, so they stay on this device until a start finds them thanked.
    /// </summary>
    public List<InvitedListFriendInfo> InvitedFriends => invited ??= ReadInvited(_currentAccount);

    /// <summary>Empty before there is a town, and before the player has given one.</summary>
    static string PlayerName => GameController.Instance is { } game ? game.GetUserInput("name") ?? "" : "";

    public void PostFacebookUserInfoToServer(FacebookActions.UserInfo userinfo) => Post("facebook.myinfo", new JsonTree()
        .Add("facebookID", _accountData.FBUserId)
        .Add("birth", userinfo.Birth)
        .Add("gender", userinfo.Gender)
        .Add("email", userinfo.Email)
        .Add("first_name", userinfo.first_name)
        .Add("last_name", userinfo.last_name)
        .Add("language", userinfo.language)
        .Add("hometown", userinfo.hometown)
        .Add("url_picture", userinfo.url_picture)
        .Add("ingame_friends", userinfo.ingame_friends)
        .Add("num_friends", userinfo.num_friends)
        .Add("social_type_id", userinfo.social_type_id));

    /// <summary>Shows the name that a friend has in the game, when the label is still there by then.</summary>
    public void GetFacebookUserInfo(string facebookId, Label? label) =>
        Post<FacebookUserInfoResponse>("facebook.userinfo", new JsonTree().Add("facebookId", facebookId), reply =>
        {
            if (reply is not { IsOk: true, data: { } friend }) return;
            if (friend.gameName != "" && label != null) label.Text = Markup.Escape(friend.gameName);
            FacebookActions.InputFacebookUserDataByID(facebookId, friend.userId, friend.gameName);
        });

    /// <summary>After a login, and when the player has moved to another account.</summary>
    public void LoadNewsOfFriends()
    {
        scoreLoad();
        InviteListLoad();
    }

    public void InviteListLoad()
    {
        var account = _currentAccount;
        Post<InviteResponse>("invite.list", null, reply =>
        {
            if (reply is not { IsOk: true, data: { } data }) return;
            var known = account == _currentAccount ? InvitedFriends : ReadInvited(account);
            var news = data.listInvitedListFriendInfo.FindAll(friend => friend.userID > 0 && !known.Exists(x => x.userID == friend.userID));
            if (news.Count == 0) return;
            known.AddRange(news);
            StoreInvited(account, known);
            if (GameController.Instance is { GameStarted: true } game) game.Receive(game.ReceiveInviteAward);
        });
    }

    /// <param name="thanked">The ids of those whose gift is in a record on the disk.</param>
    public void ForgetInvited(List<long> thanked)
    {
        if (InvitedFriends.RemoveAll(friend => thanked.Contains(friend.userID)) > 0) StoreInvited(_currentAccount, InvitedFriends);
    }

    /// <summary>A reply that says "ok" always has its data.</summary>
    /// <param name="inviteUserid">The code that the player typed.</param>
    /// <param name="callback">Gets the reply.</param>
    public void InviteClaimReward(string inviteUserid, Action<InviteClaimRewardResponse> callback)
    {
        var me = FacebookActions.Me ?? new();
        var body = new JsonTree()
            .Add("inviteUseId", inviteUserid)
            .Add("myUserID", _currentAccount.InviteCode)
            .Add("myFacebookID", me.Id)
            .Add("myFacebookName", me.FirstName)
            .Add("myFacebookIconUrl", me.PictureUrl)
            .Add("myGameName", PlayerName);
        Post<InviteClaimRewardResponse>("invite.claimreward", body, reply => callback(reply is { IsOk: true, data: null } ? new() : reply));
    }

    public void scoreLoad()
    {
        FacebookActions.ClearUserImageCache();
        if (FacebookActions.IsFacebookLoggedIn()) LoadScoresOfFriends();
        else StartLoadingScore([]);
    }

    public void LoadScoresOfFriends() => FacebookActions.GetFbFriends(_ => StartLoadingScore(FacebookActions.KnownFriends?.ConvertAll(x => x.Id) ?? []));

    public void StartLoadingScore(IEnumerable<string> ids)
    {
        var account = _currentAccount;
        Post<ScoreResponse>("score.download", new JsonTree().Add("listfacebookid", JsonTree.List(ids)), reply =>
        {
            if (reply is { IsOk: true, data: { } scores } && account == _currentAccount) Scores.Apply(scores);
        });
    }

    public void UploadMyScore(string score)
    {
        if (HasAddress) Post("score.upload", new JsonTree().Add("score", score));
    }

    /// <summary>In the session, else as the player of the social network; without either nothing is sent.</summary>
    public void SendFBRequest(string path, JsonTree json, Action<GameServerResponse>? callback)
    {
        var authType = _currentAccount.IsAuthorized(GameServerAuthType.Session) ? GameServerAuthType.Session : GameServerAuthType.Facebook;
        if (!_currentAccount.IsAuthorized(authType)) return;
        Post<GameServerResponse>(path, json, reply =>
        {
            if (ResourceManager.GetGeneralSettings().DebugMode) Log.Info($"{path}: {reply.Status} {reply.gameErrorMessage}");
            callback?.Invoke(reply);
        }, _currentAccount, authType);
    }

    public void ScheduleFBNotification(string key, int timeInSeconds)
    {
        var body = new JsonTree().Add("template", key);
        SendFBRequest(ConstantsNetwork.FB_NOTIFICATIONS, timeInSeconds > 0 ? body.Add("timeout", timeInSeconds) : body, null);
    }

    static List<InvitedListFriendInfo> ReadInvited(GameServerAccount account) =>
        AccountPrefs.Text(InvitedKey, account.Id) is { Length: > 0 } text ? Json.ReadExactly<InviteData>(text)?.listInvitedListFriendInfo ?? [] : [];

    static void StoreInvited(GameServerAccount account, List<InvitedListFriendInfo> friends) =>
        AccountPrefs.Set(InvitedKey, account.Id, Json.Write(new InviteData { listInvitedListFriendInfo = friends }));
}
