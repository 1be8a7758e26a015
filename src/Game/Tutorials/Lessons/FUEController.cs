using System.Globalization;
using Brisvale.Game;
using Match3Engine.FUE;
using AppTracker;

namespace Match3Engine;

/// <summary>Plays one lesson in a level, step by step. However it ends, its step is cleared away and the controller goes.</summary>
public sealed class FUEController : Behaviour
{
    /// <summary>Seconds in which a step fades.</summary>
    const float RestoreDelay = 0.5f;

    static FUEController? running;

    List<FUEAction> actions = [];
    Action? callback;
    int index;

    /// <summary>None while no lesson runs.</summary>
    public static FUEController? fueInProgress => running == null ? null : running;

    /// <summary>The step that is played or wound down.</summary>
    public FUEAction? actionCurrent { get; private set; }

    public string currentFUE { get; private set; } = "";

    public UIMatch3FUEWindow popup { get; private set; } = null!;

    public UIFUEMaskController mask => popup.mask;

    /// <summary>The step has shown all it has, and it is the player's turn.</summary>
    public bool IsWaiting { get; set; }

    public TutorialInput? Expected => IsWaiting && popup.IsWindowVisible() ? actionCurrent.OrNull()?.Expected : null;

    /// <summary>The lesson that runs has such a step, whether its turn has come or not.</summary>
    public static bool Teaches<T>() where T : FUEAction => fueInProgress is { } lesson && lesson.actions.Exists(static x => x is T);

    /// <summary>False when it isn't played; then the callback has run.</summary>
    public bool StartTutor(string key, FUEMechanic fueMechanic, bool shouldRepeatFUE, Action onEnd)
    {
        (currentFUE, actions, callback) = (key, fueMechanic.actions, onEnd);
        var isDue = shouldRepeatFUE || Tutorials.Record?.IsFueCompleted(key) != true;
        if (!isDue || LevelWindows.Get<UIMatch3FUEWindow>(UIConstants.POPUP_MATCH3_FUE) is not { } window)
        {
            Destroy(this);
            CallFUEEnd();
            return false;
        }

        (popup, running) = (window, this);
        Run(TutorRoutine());
        return true;
    }

    /// <summary>Skips the rest. The lesson counts as done, and its steps as finished.</summary>
    public void StopFUE()
    {
        if (running != this) return;
        for (; index < actions.Count; index++) Report(AnalyticsConstants.TUTORIAL_SEQUENCE_MATCH3_FUE_FINISHED_FORMAT);
        Complete();
    }

    /// <summary>The level is over or begins anew. The lesson isn't done, and nothing follows it.</summary>
    public void Abort()
    {
        if (running != this) return;
        running = null;
        StopAll();
        actionCurrent.OrNull()?.Restore();
        actionCurrent = null;
        Destroy(this);
    }

    /// <summary>Lets the level begin, once.</summary>
    public void CallFUEEnd()
    {
        var onEnd = callback;
        callback = null;
        onEnd?.Invoke();
    }

    protected override void OnLateTick() => actionCurrent.OrNull()?.Follow();

    /// <summary>With the scene, the board is gone too.</summary>
    protected override void OnDestroy() => actionCurrent.OrNull()?.Release();

    /// <summary>No window of the level is open, or about to be.</summary>
    static bool MayTeach() => SessionAssistant.IsPlaying && !ControlAssistant.IsLocked;

    Steps TutorRoutine()
    {
        while (!FieldCamera.IsFieldShown) yield return Wait.Frame;
        for (; index < actions.Count; index++)
        {
            while (!MayTeach()) yield return Wait.Frame;
            var step = actionCurrent = actions[index];
            step.Begin(this);
            step.SetSceneBeforAction();
            Report(AnalyticsConstants.TUTORIAL_SEQUENCE_MATCH3_FUE_STARTED_FORMAT);
            // No box comes over a board that still falls.
            yield return FUEAction.UntilAtRest();
            yield return Run(step.PlayAction());
            IsWaiting = !step.IsMoot;
            if (IsWaiting) yield return Run(step.GetActionFinishCondition().Wait());
            IsWaiting = false;
            yield return Run(step.SetSceneDefault(RestoreDelay));
            actionCurrent = null;
            Report(AnalyticsConstants.TUTORIAL_SEQUENCE_MATCH3_FUE_FINISHED_FORMAT);
        }

        Complete();
    }

    void Complete()
    {
        Abort();
        SaveTutor();
        CallFUEEnd();
    }

    void SaveTutor()
    {
        Tutorials.Record?.SaveFue(currentFUE);
        AppTrackerController.Instance?.TrackTutorialCompletedEvents();
    }

    void Report(string format) => AnalyticsController.Instance?.TutorialStep(string.Format(CultureInfo.InvariantCulture, format, currentFUE, index + 1));
}
