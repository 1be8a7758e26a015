namespace Brisvale.Game;

/// <summary>Covers every switch between town and levels, with a hint to read and how far it is.</summary>
public sealed class UISceneLoadingScreen : UIBaseWindow
{
    /// <summary>A scene takes this share of the way, its windows the rest.</summary>
    const float ShareOfScene = 0.6f;

    /// <summary>How much of the way to the true value the bar goes in each frame.</summary>
    const float Following = 0.2f;

    /// <summary>A new player is asked to accept the terms once the town shows.</summary>
    public static bool ShowTerms;

    // Set by the template.
    public Picture? progressBar;
    public Label? loadingTextElement;
    public Label? hintTextElement;

    /// <summary>Keys of the sheet "Common".</summary>
    public string[] hintTextKeys = [];

    Action? loadingSimpleCallback;
    float progress;
    int shownPercent = -1;
    bool loadsWindows;

    /// <summary>The scene that is loaded; set before the screen opens.</summary>
    public string SceneName { get; set; } = "";

    public override void OpenWindow()
    {
        base.OpenWindow();
        Show(0);
        ShowRandomHintText();
    }

    /// <summary>Covers the screen only as long as it takes to run the action.</summary>
    public void OpenWindowWithCallback(Action callback)
    {
        loadingSimpleCallback = callback;
        OpenWindow();
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        if (GameController.Instance is { } game) game.CompleteLoading();
    }

    /// <summary>The windows of the town are the last part of the way; after the last one the town appears from behind black.</summary>
    public void StartLoadingWindow(int current, int total)
    {
        if (total == 0) return;
        loadsWindows = true;
        Show(ShareOfScene + (1 - ShareOfScene) * current / total);
        if (current < total) return;
        loadsWindows = false;
        CloseWindow();
        if (UIMainController.Instance.GetWindow<UIBlackScreen>(UIConstants.WINDOW_BLACK_SCREEN) is { } black) black.OpenWindow(HideWindowImmediately);
    }

    public void ShowRandomHintText()
    {
        if (hintTextElement == null || hintTextKeys.Length == 0) return;
        hintTextElement.Text = Language.Get(hintTextKeys[Rand.Looks.Int(0, hintTextKeys.Length)], Constants.LOCALIZATION_SHEET_COMMON);
    }

    /// <summary>Nobody leaves in the middle of a switch.</summary>
    public override void TryCloseWindowByEscapeButton() { }

    protected override void OnTick()
    {
        if (loadingSimpleCallback is { } callback && IsWindowCompletelyOpen())
        {
            loadingSimpleCallback = null;
            callback();
            CloseWindow();
        }

        if (!loadsWindows && IsWindowVisible()) Show(Num.Lerp(progress, ShareOfScene * SceneLoader.GetSceneLoadingProgressValue(), Following));
    }

    void Show(float value)
    {
        progress = value;
        if (progressBar != null) progressBar.Fill = value;
        var percent = (int)MathF.Round(value * 100);
        if (loadingTextElement == null || percent == shownPercent) return;
        shownPercent = percent;
        loadingTextElement.Text = $"Loading({percent}%)";
    }
}
