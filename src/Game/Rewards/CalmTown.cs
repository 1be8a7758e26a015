namespace Brisvale.Game;

/// <summary>What comes up by itself waits until the player is looking at the town.</summary>
public static class CalmTown
{
    /// <summary>No level, no loading screen, no cutscene.</summary>
    public static bool IsNow =>
        GameController.Instance is { GameStarted: true } && !SceneLoader.IsInLevel && !SceneLoader.IsSwitching && !ActionManager.IsPlaying
        && UIGameWindow.Current != null
        && UIMainController.Instance.FindWindow(UIConstants.WINDOW_SCENE_LOADING_SCREEN)?.IsWindowCompletelyClosed() != false;

    /// <summary>At once when it is calm.</summary>
    public static void Do(Action action)
    {
        if (IsNow) action();
        else InvokeHelper.Invoke(action, Wait.Until(static () => IsNow));
    }

    public static void Open(string nameId) => Do(() => UIMainController.Instance.GetWindowSearchBundle(nameId)?.OpenWindowInQueue());
}
