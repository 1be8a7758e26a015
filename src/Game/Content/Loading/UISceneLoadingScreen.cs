using System.Linq;

namespace Brisvale.Game;

/// <summary>
/// Covers every switch of scenes, with a hint to read and how far it is: at the start with the title's picture, later with clouds.
/// Its closing starts the town or the level.
/// </summary>
public sealed class UISceneLoadingScreen : UIBaseWindow, ILocalize
{
    /// <summary>On the way into the town its scene takes this share, its windows the rest.</summary>
    const float ShareOfScene = 0.6f;

    /// <summary>How much of the way to the true value the bar goes in each frame.</summary>
    const float Following = 0.2f;

    const float ArrivalSeconds = 0.2f;

    // Set by the template.
    public Picture progressBar;

    /// <summary>All that is written on the clouds.</summary>
    public UiGroup texts;

    public Label loadingTextElement;
    public Label hintTextElement;
    public Label hintTextElementMatch3;
    public Label resourceText1Element;
    public Label resourceText2Element;

    /// <summary>The title's picture, with the hint of the start.</summary>
    public SceneObject bgEnterZoo;

    /// <summary>The clouds' hint, and the picture that goes with it.</summary>
    public SceneObject tooltipContainer;

    public Picture tooltipPicture;

    /// <summary>Keys of the sheet "Common": for the clouds, and for the start.</summary>
    public string[] hintTextKeys = [], startHintTextKeys = [];

    /// <summary>One for each hint of the clouds.</summary>
    public Sprite[] tooltipPictures = [];

    /// <summary>For each hint of the clouds, the level that the player has to have reached to know what it speaks of.</summary>
    public int[] hintLevels = [];

    readonly Dictionary<LoadingMode, BaseLoadingMode> _loadingModes = new()
    {
        [LoadingMode.Default] = new DefaultLoadingMode(),
        [LoadingMode.Resources] = new ResourcesLoadingMode(),
        [LoadingMode.Locations] = new LocationsLoadingMode(),
    };

    LoadingMode mode;
    Action? loadingSimpleCallback;
    float progress;
    (int Percent, int Dots) shown = (-1, 0);

    /// <summary>Since the HUD began to make its windows, the bar follows that.</summary>
    bool showingWindow;

    /// <summary>It shows the title's picture, not the clouds.</summary>
    bool firstEnterFlag;

    /// <summary>The clouds have closed.</summary>
    public event Action? OnCloudEnterComplete;

    /// <summary>None while it is closed or closing.</summary>
    public static UISceneLoadingScreen? Visible => Made is { } screen && screen.IsWindowVisible() ? screen : null;

    /// <summary>Nothing of it is on the screen.</summary>
    public static bool IsGone => Made is not { } screen || screen.IsWindowCompletelyClosed();

    /// <summary>The scene that is loaded; set before the screen opens.</summary>
    public string SceneName { get; set; } = "";

    /// <summary>The HUD isn't through with its windows yet.</summary>
    public bool IsLoadingWindows { get; private set; }

    static int ReachedLevel => StorageController.HasInstance ? StorageController.Instance!.Progress.MaxMatch3Level : 1;

    static UISceneLoadingScreen? Made =>
        UIMainController.HasInstance ? UIMainController.Instance.FindWindow(UIConstants.WINDOW_SCENE_LOADING_SCREEN) as UISceneLoadingScreen : null;

    public override void OpenWindow()
    {
        if (IsWindowVisible()) return;
        SetUIBeforeOpen(overTitle: false);
        base.OpenWindow();
    }

    /// <summary>At once, and with the same picture, so that only the buttons give way to the bar.</summary>
    public void OpenOverTitle()
    {
        SetUIBeforeOpen(overTitle: true);
        Transform.ToFront();
        ShowWindowImmediately();
    }

    /// <summary>Covers the screen only as long as it takes to run the action.</summary>
    public void OpenWindowWithCallback(Action callback)
    {
        loadingSimpleCallback = callback;
        OpenWindow();
    }

    public override void CloseWindow()
    {
        if (!IsWindowVisible()) return;
        base.CloseWindow();
        GameController.Instance?.CompleteLoading();
        if (!SceneLoader.IsInLevel) UIAcceptTermsPopup.OpenIfDue();
    }

    public override void SwitchState(WindowState state)
    {
        var before = CurrentState;
        base.SwitchState(state);
        if (before == WindowState.OpenAnimation && state == WindowState.Open) OnCloudEnterComplete?.Invoke();
        if (before == WindowState.Closed || state != WindowState.Closed) return;
        // The pictures of the scene that was left.
        Assets.FreeUnused();
        GameController.Instance?.FullCompleteLoading();
    }

    public void ChangeLoadingMode(LoadingMode loadingMode) => mode = loadingMode;

    /// <summary>The bar begins anew, for downloads.</summary>
    public void StartProgress()
    {
        ChangeLoadingMode(LoadingMode.Resources);
        resourceText1Element.Text = RewardTexts.Get("LoadingScreen.ResourcesLoading");
        Show(0);
    }

    public void StopResourceBeforeLoadingScene()
    {
        if (mode == LoadingMode.Default) return;
        ChangeLoadingMode(LoadingMode.Default);
        (resourceText1Element.Text, resourceText2Element.Text) = (RewardTexts.Get("LoadingScreen.Loading"), "");
        Show(0);
    }

    /// <summary>The windows of the town are the last part of the way into it.</summary>
    public void StartLoadingWindow(int current, int total)
    {
        if (total == 0 || !IsWindowVisible()) return;
        (showingWindow, IsLoadingWindows) = (true, current < total);
        Show(ShareOfScene + (1 - ShareOfScene) * current / total);
    }

    /// <summary>The bar runs to its end before the clouds part. A load so short that it isn't even seen goes on at once.</summary>
    public Steps Arrive()
    {
        showingWindow = true;
        if (texts.Alpha > 0) yield return Tween.Value(progress, 1, ArrivalSeconds, Show, progressBar);
        Show(1);
    }

    /// <summary>The end of the start: the town appears from behind black.</summary>
    public void LaterShowEnterGame()
    {
        StartLoadingWindow(1, 1);
        AnalyticsController.Instance?.NewUserEvent("PlaynFbConnectScene");
        if (UIMainController.Instance.GetWindow<UIBlackScreen>(UIConstants.WINDOW_BLACK_SCREEN) is { } black) black.OpenWindow(HideSelfImmediately);
        else HideSelfImmediately();
        AnalyticsController.Instance?.NewUserEvent("PlayBtnClick");
    }

    public void ShowRandomHintText()
    {
        var keys = firstEnterFlag ? startHintTextKeys : hintTextKeys;
        var known = keys.Where((_, i) => firstEnterFlag || i >= hintLevels.Length || hintLevels[i] <= ReachedLevel).ToArray();
        if (known.Length == 0) return;
        var chosen = FreshText.Draw(known, firstEnterFlag ? "readStartHints" : "readHints");
        hintTextElement.Text = hintTextElementMatch3.Text = Language.Get(chosen, Constants.LOCALIZATION_SHEET_COMMON);
        var picture = Array.IndexOf(keys, chosen);
        if (!firstEnterFlag && picture < tooltipPictures.Length) tooltipPicture.Sprite = tooltipPictures[picture];
    }

    public void OnLanguageSwitch()
    {
        if (IsWindowVisible()) ShowRandomHintText();
    }

    /// <summary>Nobody leaves in the middle of a switch.</summary>
    public override void TryCloseWindowByEscapeButton() { }

    protected override void OnTick()
    {
        if (loadingSimpleCallback is { } callback && IsWindowCompletelyOpen())
        {
            loadingSimpleCallback = null;
            // Also after an error, else it would cover the game for good.
            callback.Tell();
            CloseWindow();
        }

        if (!IsWindowVisible()) return;
        var source = _loadingModes[mode];
        var target = showingWindow ? progress : source.GetProgressValue() * (firstEnterFlag && mode == LoadingMode.Default ? ShareOfScene : 1);
        // Each download begins at 0 again.
        Show(target < progress && mode != LoadingMode.Default ? target : Num.Lerp(progress, Math.Max(progress, target), Following));
        if (mode != LoadingMode.Default) resourceText2Element.Text = source.GetProgressText();
    }

    void SetUIBeforeOpen(bool overTitle)
    {
        (firstEnterFlag, showingWindow, IsLoadingWindows, mode) = (overTitle, false, false, LoadingMode.Default);
        bgEnterZoo.SetActive(overTitle);
        tooltipContainer.SetActive(!overTitle);
        resourceText1Element.Text = resourceText2Element.Text = "";
        Show(0);
        ShowRandomHintText();
    }

    void HideSelfImmediately()
    {
        var root = UIMainController.Instance;
        GameController.Instance?.CompleteLoading();
        HideWindowImmediately();
        UIGameWindow.Current?.PreloadChildsMatch3UI();
        UIAcceptTermsPopup.OpenIfDue();
        root.FindWindow(UIConstants.WINDOW_BLACK_SCREEN)?.Transform.ToFront();
    }

    void Show(float value)
    {
        progressBar.Fill = progress = value;
        // The dots move on while the start waits for a server, and the bar stands still.
        var now = (Percent: (int)MathF.Round(value * 100), Dots: (int)Clock.Now % 4);
        if (now == shown) return;
        shown = now;
        loadingTextElement.Text = RewardTexts.Get("LoadingScreen.Percent", now.Percent) + now.Dots switch { 0 => "", 1 => ".", _ => "..." };
    }
}
