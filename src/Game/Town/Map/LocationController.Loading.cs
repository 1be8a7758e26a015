namespace Brisvale.Game;

/// <summary>The parts of the town that come in bundles. Cutscenes wait for them.</summary>
public sealed partial class LocationController
{
    const string WaitingLine = "BundlesLoadingScreen";

    readonly LocationBundlesController _bundlesController = new();
    bool _inited;
    bool isWaitShown;
    bool holdsStory;

    static UISceneLoadingScreen? LoadingScreen => UIMainController.Instance.FindWindow(UIConstants.WINDOW_SCENE_LOADING_SCREEN) as UISceneLoadingScreen;

    /// <summary>At every arrival in the town; only the first one in its scene has work to do.</summary>
    public void LoadLocationAssets()
    {
        if (!_inited || !IsLinked) Load(null);
    }

    /// <param name="chapter">The location of the chapter that begins.</param>
    public void LoadLocationAssets(int chapter) => Load(chapter);

    public string GetLoadingProgressString() => _bundlesController.GetProgressString();

    public float GetLoadingProgressValue() => _bundlesController.GetProgressValue();

    public int GetBundlesTotalSize() => _bundlesController.GetBundlesTotalSize();

    void Load(int? chapter)
    {
        _inited = true;
        _bundlesController.LoadAssetsToScene(ShowLoadingScreen, OnAssetsLoad, chapter);
        if (!_bundlesController.IsLoading) return;
        holdsStory = true;
        ActionManager.Instance?.Pause(true);
    }

    void OnAssetsLoad()
    {
        LinkBuildings();
        if (isWaitShown) HideLoadingScreen();
        // The player may have begun a level meanwhile.
        if (holdsStory) ActionManager.Instance?.Pause(SceneLoader.IsInLevel);
        holdsStory = false;
    }

    void ShowLoadingScreen()
    {
        isWaitShown = true;
        UIMainController.Instance.GetWindow(WaitingLine)?.OpenWindow();
        LoadingScreen?.ChangeLoadingMode(LoadingMode.Locations);
    }

    void HideLoadingScreen()
    {
        isWaitShown = false;
        UIMainController.Instance.FindWindow(WaitingLine)?.CloseWindow();
        LoadingScreen?.ChangeLoadingMode(LoadingMode.Default);
    }
}
