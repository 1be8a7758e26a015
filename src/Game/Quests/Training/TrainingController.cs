using Brisvale.Game;
using Match3Engine;
using Shop;

namespace Training;

/// <summary>The training: which of its items are shown, and how far each has come.</summary>
public sealed class TrainingController : TallowSingleton<TrainingController>
{
    /// <summary>Its tab may be used.</summary>
    public bool isAvailable;

    public bool isTrainingFUEWatched;

    public TrainingSettings settings { get; private set; } = null!;

    public bool isOn => settings.isOn;

    public List<TrainingItem> trainingItems => settings.trainings;

    /// <summary>The one whose level was offered last.</summary>
    public TrainingItem? currentTrainingItem { get; set; }

    public TrainingItem? Find(string key) => trainingItems.Find(x => x.key == key);

    public List<TrainingItem> GetTrainingItems(AnimalType animalType) => trainingItems.FindAll(x => x.animalType == animalType);

    public void SetTrainingItemStatus(string key, Status status)
    {
        if (Find(key) is { } item) item.currentStatus = status;
    }

    public void UnlockTrainingItem(string key) => SetTrainingItemStatus(key, Status.unlocked);

    /// <summary>Opens the locked items whose conditions hold. What is open stays so.</summary>
    public void CheckItemsConditions()
    {
        foreach (var item in trainingItems)
            if (item is { currentStatus: Status.locked, conditions.Count: > 0 } && item.conditions.TrueForAll(x => x.Holds()))
                item.currentStatus = Status.unlocked;
    }

    /// <summary>Each under a name of its own: what is open and nobody has begun, and a cutscene that waits after the last step.</summary>
    public IEnumerable<string> GetNews()
    {
        if (!isOn || !isAvailable) yield break;
        CheckItemsConditions();
        foreach (var item in trainingItems)
        {
            if (!item.Available()) continue;
            if (item.upgrade.upgrade.currentProgress == 0) yield return $"training {item.key}";
            if (!item.upgrade.upgrade.HasStepsLeft) yield return $"trained {item.key}";
        }
    }

    public bool IsTrainingAvailable(string animalType) => Enum.TryParse<AnimalType>(animalType, ignoreCase: true, out var type) && IsTrainingAvailable(type);

    public bool IsTrainingAvailable(AnimalType animalType) => isAvailable && trainingItems.Exists(x => x.animalType == animalType && x.Available());

    public bool IsAnyTrainingAvailable() => isAvailable && trainingItems.Exists(x => x.Available());

    public bool IsAllTrainingFinished() => trainingItems.TrueForAll(x => x.Finished());

    /// <summary>The level that was loaded last has been won.</summary>
    public void TryIncreaseCurrentTrainingItemProgress() =>
        currentTrainingItem.OrNull()?.upgrade.upgrade.TryIncreaseProgressByLevelComplete(LevelLoadController.Match3Type, LevelLoadController.LevelKey, null);

    /// <summary>As for a new player.</summary>
    public void ResetItems()
    {
        currentTrainingItem = null;
        foreach (var item in trainingItems)
            (item.currentStatus, item.cutsceneState, item.upgrade.upgrade.currentProgress) = (item.status, CutsceneState.NotOpen, 0);
    }

    protected override void Init()
    {
        settings = AssetBundlesLoader.GetTrainingSettings(null, "TrainingSettings") ?? new TrainingSettings();
        ResetItems();
    }
}
