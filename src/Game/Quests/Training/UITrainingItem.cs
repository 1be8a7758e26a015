using Brisvale.Game;

namespace Training;

/// <summary>The card of a training: its steps, and the buttons for the next one or for the cutscene.</summary>
public sealed class UITrainingItem : UIObject<TrainingItem>
{
    const string Sheet = Constants.LOCALIZATION_SHEET_TRAINING;

    /// <summary>Seconds. A second press so soon belongs to the first one: it must not buy the next step, or hit the button that came.</summary>
    const double DoublePress = 0.5;

    // Set by the template.
    public Transform iconRoot;
    public UIProgressBar progressBar;
    public Label key;
    public Label description;
    public Label currentProgress;
    public Label nextStep;
    public SceneObject progressButtonPanel;
    public SceneObject readyButtonPanel;
    public SceneObject finishedPanel;
    public Button play;
    public UIPrice price;
    public Picture back;
    public Sprite completedBack;
    public Sprite defaultBack;

    SceneObject? currentIcon;
    TrainingItem? iconOf;
    double pressedAt = double.NegativeInfinity;

    public void UpdateProgress()
    {
        var (done, need) = (Origin.upgrade.upgrade.currentProgress, Origin.upgrade.upgrade.progress);
        var finished = Origin.Finished();
        key.Text = Language.Get(Origin.key + ".Key", Sheet);
        description.Text = Language.Get(Origin.key + ".Description", Sheet);
        var step = $"{Origin.key}.Step{done + 1}";
        nextStep.Text = Language.Has(step, Sheet) ? Language.Format("NextStep", Sheet, Language.Get(step, Sheet)) : "";
        progressBar.SetData(need, done, done, false);
        currentProgress.Text = $"{done}/{need}";
        back.Sprite = finished ? completedBack : defaultBack;
        progressButtonPanel.SetActive(done < need && !finished);
        readyButtonPanel.SetActive(done >= need && !finished);
        finishedPanel.SetActive(finished);
        price.Refresh(Origin.GetCurrentPrice());
    }

    public void OnPlayButtonAction() => Press(Origin.PlayAction);

    public void OnBuyButtonAction()
    {
        Press(Origin.BuyAction);
        // The cutscene that follows the last step is no news to who stands before it.
        UINotificationController.Current?.Look(UINotificationNames.Names.TrainingNode);
    }

    public void OnPlayCutsceneButtonAction() => Press(Origin.PlayCutSceneAction);

    public void OnForcePlayCutsceneButtonAction() => Press(Origin.PlayForceCutSceneAction);

    protected override void OnOriginSet()
    {
        if (iconOf != Origin)
        {
            if (currentIcon != null) Destroy(currentIcon);
            iconOf = Origin;
            currentIcon = Origin.iconBlueprint != null ? Clone(Origin.iconBlueprint, iconRoot) : null;
        }

        UpdateProgress();
    }

    void Press(Action action)
    {
        if (Clock.RealNow - pressedAt < DoublePress) return;
        pressedAt = Clock.RealNow;
        Training.TrainingController.Instance!.isTrainingFUEWatched = true;
        action();
        UpdateProgress();
    }
}
