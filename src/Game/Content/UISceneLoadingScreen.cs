namespace Brisvale.Game;

/// <summary>Shown while a scene and its windows load.</summary>
public sealed class UISceneLoadingScreen : UIBaseWindow
{
    /// <summary>Fills with the share that is done.</summary>
    public Picture? progress;

    /// <summary>The windows are the last part of the way; after the last one the game appears from behind black.</summary>
    public void StartLoadingWindow(int current, int total)
    {
        if (total == 0) return;
        if (progress != null) progress.Fill = 0.6f + 0.4f * current / total;
        if (current < total) return;
        CloseWindow();
        if (UIMainController.Instance.GetWindow<UIBlackScreen>(UIConstants.WINDOW_BLACK_SCREEN) is { } black) black.OpenWindow(HideWindowImmediately);
    }
}
