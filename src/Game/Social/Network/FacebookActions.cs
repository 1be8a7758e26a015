using AppTracker;

namespace Brisvale.Game;

/// <summary>The game's one door to the social network: here the login, in the other files friends, requests and prompts.</summary>
public static partial class FacebookActions
{
    public enum FbLoginRewardedType
    {
        None = 0,
        RewardedCoins = 1,
    }

    static readonly string[] ReadPermissions = ["public_profile", "email", "user_friends"];

    /// <summary>Tells of the next attempt's end, and then forgets its listeners.</summary>
    public static event Action<bool>? OnFbLogin
    {
        add => Now.OnLogin += value;
        remove => Now.OnLogin -= value;
    }

    public static event Action? OnFbLogout
    {
        add => Now.OnLogout += value;
        remove => Now.OnLogout -= value;
    }

    /// <summary>The popup that reminds of signing in has closed.</summary>
    public static event Action? OnCallFbReminder
    {
        add => Now.OnReminder += value;
        remove => Now.OnReminder -= value;
    }

    /// <summary>The local stand-in, unless another one is set before the title.</summary>
    public static ISocialNetwork Network
    {
        get => Now.Network;
        set => Now.Network = value;
    }

    /// <summary>Runs after a login, when the game server has heard of it. At the title it runs at once, and the start tells the server.</summary>
    public static Action? OnGetLoginFromServerWithFacebookCallback
    {
        get => Now.AfterServerLogin;
        set => Now.AfterServerLogin = value;
    }

    /// <summary>The last attempt ended without a login.</summary>
    public static bool UserIgnoredFBLogin => Now.LoginIgnored;

    static RunState Now => field is not null && ReferenceEquals(field.App, App.Current) ? field : field = new RunState();

    static SocialLogin? Login
    {
        get => GameServer.Instance.SocialLogin;
        set => GameServer.Instance.SocialLogin = value;
    }

    static GameController? Game => GameController.Loaded;

    static LocalStorage Storage => GlobalStorageController.Instance.LocalStorage;

    /// <summary>Takes up the login of an earlier run; once.</summary>
    public static void InitFbSdk()
    {
        if (Now.IsInit) return;
        Now.IsInit = true;
        Login ??= Network.Restore();
        if (IsFacebookLoggedIn()) SendUserProfile(forceUpdate: false);
    }

    public static bool IsFacebookLoggedIn() => Login is not null;

    /// <summary>Somebody is signed in, or at least their town is open.</summary>
    public static bool CanLogOut => IsFacebookLoggedIn() || Storage.Owner != "";

    /// <summary>Empty without a login.</summary>
    public static string GetUserId() => Login?.UserId ?? "";

    /// <summary>Covers the game while the network's dialog is up. Without a connection it says so, and no result is told.</summary>
    public static void LoginToFbWithInternetChecking(FbLoginRewardedType rewardedType) => BeginLogin(rewardedType, LoginToFb);

    public static void LoginToFbWithInternetCheckingWithoutWindow(FbLoginRewardedType rewardedType) => BeginLogin(rewardedType, LoginToFbWithoutWindow);

    public static void LoginToFb()
    {
        UIMainController.Instance.GetWindow<UIFacebookBackGround>(UIConstants.WINDOW_FACEBOOK_BACKGROUND)?.OpenWindow();
        LoginToFbWithoutWindow();
    }

    public static void LoginToFbWithoutWindow() => Network.LogIn(ReadPermissions, FacebookOnLogin);

    /// <summary>By hand. Whose login has been lost leaves their town this way, too.</summary>
    public static void FacebookLogout()
    {
        if (CanLogOut) GameServer.Instance.SignOut(EndLogin);
    }

    /// <summary>The game has ended in the middle of a sign-out, or somebody has brought another town: whose login is left isn't in the open one.</summary>
    public static void EndForeignLogin()
    {
        if (Login is not { Name: not "" } login || OwnerName.IsSame(login.Name, Storage.Owner)) return;
        // Without a server it may be no more than what they are called.
        if (GameServer.HasAddress || Storage.Owner != "" || Storage.HasTown(login.Name)) EndLogin();
    }

    /// <summary>What was to open after the next login doesn't.</summary>
    public static void ClearInternalFbCallBack() => Now.AfterLogin = null;

    public static void CallFbReminderCb() => Now.OnReminder?.Invoke();

    static void BeginLogin(FbLoginRewardedType rewardedType, Action logIn)
    {
        Now.Reward = rewardedType;
        if (IsFacebookLoggedIn()) return;
        if (Game != null) AppTrackerController.Instance?.TrackFacebookLoginEvents();
        NetworkUtilities.CheckInternetConnection(online =>
        {
            // Whose town waits here gets it at any time.
            if (online || !GameServer.HasAddress || PlayerFiles.TownsIn(App.Current.Platform.Files).Count > 0) logIn();
            else UILostConnectionPopup.Instance?.OpenPopupCheckConnectionFB(null);
        });
    }

    static void FacebookOnLogin(SocialLogin? login)
    {
        if (login is null) EndAttempt(isIn: false);
        else
        {
            GameServer.Instance.SignIn(login, isIn =>
            {
                if (!isIn) Network.LogOut(login);
                EndAttempt(isIn);
            });
        }
    }

    static void EndAttempt(bool isIn)
    {
        var (listeners, followUp) = (Now.OnLogin, Now.AfterLogin);
        (Now.OnLogin, Now.AfterLogin, Now.LoginIgnored) = (null, null, !isIn);
        // Before the coins for signing in, which wait until no window is open.
        if (isIn && followUp is not null) OnceSettled(followUp);
        if (isIn) Welcome();
        listeners?.Invoke(isIn);
    }

    /// <summary>Opens over whatever the player has asked for it from. The login may bring another town, in which the player has the same wish.</summary>
    static void OnceSettled(Action open)
    {
        var (isSameTown, wasInLevel) = (GameController.WhileRecordStands(), SceneLoader.IsInLevel);
        InvokeHelper.Invoke(() =>
        {
            if (isSameTown() && SceneLoader.IsAtRest && SceneLoader.IsInLevel == wasInLevel && !ActionManager.IsPlaying) open();
            else CalmTown.Follow(open);
        }, Wait.While(static () => GameServer.Instance.IsSettlingLogin || GameController.Instance is { IsResetPending: true }));
    }

    static void Welcome()
    {
        Now.Person = new();
        // Where the server keeps silent, there is none, and their town is open all the same.
        if (Login is { } login)
        {
            Network.Keep(login);
            SendUserProfile(forceUpdate: true);
            Game?.OnFbLogin(succes: true);
            if (Now.Reward == FbLoginRewardedType.RewardedCoins) Game?.ShowFacebookAwardInqueue();
        }

        Now.Reward = FbLoginRewardedType.None;
        Now.AfterServerLogin?.Invoke();
    }

    /// <summary>Also forgets the friends: the next one to sign in may be somebody else.</summary>
    static void EndLogin()
    {
        var login = Login;
        (Login, Now.Person) = (null, new());
        Network.LogOut(login);
        GameServer.Instance.Scores.Clear();
        Game?.OnFbLogout();
        Now.OnLogout?.Invoke();
    }

    /// <summary>Nothing is asked without a login, and an answer that comes after its end is dropped.</summary>
    static void Query(string query, Action<SocialResult> done)
    {
        if (Login is not { } login) return;
        Network.Query(login, query, result =>
        {
            if (Login != login) return;
            if (!result.IsSuccess) Log.Info($"{query.Split('?')[0]}: {result.Error}");
            done(result);
            if (!result.LoginEnded || DebugLoginFacebook) return;
            EndLogin();
            GameServer.Instance.ForgetSocialLogin();
        });
    }

    /// <summary>All that lasts for one run of the game.</summary>
    sealed class RunState
    {
        public readonly App App = App.Current;
        public readonly Dictionary<string, Sprite> Pictures = [];
        public ISocialNetwork Network = new LocalSocialNetwork();
        public Acquaintance Person = new();
        public bool IsInit, LoginIgnored;
        public FbLoginRewardedType Reward;
        public Action<bool>? OnLogin;
        public Action? OnLogout, OnReminder, OnProfile, AfterLogin, AfterServerLogin;
        public Action<List<FriendInfo>?>? OnFriends, OnInvitable;
    }

    /// <summary>What is known of the one who is signed in.</summary>
    sealed class Acquaintance
    {
        public JsonTree? Profile;

        /// <summary>None until a list has arrived.</summary>
        public List<FriendInfo>? Friends;

        public List<FriendInfo> Invitable = [];
        public List<string> Inviters = [];
        public int TotalFriends;
        public bool IsMadeUp;
    }
}
