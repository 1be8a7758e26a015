namespace Brisvale.Game;

/// <summary>The road from the title to the town: login, the list of bundles, the bundles, the town's scene.</summary>
public sealed partial class SceneLoader
{
    /// <summary>Seconds that a silent server may hold up each step of the start.</summary>
    const float ServerPatience = 5;

    /// <summary>The town waits until the splash has ended.</summary>
    bool splashScene;

    bool isStarting;
    bool _waitServer;

    /// <summary>The start went on without the server; an answer to the login changes nothing now.</summary>
    bool _forceLogin;

    /// <summary>Grows whenever the start begins to wait for the server, and when it ends that.</summary>
    int serverStep;

    /// <summary>Loads the bundles of the start.</summary>
    public BackGroundBundlesLoader Bundles { get; private set; } = new();

    /// <summary>On the way to the town the server has fallen silent. Only what the player can't do without is still waited for.</summary>
    public static bool IsStartingAlone => Instance is { _forceLogin: true, CurrentSceneName: "" };

    static LocalStorage LocalStorage => GlobalStorageController.Instance.LocalStorage;

    /// <summary>The title's Play button.</summary>
    public void StartGame() => StartGame(fbLoginRequired: false);

    /// <summary>The title's button that signs in first.</summary>
    public void StartFacebook()
    {
        if (isStarting) return;
        FacebookActions.OnGetLoginFromServerWithFacebookCallback = StartGame;
        FacebookActions.LoginToFbWithInternetChecking(FacebookActions.FbLoginRewardedType.None);
    }

    /// <param name="fbLoginRequired">Without a login to the social network the player stays at the title.</param>
    public void StartGame(bool fbLoginRequired)
    {
        if (isStarting) return;
        FacebookActions.OnGetLoginFromServerWithFacebookCallback = null;
        if (fbLoginRequired && !FacebookActions.IsFacebookLoggedIn())
        {
            Log.Warning("Problem with FB Login");
            return;
        }

        isStarting = _waitServer = true;
        ShowLoadingScreen();
        NetworkUtilities.CheckInternetConnection(online =>
        {
            if (!GameServer.HasAddress) GameServer.Instance.TryLogin(ForceLogin);
            else if (online) LogIn();
            else ForceLogin();
        });
    }

    public void ShowLoadingScreen() => LoadingScreen?.OpenOverTitle();

    /// <summary>The server has answered, and has yet to tell the player's save.</summary>
    public void StopWatchLogin()
    {
        if (_waitServer) AwaitServer(ForceLogin);
    }

    public void OnLogin()
    {
        if (_forceLogin) return;
        _waitServer = false;
        serverStep++;
        Server.Instance.EnterGame();
    }

    public void ForceLogin()
    {
        if (!_waitServer) return;
        (_waitServer, _forceLogin) = (false, true);
        Server.Instance.ForceEnterGame();
    }

    /// <summary>
    /// A step of the start asks the server. When it keeps silent, the start goes on without it, and its answer comes too late.
    /// A player who has to choose a save takes the time that it needs.
    /// </summary>
    /// <param name="giveUp">Runs then.</param>
    /// <returns>To be called with the answer: ends the wait, and tells whether it still counts.</returns>
    public Func<bool> AwaitServer(Action giveUp)
    {
        var step = ++serverStep;
        InvokeHelper.Invoke(() =>
        {
            if (GameServer.Instance.IsAskingForSave || !End()) return;
            _forceLogin = true;
            giveUp();
        }, ServerPatience);
        return End;

        bool End()
        {
            if (step != serverStep) return false;
            serverStep++;
            return true;
        }
    }

    /// <summary>A list of bundles is there. Only a player who needs a pack of levels waits for the downloads.</summary>
    public void LoadInitialBundles()
    {
        StorageController.CreateInstance(dontDestroyOnLoad: true).ReadBundlesJson();
        AssetBundlesLoader.OpenDownloaded();
        var maxLevel = LocalStorage.GetLocalSaves().progressData.MaxMatch3Level;
        var mustWait = ResourceManager.GetGeneralSettings().AbLevels is [var first, ..] && maxLevel >= first;
        Bundles = new BackGroundBundlesLoader();
        Bundles.LoadInitialBundles(maxLevel, mustWait ? ShowDownloads : null, mustWait ? OnInitialAssetsLoadCallback : null);
        if (mustWait) Run(WatchDownloads());
        else OnInitialAssetsLoadCallback(true);
    }

    /// <summary>The first entry into the town.</summary>
    public void ContinueStartGame()
    {
        if (CurrentSceneName != "") return;
        (LastSceneName, CurrentSceneName, isSwitching) = (FirstEntry, Town, true);
        Run(EnterTown());
    }

    /// <summary>Finishes what is left of the downloads.</summary>
    public void UpdateBundles() => Bundles.UpdateBundles(ShowDownloads, _ => UISceneLoadingScreen.Visible?.ChangeLoadingMode(LoadingMode.Default));

    /// <summary>The splash calls it when it begins.</summary>
    public void ShowSplashScreen()
    {
        splashScene = true;
        AnalyticsController.Instance?.NewUserEvent("VarnGamesLogo");
    }

    /// <summary>The splash calls it when it ends.</summary>
    public void HideSplashScreen() => splashScene = false;

    public bool SplashScene() => splashScene;

    static void ShowDownloads() => UISceneLoadingScreen.Visible?.StartProgress();

    void LogIn()
    {
        AwaitServer(ForceLogin);
        GameServer.Instance.TryLogin(OnLogin, StopWatchLogin);
    }

    /// <summary>Each byte that comes begins the wait anew.</summary>
    Steps WatchDownloads()
    {
        for (var (heard, since) = (-1f, Clock.Now); Bundles.InLoadingBundles() && !IsStartingAlone;)
        {
            var now = Bundles.GetBundlesCompleteCount() + Bundles.GetProgressValue();
            if (now != heard) (heard, since) = (now, Clock.Now);
            else if (Clock.Now - since >= ServerPatience) _forceLogin = true;
            yield return Wait.Frame;
        }
    }

    void BeginAtTitle()
    {
        splashScene = true;
        // There may be much to load. The town goes by its settings.
        Device.KeepAwake = true;
        FacebookActions.InitFbSdk();
    }

    /// <summary>A game that was opened right in the town, without title and loading screen.</summary>
    Steps BeginInTown()
    {
        (LastSceneName, CurrentSceneName) = (FirstEntry, Town);
        yield return Wait.Frame;
        TellSceneChanged();
        CompleteWithoutScreen();
    }

    void OnInitialAssetsLoadCallback(bool result)
    {
        if (!result) return;
        UISceneLoadingScreen.Visible?.StopResourceBeforeLoadingScene();
        if (!LocalStorage.isInitialSave || GameServer.Instance.IsOnline)
        {
            ContinueStartGame();
            return;
        }

        // The record was made for a login that then failed. The server may have the player's own; it gets one more chance.
        LocalStorage.ClearSave();
        AwaitServer(ContinueStartGame);
        GameServer.Instance.TryLogin(ContinueStartGame, () => AwaitServer(ContinueStartGame));
    }

    Steps EnterTown()
    {
        while (splashScene) yield return Wait.Frame;
        yield return Run(LoadSceneAsync());
        while (UISceneLoadingScreen.Visible is { IsLoadingWindows: true }) yield return Wait.Frame;
        EndSwitch();
        if (UISceneLoadingScreen.Visible is { } screen) screen.LaterShowEnterGame();
        else CompleteWithoutScreen();
        FollowReplacedRecord();
    }
}
