using Match3Engine;

namespace Brisvale.Game;

/// <summary>The way into a level: Play in the town, the goals, Play in the level's window.</summary>
public sealed class UIFUEObjectStartMatch3 : UIFUEObject
{
    /// <summary>Seconds after which it goes on from the goals by itself.</summary>
    public float tasksShowTime = 5;

    bool tasksClickTrigger;

    UIMatch3TaskWindow TaskWindow => Guarded<UIMatch3TaskWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL);

    public override void OnOpen(UIGameFUEWindow fueWindow)
    {
        base.OnOpen(fueWindow);
        // A scene may have opened it for the player.
        if (TaskWindow.IsWindowVisible()) ShowTasks();
    }

    public void OnStartMatch3ButtonClick()
    {
        GameUI.OnStartMatch3ButtonClick();
        ShowTasks();
    }

    public void OnTasksClick()
    {
        if (tasksClickTrigger) return;
        tasksClickTrigger = true;
        SwitchStage(2);
    }

    public void OnStartLevelButtonClick()
    {
        if (!_fueWindow.IsWindowVisible()) return;
        Close();
        AnalyticsController.Instance?.TutorialStep("play_button_pushed");
        LevelLoadController.SetCurrentLevelNum();
        TaskWindow.StartLevel();
    }

    void ShowTasks()
    {
        SwitchStage(1);
        Run(LeaveTasks());
    }

    Steps LeaveTasks()
    {
        yield return Wait.Seconds(tasksShowTime);
        OnTasksClick();
    }
}
