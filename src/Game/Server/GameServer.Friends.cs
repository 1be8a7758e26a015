namespace Brisvale.Game;

public sealed partial class GameServer
{
    /// <summary>The best scores of the player and of friends. They come with the login, before there is a town.</summary>
    public ScoreData Scores => field ??= new ScoreData();

    /// <summary>Those who have entered the player's code and aren't in the inbox yet. The server tells of each only once.</summary>
    public List<InvitedListFriendInfo> InvitedFriends { get; } = [];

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

    public void InviteListLoad() => Post<InviteResponse>("invite.list", null, reply =>
    {
        if (reply is not { IsOk: true, data: { } data }) return;
        InvitedFriends.AddRange(data.listInvitedListFriendInfo.FindAll(friend => friend.userID > 0));
        if (GameController.Instance is { GameStarted: true } game) game.ReceiveInviteAward();
    });

    /// <summary>A reply that says "ok" always has its data.</summary>
    /// <param name="inviteUserid">The code that the player typed.</param>
    /// <param name="callback">Gets the reply.</param>
    public void InviteClaimReward(string inviteUserid, Action<InviteClaimRewardResponse> callback)
    {
        var me = FacebookActions.Me ?? new();
        var body = new JsonTree()
            .Add("inviteUseId", inviteUserid)
            .Add("myUserID", _currentAccount.Session)
            .Add("myFacebookID", me.Id)
            .Add("myFacebookName", me.FirstName)
            .Add("myFacebookIconUrl", me.PictureUrl)
            .Add("myGameName", PlayerName);
        Post<InviteClaimRewardResponse>("invite.claimreward", body, reply => callback(reply is { IsOk: true, data: null } ? new() : reply));
    }

    /// <summary>After a login.</summary>
    public void scoreLoad()
    {
        FacebookActions.ClearUserImageCache();
        if (FacebookActions.IsFacebookLoggedIn()) LoadScoresOfFriends();
        else StartLoadingScore([]);
    }

    public void LoadScoresOfFriends() => FacebookActions.GetFbFriends(_ => StartLoadingScore(FacebookActions.KnownFriends?.ConvertAll(x => x.Id) ?? []));

    public void StartLoadingScore(IEnumerable<string> ids) =>
        Post<ScoreResponse>("score.download", new JsonTree().Add("listfacebookid", JsonTree.List(ids)), reply =>
        {
            if (reply is { IsOk: true, data: { } scores }) Scores.Apply(scores);
        });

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
}
