using Brisvale.Game;

namespace Match3Engine;

/// <summary>
/// How a level begins, once for each start: the camera draws near, the goals are shown, a tutorial may run, then the
/// player's boosters arrive. The board stays locked until then.
/// </summary>
public sealed partial class HUDController
{
    const float GoalsTime = 1.5f;

    /// <summary>While it shows the goals.</summary>
    static UITaskPanelWindow? _taskPanelWindow;

    /// <summary>How far the beginning of the level has come.</summary>
    public enum GameStagePhase
    {
        None = 0,
        SessionAssistantStart = 2,
        StageZoomIn = 3,
        NpcEnterStage = 4,
        FUEHowToPlay = 5,
        BoostersUserBoughtEntering = 6,
        ShowTaskPanel = 8,
    }

    public static GameStagePhase CurrentStagePhase { get; set; }

    /// <summary>The player tapped the goals, or their time is over.</summary>
    public static void HideTaskPanel()
    {
        if (_taskPanelWindow.OrNull() is not { } window) return;
        _taskPanelWindow = null;
        window.CloseWindow();
    }

    /// <summary>The loading screen is gone.</summary>
    public void StageZoomInPhase()
    {
        CurrentStagePhase = GameStagePhase.StageZoomIn;
        InvokeHelper.Invoke(FieldCamera.ShowField, 0);
    }

    /// <summary>The goals are gone.</summary>
    public void FUEHowToPlayPhase()
    {
        CurrentStagePhase = GameStagePhase.FUEHowToPlay;
        ShowWin();
        var attempt = LevelTry.Current!;
        attempt.ReleaseEntry();
        SessionAssistant.main.StartFUE(() =>
        {
            if (attempt == null || attempt.Outcome is not null) return;
            attempt.HoldEntry();
            BoostersUserBoughtEnteringPhase();
        });
    }

    static void BoostersUserBoughtEnteringPhase()
    {
        CurrentStagePhase = GameStagePhase.BoostersUserBoughtEntering;
        SessionAssistant.main.SetBoostersStepper(SessionAssistant.logic!);
    }

    /// <summary>The camera is half way.</summary>
    void NpcEnterStagePhase()
    {
        // The board is also revealed when a paused level goes on.
        if (CurrentStagePhase is not (GameStagePhase.StageZoomIn or GameStagePhase.SessionAssistantStart)) return;
        CurrentStagePhase = GameStagePhase.NpcEnterStage;
        Run(ShowNPCDialogue(LevelLoadController.loadedLevelNum));
    }

    Steps ShowNPCDialogue(int level)
    {
        yield return Run(LevelDialogue.Play(level, StartOrEnd.Start));
        ShowTaskPanelPhase();
    }

    void ShowTaskPanelPhase()
    {
        // The player has left already.
        if (LevelTry.Current is { Outcome: not null }) return;
        CurrentStagePhase = GameStagePhase.ShowTaskPanel;
        if (UIMainController.Instance.GetWindow<UITaskPanelWindow>(UIConstants.WINDOW_TASK_PANEL) is not { } window)
        {
            FUEHowToPlayPhase();
            return;
        }

        _taskPanelWindow = window;
        window.SetData(LevelLoadController.GetTasks(LevelLoadController.currFieldData!));
        window.OpenWindow();
        InvokeHelper.Invoke(HideTaskPanel, GoalsTime);
    }
}
