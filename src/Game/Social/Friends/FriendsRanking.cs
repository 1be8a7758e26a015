using Match3Engine;

namespace Brisvale.Game;

/// <summary>The strip beside a level's window: how the player and the friends have done there, or an invitation to sign in.</summary>
public sealed class FriendsRanking : Behaviour
{
    // The rail along which the player's face marks their place.
    const float RailX = -50;
    const float RailTop = 260;
    const float RailLength = 560;

    // Set by the template.

    /// <summary>After a win: robots fill a short list, and nobody is asked to sign in.</summary>
    public bool showRobot;

    public TMPLocalize title;
    public SceneObject ConnectFacebookPanel;
    public SceneObject FriendItemPanel;
    public SceneObject emptyHint;
    public Transform RankFriendItemRoot;
    public RankFriendItem rankFriendItem;
    public ScrollView friendScrollRect;
    public SceneObject MeIconObject;
    public Picture MeIcon;
    public Label MeRank;
    public SceneObject FirstIconObject;
    public Picture FirstIcon;
    public UISharingFacebookButton _uifacebookShare;

    (Match3Type Type, string Key, int Number) level;
    int _myRankIndex;
    int rows;

    /// <summary>Call it once the window is opening. Without a server, and before the player has come far enough, it stays hidden.</summary>
    public void Show(Match3Type type, string key, int number)
    {
        level = (type, key, number);
        var isOpen = GameServer.HasAddress && GameController.Instance is { } game
            && game.GetProgress().MaxMatch3Level >= ResourceManager.GetGeneralSettings().facebookOpenLevel;
        Host.SetActive(isOpen && (FacebookActions.IsFacebookLoggedIn() || !showRobot));
        if (Host.Active) Refresh();
    }

    public void OnFacebookButtonClick() => FacebookActions.LoginToFbWithInternetChecking(FacebookActions.FbLoginRewardedType.None);

    public void InvitePopupAction() => _uifacebookShare.ShareInvitation();

    public void OnSendLivesClick() => FacebookActions.OpenSendLives();

    public void OnFirstIconClick() => friendScrollRect.Vertical = 1;

    public void OnMeIconClick() => friendScrollRect.Vertical = 1 - _myRankIndex / Math.Max(1f, rows - 1);

    protected override void OnEnable()
    {
        GameServer.Instance.Scores.OnDownloaded += Fill;
        FacebookActions.OnProfileReady += Fill;
    }

    /// <summary>Answers that come after the window has closed reach nobody.</summary>
    protected override void OnDisable()
    {
        GameServer.Instance.Scores.OnDownloaded -= Fill;
        FacebookActions.OnProfileReady -= Fill;
        FacebookActions.OnFbLogin -= FbLoginCallBack;
    }

    /// <summary>The player may sign in from another window, too. After an attempt that failed it listens for the next.</summary>
    void FbLoginCallBack(bool succes) => Refresh();

    /// <summary>Shows what is known, and asks for what the friends have done since.</summary>
    void Refresh()
    {
        var isLoggedIn = FacebookActions.IsFacebookLoggedIn();
        ConnectFacebookPanel.SetActive(!isLoggedIn);
        FriendItemPanel.SetActive(isLoggedIn);
        FacebookActions.OnFbLogin -= FbLoginCallBack;
        if (!isLoggedIn)
        {
            FacebookActions.OnFbLogin += FbLoginCallBack;
            return;
        }

        Fill();
        OnFirstIconClick();
        FacebookActions.SendUserProfile(forceUpdate: false);
        GameServer.Instance.LoadScoresOfFriends();
    }

    void Fill()
    {
        var scores = GameServer.Instance.Scores;
        var isReady = scores.DataIsReady && !FacebookActions.userProfileIsEmpty();
        var ranking = isReady && FacebookActions.KnownFriends is { Count: > 0 } ? scores.GetRank(level.Type, level.Key, level.Number, showRobot) : [];
        ranking.RemoveAll(x => PersonOf(x) is null);
        UtilityTools.ClearChild(RankFriendItemRoot);
        for (var i = 0; i < ranking.Count; i++) Clone(rankFriendItem, RankFriendItemRoot).SetData(i + 1, ranking[i], PersonOf(ranking[i])!);
        emptyHint.SetActive(isReady && ranking.Count == 0);
        title.SetTextKey(ranking.Exists(static x => x.isRobot) ? "Ranking.TitleWithOthers" : "Ranking.Title", Constants.LOCALIZATION_SHEET_FACEBOOK);
        title.UpdateLocalizedText();
        ShowJumps(ranking);
    }

    void ShowJumps(List<ScoreRankData> ranking)
    {
        (rows, _myRankIndex) = (ranking.Count, ranking.FindIndex(x => x.facebookid == FacebookActions.GetUserId()));
        FirstIconObject.SetActive(rows > 0);
        if (rows > 0) UtilityTools.ShowUserImage(FirstIcon, PersonOf(ranking[0]));
        MeIconObject.SetActive(_myRankIndex > 0);
        if (_myRankIndex <= 0) return;
        UtilityTools.ShowUserImage(MeIcon, FacebookActions.Me);
        MeRank.Text = $"#{_myRankIndex + 1}";
        MeIconObject.Transform.LocalPosition = new Vector3(RailX, RailTop - RailLength * _myRankIndex / rows, 0);
    }

    static FacebookActions.FriendInfo? PersonOf(ScoreRankData entry)
    {
        if (entry.robot.OrNull() is not { } robot)
            return entry.facebookid == FacebookActions.GetUserId() ? FacebookActions.Me : FacebookActions.GetUserDataById(entry.facebookid);
        FacebookActions.AddUserImageIntoCatche(entry.facebookid, robot.icon);
        return new() { Id = entry.facebookid, Name = robot.name, FirstName = robot.name };
    }
}
