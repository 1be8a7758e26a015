namespace Brisvale.Game;

/// <summary>What comes up by itself waits until the player is looking at the town.</summary>
public static class CalmTown
{
    /// <summary>Seconds of peace before a note that goes by itself.</summary>
    const float Peace = 2;

    /// <summary>What waits, each with the test for the record that it belongs to.</summary>
    static readonly Dictionary<Action, Func<bool>> Waiting = [];

    /// <summary>No level, no loading screen, no cutscene, and no question which town goes on.</summary>
    public static bool IsNow =>
        GameController.Instance is { GameStarted: true, IsResetPending: false } && !SceneLoader.IsInLevel && !SceneLoader.IsSwitching && !ActionManager.IsPlaying
        && UIGameWindow.Current != null && !GameServer.Instance.IsAskingForSave
        && UIMainController.Instance.FindWindow(UIConstants.WINDOW_SCENE_LOADING_SCREEN)?.IsWindowCompletelyClosed() != false;

    /// <summary>Nor any window, nor a moment between two that belong together, nor a word about a gift that one would cover.</summary>
    public static bool IsFree =>
        IsNow && UIMainController.Instance.IsScreenFree() && !GameController.Instance!.IsShowingTogether && !UIGameWindow.Current!.notificationsPanel.heartsNotificationElement.IsTelling;

    /// <summary>Nor more to come of what a morning or a win brings.</summary>
    public static bool IsQuiet => IsFree && GameController.Instance is { IsShowingWin: false, IsArriving: false };

    /// <summary>At once when it is calm. When another record takes over before, it is dropped.</summary>
    public static void Do(Action action)
    {
        if (IsNow) action();
        else Later(action, Wait.Until(static () => IsNow));
    }

    /// <summary>
    /// For a scene, or a window that one leads to: at its end the player may already have opened another one. Also for what moves the view or
    /// points at something there. Never runs inside this call.
    /// </summary>
    public static void Follow(Action action) => Later(action, Wait.Until(static () => IsQuiet));

    /// <summary>For a window that has to come though nobody waits for it, such as a server's late answer.</summary>
    public static void Owe(Action open) => Follow(() => GameController.Instance!.OpenOwed(open));

    /// <summary>For a note that goes by itself: whatever else is due comes first, so that nothing covers it.</summary>
    public static void Tell(Action action) => Later(action, Wait.Held(static () => IsQuiet, Peace));

    public static void Open(string nameId) => Do(() => UIMainController.Instance.GetWindowSearchBundle(nameId)?.OpenWindowInQueue());

    /// <summary>Unless another record has taken over by then. What waits already, the same method of the same object, isn't taken twice.</summary>
    static void Later(Action action, Wait wait)
    {
        foreach (var (other, stands) in Waiting)
            if (!stands())
                Waiting.Remove(other);
        var isWanted = GameController.WhileRecordStands();
        if (!Waiting.TryAdd(action, isWanted)) return;
        InvokeHelper.Invoke(() =>
        {
            if (!isWanted()) return;
            Waiting.Remove(action);
            action();
        }, wait);
    }
}
