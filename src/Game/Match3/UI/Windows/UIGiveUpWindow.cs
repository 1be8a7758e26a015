using Match3Engine;

namespace Brisvale.Game;

/// <summary>Shows how far the player came, and asks whether to go on with the level or to give it up.</summary>
public abstract class UIGiveUpWindow : UIBaseWindow
{
    /// <summary>Seconds for which the warning takes no answer: a double click hasn't read it.</summary>
    const float WarningTime = 0.6f;

    double warnedAt;

    // Set by the template.
    public LevelArt art;
    public LevelKeeper keeper;
    public Transform TaskItemsContainer;

    /// <summary>Copied for each goal.</summary>
    public UICollectTaskInfo TaskItemTemplate;

    /// <summary>Tells what giving up costs.</summary>
    public SceneObject LoseAwardObj;

    /// <summary>What giving up here is.</summary>
    protected virtual LevelOutcome Outcome => LevelOutcome.Lost;

    public UIGiveUpWindow SetData(List<CollectingTask> collectingData)
    {
        UtilityTools.ClearChild(TaskItemsContainer);
        foreach (var task in collectingData) GoalRows.Add(TaskItemsContainer, TaskItemTemplate, task.TargetId).SetTwoData(task.Collected, task.Need);
        return this;
    }

    public override void OpenWindow()
    {
        LoseAwardObj.SetActive(false);
        art.Show();
        HUDController.HideHUD(UIAnimationMode.Immediate);
        base.OpenWindow();
        HUDController.ShowInventory(this, ignoreBox: true);
        keeper.Play("keeper-lose");
    }

    /// <summary>The first press tells what would be lost, if anything; the next one gives up.</summary>
    public void OnButtonCloseClick()
    {
        if (!IsWindowVisible()) return;
        if (!LoseAwardObj.Active && UILossWarning.HasLoss)
        {
            LoseAwardObj.SetActive(true);
            warnedAt = Clock.Now;
        }
        else if (!LoseAwardObj.Active || Clock.Now - warnedAt >= WarningTime)
        {
            ButtonCloseAction();
        }
    }

    /// <summary>Gives up: takes the life at once; then the player may try again with the next one.</summary>
    public void ButtonCloseAction()
    {
        if (!IsWindowVisible()) return;
        LevelTry.Current?.End(Outcome);
        CloseWindow();
        if (GameController.Instance is { } game && game.GetHearts() < 1)
        {
            game.QuitMatch3Level();
            return;
        }

        AudioAssistant.SwitchMusic2(false);
        if (LevelWindows.Get<UITryLevelAgainWindow>(UIConstants.WINDOW_TRY_LEVEL_AGAIN) is not { } again) return;
        again.OpenWindow();
        OfferHelp(again);
    }

    /// <summary>The level was given up, and the player is asked to try again.</summary>
    protected virtual void OfferHelp(UITryLevelAgainWindow again) { }
}
