using Brisvale.Game;

namespace Match3Engine;

/// <summary>Tells the goals when a level begins. When it has gone, the level goes on with its next phase.</summary>
public sealed class UITaskPanelWindow : UIBaseWindow
{
    // Set by the template.

    public LevelArt art;

    /// <summary>Holds the rows.</summary>
    public Transform LevelTasks;

    /// <summary>Copied for each goal.</summary>
    public UICollectTaskDescInfo TaskInfoTemplate;

    public SpecialEmotionController emotionController;

    /// <summary>From the opening until the next phase has begun.</summary>
    bool isShown;

    bool isTapped;

    public void SetData(List<LevelLoadController.LevelTask> tasks)
    {
        if (tasks.Count == 0) return;
        UtilityTools.ClearChild(LevelTasks);
        emotionController.DoDefaultEmotion();
        foreach (var task in tasks)
        {
            var row = Clone(TaskInfoTemplate, LevelTasks);
            row.SetIcon(task.Id);
            row.SetData(task.Id, task.Amount);
            if (emotionController.CanDoEmotion(task.Id)) emotionController.DoEmotion(task.Id);
        }
    }

    public override void OpenWindow()
    {
        (isShown, isTapped) = (true, false);
        art.Show();
        base.OpenWindow();
    }

    public void OnTapAction()
    {
        if (isTapped) return;
        isTapped = true;
        HUDController.HideTaskPanel();
    }

    public override void TryCloseWindowByEscapeButton() => OnTapAction();

    /// <summary>The panel has left the screen.</summary>
    public void OnTaskPanelDisappearComplete()
    {
        if (!isShown) return;
        isShown = false;
        // A level that was left meanwhile has no next phase.
        if (HUDController.Instance is { Host.Doomed: false } hud) hud.FUEHowToPlayPhase();
    }
}
