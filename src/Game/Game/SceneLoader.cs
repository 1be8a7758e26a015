namespace Brisvale.Game;

/// <summary>
/// Moves the player between town and levels, behind the loading screen. A level is laid over the town, which stays as it
/// is meanwhile. Lives from the first scene to the end of the app.
/// </summary>
public sealed class SceneLoader : TallowSingleton<SceneLoader>
{
    public const string Start = "SplashScreen";
    public const string Town = "MapScene";
    public const string Level = "Match3Scene";

    /// <summary>What LastSceneName says while the town is entered for the first time.</summary>
    public const string FirstEntry = "SplashScene";

    const float FadeTime = 0.6f;

    static float _asyncProgress;

    /// <summary>From the request until the loading screen closes; others are dropped meanwhile.</summary>
    bool isSwitching;

    /// <summary>The scenes left and entered, when a switch is complete.</summary>
    public static event Action<string, string>? OnSceneChanged;

    public static bool IsInLevel => Instance is { } loader && loader.CurrentSceneName == Level;

    /// <summary>Another scene is on its way.</summary>
    public static bool IsSwitching => Instance is { isSwitching: true };

    public string LastSceneName { get; private set; } = Start;

    public string CurrentSceneName { get; private set; } = "";

    static UISceneLoadingScreen? LoadingScreen =>
        UIMainController.HasInstance ? UIMainController.Instance.GetWindow(UIConstants.WINDOW_SCENE_LOADING_SCREEN) as UISceneLoadingScreen : null;

    /// <summary>Of the load under way, from 0 to 1.</summary>
    public static float GetSceneLoadingProgressValue() => _asyncProgress;

    /// <summary>The first entry into the town.</summary>
    public void ContinueStartGame()
    {
        LastSceneName = FirstEntry;
        CurrentSceneName = Town;
        Run(LoadSceneAsync());
    }

    /// <summary>Starts the level that LevelLoadController holds; without a life the player is asked to wait or pay.</summary>
    /// <param name="fromMatch3">From inside a level.</param>
    /// <param name="showHud">The town's HUD comes back first.</param>
    public void TryStartMatch3(bool fromMatch3, bool showHud)
    {
        if (GameController.Instance is not { } game) return;
        if (showHud) UIGameWindow.Current?.ShowHUD();
        if (game.GetHearts() > 0)
        {
            StorageController.Instance!.SaveAll(fromMatch3);
            if (FadeManager.Instance != null) FadeManager.Instance.Fade(true, FadeTime);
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

    /// <summary>Back to the town.</summary>
    public void LoadGarden() => Load(Town);

    /// <summary>The same for a level that can't be played; it may still be on its way in.</summary>
    public void LeaveBrokenLevel() => Run(LeaveOnceLoaded());

    protected override void Init() => Scenes.Keep(Host);

    void Load(string name)
    {
        if (isSwitching || name == CurrentSceneName) return;
        LastSceneName = CurrentSceneName;
        CurrentSceneName = name;
        // Until the town is back, its state isn't whole.
        if (LastSceneName == Level && StorageController.Instance is { } storage) storage.WaitForReapply = true;
        Switch(LoadSceneAsync());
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
            while (!screen.IsWindowCompletelyOpen()) yield return Wait.Frame;
        }

        yield return Run(load);
        // Better here than in the middle of a cascade.
        if (!App.Current.Platform.IsQuiet) GC.Collect();
        isSwitching = false;
        if (FadeManager.Instance != null) FadeManager.Instance.Fade(false, FadeTime);
        if (LoadingScreen is { } opened) opened.CloseWindow();
        else if (GameController.Instance is { } game) game.CompleteLoading();
    }

    /// <summary>From a level back to the town only the level goes.</summary>
    Steps LoadSceneAsync()
    {
        if (LastSceneName == Level)
        {
            yield return Scenes.Unload(Level);
        }
        else
        {
            var load = Scenes.LoadAsync(CurrentSceneName, add: CurrentSceneName == Level);
            while (!load.Done)
            {
                _asyncProgress = load.Progress;
                yield return Wait.Frame;
            }
        }

        _asyncProgress = 1;
        OnSceneChanged?.Invoke(LastSceneName, CurrentSceneName);
    }

    Steps LeaveOnceLoaded()
    {
        while (isSwitching) yield return Wait.Frame;
        LoadGarden();
    }

    Steps Reload()
    {
        yield return Scenes.Unload(Level);
        yield return Run(LoadSceneAsync());
    }
}
