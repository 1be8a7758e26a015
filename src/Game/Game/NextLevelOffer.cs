namespace Brisvale.Game;

/// <summary>While there is nothing to do in the town, every arrival there leads on to the next level.</summary>
public sealed class NextLevelOffer : Behaviour
{
    protected override void OnFirstFrame()
    {
        SceneLoader.OnSceneChanged += Offer;
        Run(OpenWhenFree());
    }

    protected override void OnDestroy() => SceneLoader.OnSceneChanged -= Offer;

    void Offer(string previous, string current)
    {
        if (current == SceneLoader.Town) Run(OpenWhenFree());
    }

    /// <summary>The clouds have to part, and a player without a life decides first whether to wait.</summary>
    static Steps OpenWhenFree()
    {
        var root = UIMainController.Instance;
        do yield return Wait.Frame;
        while (!IsClosed(UIConstants.WINDOW_SCENE_LOADING_SCREEN) || !IsClosed(UIConstants.POPUP_MORE_LIVES));
        UIGameWindow.Current?.OnStartMatch3ButtonClick();

        bool IsClosed(string window) => root.GetWindow(window) is not { } found || found.IsWindowCompletelyClosed();
    }
}
