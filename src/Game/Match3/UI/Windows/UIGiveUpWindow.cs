using Match3Engine;

namespace Brisvale.Game;

/// <summary>Shows how far the player came, and asks whether to go on with the level or to give it up.</summary>
public abstract class UIGiveUpWindow : UIBaseWindow
{
    /// <summary>Seconds for which the window, and then its warning, takes no yes: a double click hasn't read it.</summary>
    const float WarningTime = 0.6f;

    double askedAt;

    // Set by the template.
    public LevelArt art;
    public LevelKeeper keeper;
    public Transform TaskItemsContainer;

    /// <summary>Copied for each goal.</summary>
    public UICollectTaskInfo TaskItemTemplate;

    /// <summary>Tells what giving up costs.</summary>
    public SceneObject LoseAwardObj;

    /// <summary>What lies below the warning. While the window fades, both would be read.</summary>
    public SceneObject[] belowWarning = [];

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
        ShowWarning(false);
        askedAt = Clock.Now;
        art.Show();
        HUDController.HideHUD(UIAnimationMode.Immediate);
        base.OpenWindow();
        HUDController.ShowInventory(this, ignoreBox: true);
        keeper.Play("keeper-lose");
    }

    /// <summary>Gives up, unless the player hasn't been told yet what would be lost.</summary>
    public void OnButtonCloseClick()
    {
        if (!IsWindowVisible()) return;
        if (!LoseAwardObj.Active && UILossWarning.HasLoss) Warn();
        else if (Clock.Now - askedAt >= WarningTime) ButtonCloseAction();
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

    /// <summary>Shows what would be lost, if anything.</summary>
    protected void Warn()
    {
        ShowWarning(UILossWarning.HasLoss);
        askedAt = Clock.Now;
    }

    protected void ShowWarning(bool shown)
    {
        LoseAwardObj.SetActive(shown);
        foreach (var part in belowWarning) part.SetActive(!shown);
    }

    /// <summary>The level was given up, and the player is asked to try again.</summary>
    protected virtual void OfferHelp(UITryLevelAgainWindow again) { }
}
