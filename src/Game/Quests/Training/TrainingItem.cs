using Brisvale.Game;
using Shop;

namespace Training;

public enum AnimalType
{
    tigers = 0,
    lions = 1,
    panthers = 2,
    zebras = 3,
    giraffes = 4,
    rhinos = 5,
    other = 6,
}

/// <summary>The save holds the numbers.</summary>
public enum CutsceneState
{
    NotOpen = 0,
    Finished = 1,
}

/// <summary>Something that an animal would like to learn: a few steps, then a cutscene.</summary>
public class TrainingItem : DataAsset
{
    // Set by the settings.
    [Unique] public string key = "";
    public AnimalType animalType;

    /// <summary>For a new player.</summary>
    public Status status;

    public string cutsceneName = "";
    public SceneObject? iconBlueprint;
    public UpgradableItemWithPrice upgrade = new();

    /// <summary>With any, it opens as soon as all hold.</summary>
    public List<ConditionNode> conditions = [];

    public Status currentStatus { get; set; } = Status.locked;

    public CutsceneState cutsceneState { get; set; }

    /// <summary>Of the next step; none when it can only be won.</summary>
    public Price? GetCurrentPrice() => upgrade.upgrade.currentProgress is var done && done < upgrade.prices.Count ? upgrade.prices[done] : null;

    public bool Available() => currentStatus != Status.locked && !Finished();

    public bool Finished() => cutsceneState == CutsceneState.Finished;

    /// <summary>Offers the level of the next step.</summary>
    public virtual void PlayAction() => upgrade.upgrade.PlayLevel(() => TrainingController.Instance!.currentTrainingItem = this);

    public virtual void BuyAction()
    {
        if (GetCurrentPrice() is { } price) upgrade.upgrade.TryIncreaseProgressByBuy(price, null);
    }

    /// <summary>The closing cutscene, for the first time.</summary>
    public virtual void PlayCutSceneAction()
    {
        if (Finished()) return;
        AnalyticsController.Instance?.TrackTraining(new TrackTrainingData { trainingId = key, actionId = "finished" });
        PlayCutscene();
        cutsceneState = CutsceneState.Finished;
    }

    /// <summary>The closing cutscene once more.</summary>
    public virtual void PlayForceCutSceneAction()
    {
        if (Finished()) PlayCutscene();
    }

    void PlayCutscene()
    {
        UIQuestJournalWindow.CloseIfOpen();
        SideCutscene.Play(Constants.PATH_TO_TRAINING_CUTSCENE_ACTIONS, cutsceneName);
    }
}
