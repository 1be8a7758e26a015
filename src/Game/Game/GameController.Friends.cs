namespace Brisvale.Game;

/// <summary>What logging in to the social network, and inviting friends, brings the player.</summary>
public sealed partial class GameController
{
    static readonly int[] AchievementLevels = [5, 15];

    public void OnFbLogin(bool succes)
    {
        if (!succes) return;
        UIMainController.Instance.CloseIfVisible(UIConstants.POPUP_FB_LOGIN);
        var isFirst = !Progress.EverLoginToFacebook;
        Progress.EverLoginToFacebook = true;
        if (isFirst) RewardFirstLogin();
        // Who is asked to sign in before the greeting may be in another town now, which the road after the win doesn't reach.
        if (Progress.MaxMatch3Level > General.DialogWelcomRepeatLevel) CalmTown.Follow(GreetByProfile);
        AnalyticsController.Instance?.TrackConnectToFacebook(Reported.Level, Reported.MaterialsLevel);
    }

    public void OnFbLogout() => AnalyticsController.Instance?.TrackDisconnectFacebook(Reported.Level, Reported.MaterialsLevel);

    /// <summary>The coins for the first login: given at once and only once, shown when the town is calm.</summary>
    public void ShowFacebookAwardInqueue()
    {
        if (TryAddRewardFBCoins(GameSettings.facebook_login_reward_coins)) OnceSignedIn(() => CalmTown.Do(() => OpenOwed(() => ShowSignInCoins())));
    }

    /// <summary>They have been given already, and fly to the counter.</summary>
    public void ShowSignInCoins(bool atOnce = false, Action? onClosed = null)
    {
        var coins = GameSettings.facebook_login_reward_coins;
        new Award(new CoinsReward(coins))
        {
            Skin = Award.Giftbox,
            AtOnce = atOnce,
            Gain = GainOnItsWay.Of(SoftCurrencyType.Coins, coins),
            OnClosed = onClosed,
        }.Show();
    }

    /// <summary>Each friend who came by the player's invitation leaves a gift in the inbox.</summary>
    public void ReceiveInviteAward()
    {
        var thanked = Storage.data.requestData.thankedGuests;
        var guests = listInvitedFriendID.FindAll(x => !thanked.Contains(x.userID));
        foreach (var invited in guests)
        {
            thanked.Add(invited.userID);
            var friend = new FacebookActions.FriendInfo
            {
                Id = invited.facebookID,
                Name = invited.facebookFirstName,
                FirstName = invited.facebookFirstName,
                PictureUrl = invited.facebookIconUrl,
                UserId = invited.userID,
                GameName = invited.gameName,
            };
            RequestsManager.Instance!.AddRequest(new RequestInfo(friend, RequestInfo.RequestType.InviteGift, 0, RequestsManager.CommonPack));
        }

        // In the next frame, since nothing is saved during a reset.
        if (guests.Count > 0) InvokeHelper.Invoke(() => Storage.SaveAll(fromMatch3: true), 0);
    }

    void MakeSocial()
    {
        FacebookActions.InitFbSdk();
        ActionShowGetFacebookAward.ReadyShowAction = false;
        Progress.EverLoginToFacebook |= FacebookActions.IsFacebookLoggedIn();
        Achievements.CreateInstance(dontDestroyOnLoad: true);
        // Made now, so that it hears what the first check of the server finds waiting.
        _ = MessagesManager.Instance;
        IGameCenter.Current?.Init();
    }

    /// <summary>The first levels count towards one achievement, those up to a later one towards the next.</summary>
    static void UploadToGameCenter(int wonLevel)
    {
        if (IGameCenter.Current is not { } center) return;
        center.UploadLevel(wonLevel);
        var goal = Array.Find(AchievementLevels, level => wonLevel <= level);
        if (goal > 0) center.CompleteAchieve($"LevelComplete{goal}", 100.0 * wonLevel / goal);
    }

    /// <summary>One who hasn't been greeted yet gets the coins at once too, and sees them at the end of the greeting.</summary>
    void RewardFirstLogin()
    {
        if (Progress.EverShowInputDialog || Progress.MaxMatch3Level > General.DialogWelcomRepeatLevel)
        {
            ShowFacebookAwardInqueue();
            return;
        }

        ActionShowGetFacebookAward.ReadyShowAction = TryAddRewardFBCoins(GameSettings.facebook_login_reward_coins);
        CalmTown.Follow(GreetByProfile);
    }

    /// <summary>The login may lead to another record, which has had its own coins or is owed them.</summary>
    static void OnceSignedIn(Action show)
    {
        var isWanted = WhileRecordStands();
        InvokeHelper.Invoke(() =>
        {
            if (isWanted()) show();
        }, Wait.While(static () => GameServer.Instance.IsSettlingLogin));
    }

    /// <summary>A player who has signed in this early is never asked for a name.</summary>
    void GreetByProfile()
    {
        if (!Progress.EverShowInputDialog && FacebookActions.IsFacebookLoggedIn() && ActionManager.Instance is { } cutscenes)
            Run(cutscenes.StartInputDialogStageLevel8(userInput: true));
    }
}
