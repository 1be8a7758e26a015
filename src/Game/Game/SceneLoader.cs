namespace Brisvale.Game;

/// <summary>
/// Moves the player between title, town and levels, behind the loading screen. A level is laid over the town, which stays as it
/// is meanwhile. Lives from the first scene to the end of the app.
/// </summary>
public sealed partial class SceneLoader : TallowSingleton<SceneLoader>
{
    public const string Start = "SplashScreen";
    public const string Town = "MapScene";
    public const string Level = "Match3Scene";

    /// <summary>What LastSceneName says while the town is entered for the first time.</summary>
    public const string FirstEntry = "SplashScene";

    const float FadeTime = 0.6f;
    const float ClearTime = 0.2f;

    static readonly Rgba Dusk = new(0.07f, 0.04f, 0.19f, 1);
    static float _asyncProgress;

    /// <summary>From the request until the loading screen closes; others are dropped meanwhile.</summary>
    bool isSwitching;

    bool isFaded;

    /// <summary>The scenes left and entered, when a switch is complete.</summary>
    public static event Action<string, string>? OnSceneChanged;

    public static bool IsInLevel => Instance is { } loader && loader.CurrentSceneName == Level;

    /// <summary>Another scene is on its way.</summary>
    public static bool IsSwitching => Instance is { isSwitching: true };

    /// <summary>No switch is under way and nothing of the loading screen is left.</summary>
    public static bool IsAtRest => !IsSwitching && UISceneLoadingScreen.IsGone;

    public string LastSceneName { get; private set; } = Start;

    public string CurrentSceneName { get; private set; } = "";

    static UISceneLoadingScreen? LoadingScreen =>
        UIMainController.HasInstance ? UIMainController.Instance.GetWindow(UIConstants.WINDOW_SCENE_LOADING_SCREEN) as UISceneLoadingScreen : null;

    /// <summary>Of the load under way, from 0 to 1.</summary>
    public static float GetSceneLoadingProgressValue() => _asyncProgress;

    /// <summary>Starts the level that LevelLoadController holds; without a life the player is asked to wait or pay.</summary>
    /// <param name="fromMatch3">From inside a level.</param>
    /// <param name="showHud">The town's HUD comes back first.</param>
    public void TryStartMatch3(bool fromMatch3, bool showHud)
    {
        if (GameController.Instance is not { } game || isSwitching) return;
        if (showHud || game.GetHearts() == 0) UIGameWindow.Current?.ShowHUD();
        if (game.GetHearts() > 0)
        {
            // A scene that only its camera keeps going would stand still under the level, and nothing would be saved meanwhile.
            ActionManager.Instance.OrNull()?.EndIfTold();
            StorageController.Instance!.SaveAll(fromMatch3);
            isFaded = true;
            FadeManager.Instance.OrNull()?.Fade(true, FadeTime, Dusk);
            LoadMatch3();
        }
        else if (UIMainController.Instance.GetWindow<UIMoreLivesPopUp>(UIConstants.POPUP_MORE_LIVES) is { } popup)
        {
            popup.OpenPopup(answer =>
            {
                if (answer.CallbackType == PopupCallbackType.Accepted) TryStartMatch3(fromMatch3: false, showHud);
            }, queue: false);
        }
    }

    public void LoadMatch3()
    {
        if (CurrentSceneName == Level) ReloadMatch3Scene();
        else Load(Level);
    }

    public void ReloadMatch3Scene() => Switch(Reload());

    /// <summary>Back to the town; in the town it is built anew.</summary>
    public void LoadGarden()
    {
        UpdateBundles();
        Load(Town);
    }

    /// <summary>Back to the town from a level that can't be played; it may still be on its way in.</summary>
    public void LeaveBrokenLevel() => Run(LeaveOnceLoaded());

    protected override void Init()
    {
        Scenes.Keep(Host);
        _asyncProgress = 0;
        AssetBundlesLoader.CreateInstance(dontDestroyOnLoad: true);
        GameController.OnChapterSwitchEvent += UpdateBundles;
        if (Scenes.Active.Name == Start) BeginAtTitle();
        else if (Scenes.Active.Name == Town) Run(BeginInTown());
    }

    protected override void OnDestroy()
    {
        GameController.OnChapterSwitchEvent -= UpdateBundles;
        base.OnDestroy();
    }

    void Load(string name)
    {
        if (isSwitching) return;
        LastSceneName = CurrentSceneName;
        CurrentSceneName = name;
        // Until the town is back, its state isn't whole.
        if (LastSceneName == Level && StorageController.Instance is { } storage) storage.WaitForReapply = true;
        Switch(LastSceneName == Level ? LeaveLevel() : LoadSceneAsync());
    }

    void Switch(Steps load)
    {
        if (isSwitching) return;
        isSwitching = true;
        _asyncProgress = 0;
        Run(SwitchBehindScreen(load));
    }

    Steps SwitchBehindScreen(Steps load)
    {
        if (LoadingScreen is { } screen)
        {
            screen.SceneName = CurrentSceneName;
            screen.OpenWindow();
            while (screen.CurrentState == UIBaseWindow.WindowState.OpenAnimation) yield return Wait.Frame;
        }

        if (IsInLevel && CameraController.Instance is { MainCamera.Enabled: true } town) yield return Run(town.MakeRoom());
        yield return Run(load);
        if (LoadingScreen is { } loaded) yield return Run(loaded.Arrive());
        EndSwitch();
        if (isFaded) FadeManager.Instance.OrNull()?.Fade(false, ClearTime);
        isFaded = false;
        if (LoadingScreen is { } opened) opened.CloseWindow();
        else CompleteWithoutScreen();
        FollowReplacedRecord();
        UIMainController.Instance.TryOpenWindowFromOpenQueue();
    }

    void EndSwitch()
    {
        if (!App.Current.Platform.IsQuiet) CollectGarbage();
        isSwitching = false;
    }

    // PERF: better here than in a cascade or a scene. The first one closes the gaps that levels leave, else the heap
    // grows by a third. The second makes what was loaded last count as old, so that the next small ones needn't go through it.
    static void CollectGarbage()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GC.Collect(1);
    }

    static void CompleteWithoutScreen()
    {
        GameController.Instance?.CompleteLoading();
        GameController.Instance?.FullCompleteLoading();
    }

    /// <summary>The way to the town that a new record asks for was dropped if it came during a switch; until then nothing is saved.</summary>
    void FollowReplacedRecord()
    {
        if (GameController.Instance is { IsResetPending: true }) LoadGarden();
    }

    Steps LoadSceneAsync()
    {
        var load = Scenes.LoadAsync(CurrentSceneName, add: CurrentSceneName == Level);
        while (!load.Done)
        {
            _asyncProgress = load.Progress;
            yield return Wait.Frame;
        }

        TellSceneChanged();
    }

    /// <summary>The town has stayed under it.</summary>
    Steps LeaveLevel()
    {
        // The level's pictures leave the graphics card before those of the town come back: once a frame was drawn without them.
        yield return Wait.EndOfFrame;
        Assets.FreeUnused();
        yield return Scenes.Unload(Level);
        yield return Wait.Frame;
        TellSceneChanged();
    }

    void TellSceneChanged()
    {
        _asyncProgress = 1;
        OnSceneChanged.Tell(LastSceneName, CurrentSceneName);
    }

    Steps LeaveOnceLoaded()
    {
        while (isSwitching) yield return Wait.Frame;
        if (IsInLevel) LoadGarden();
    }

    Steps Reload()
    {
        yield return Scenes.Unload(Level);
        yield return Run(LoadSceneAsync());
    }
}
