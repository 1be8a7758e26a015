using System.Runtime.CompilerServices;

namespace Brisvale.Game;

/// <summary>What comes up by itself waits until the player is looking at the town.</summary>
public static class CalmTown
{
    /// <summary>Longer than the gap between two windows that belong together.</summary>
    const float FreeSeconds = 1;

    /// <summary>Whose actions are waiting for a free screen, with the test for the record that they belong to.</summary>
    static readonly ConditionalWeakTable<object, Tuple<Action, Func<bool>>> Waiting = [];

    /// <summary>No level, no loading screen, no cutscene.</summary>
    public static bool IsNow =>
        GameController.Instance is { GameStarted: true, IsResetPending: false } && !SceneLoader.IsInLevel && !SceneLoader.IsSwitching && !ActionManager.IsPlaying
        && UIGameWindow.Current != null
        && UIMainController.Instance.FindWindow(UIConstants.WINDOW_SCENE_LOADING_SCREEN)?.IsWindowCompletelyClosed() != false;

    /// <summary>Nor any window, nor a moment between two that belong together, nor a word about a gift that one would cover.</summary>
    public static bool IsFree =>
        IsNow && UIMainController.Instance.IsScreenFree() && !GameController.Instance!.IsShowingTogether && !UIGameWindow.Current!.notificationsPanel.heartsNotificationElement.IsTelling;

    /// <summary>Nor more to come of what a morning or a win brings.</summary>
    public static bool IsQuiet => IsFree && GameController.Instance is { IsShowingWin: false, IsMorning: false };

    /// <summary>At once when it is calm. When another record takes over before, it is dropped.</summary>
    public static void Do(Action action) => When(static () => IsNow, action);

    /// <summary>For what only moves the view or points at something there: it doesn't take it from a scene, nor from a window that shows something there.</summary>
    public static void Look(Action action) => When(static () => IsFree && GameController.Instance is { IsMorning: false }, action);

    /// <summary>For a window that a scene leads to: at its end the player may already have opened another one.</summary>
    public static void Follow(Action action) => When(static () => IsQuiet, action);

    /// <summary>For a window that has to come though nobody waits for it, such as a server's late answer.</summary>
    public static void Owe(Action open) => Follow(() => GameController.Instance!.OpenOwed(open));

    /// <summary>For a note that goes by itself: whatever else is due comes first, so that nothing covers it.</summary>
    public static void Tell(Action action) => Later(action, Wait.Held(static () => IsQuiet, 2 * FreeSeconds));

    /// <summary>
    /// For what comes by itself and takes the whole screen: it also waits for all windows, and for what a morning or a win brings. When these
    /// were enough it is dropped: it has a button, or is due again after the next level.
    /// </summary>
    /// <param name="action">Never runs inside this call.</param>
    /// <param name="once">While an action of this owner waits, further ones are dropped.</param>
    public static void DoWhenFree(Action action, object once)
    {
        if (Waiting.TryGetValue(once, out var asked) && asked.Item2()) return;
        var isWanted = GameController.WhileRecordStands();
        Waiting.AddOrUpdate(once, new(action, isWanted));
        InvokeHelper.Invoke(() =>
        {
            if (!isWanted() || !Waiting.Remove(once)) return;
            GameController.Instance!.OpenUnasked(action);
        }, Wait.Held(static () => IsQuiet, FreeSeconds));
    }

    /// <summary>One of those who wait for a free screen has its turn now. The caller knows that nothing else is coming.</summary>
    public static void DoNext()
    {
        foreach (var (owner, (action, isWanted)) in Waiting)
        {
            Waiting.Remove(owner);
            if (!isWanted()) continue;
            action();
            return;
        }
    }

    /// <summary>Drops whatever is waiting for a free screen.</summary>
    public static void Forget() => Waiting.Clear();

    public static void Open(string nameId) => Do(() => UIMainController.Instance.GetWindowSearchBundle(nameId)?.OpenWindowInQueue());

    static void When(Func<bool> isReady, Action action)
    {
        if (isReady()) action();
        else Later(action, Wait.Until(isReady));
    }

    /// <summary>Unless another record has taken over by then.</summary>
    static void Later(Action action, Wait wait)
    {
        var isWanted = GameController.WhileRecordStands();
        InvokeHelper.Invoke(() =>
        {
            if (isWanted()) action();
        }, wait);
    }
}
