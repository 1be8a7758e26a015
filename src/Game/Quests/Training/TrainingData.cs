using Shop;
using Training;

namespace Brisvale.Game;

/// <summary>What the save keeps of the training: every item that has ever been shown.</summary>
public sealed class TrainingData : BaseData
{
    public bool isAvailable;
    public bool isTrainingFUEWatched;
    public List<STraining> trainings = [];

    public override void Update()
    {
        if (TrainingController.Instance is not { } training) return;
        (isAvailable, isTrainingFUEWatched) = (training.isAvailable, training.isTrainingFUEWatched);
        foreach (var item in training.trainingItems)
        {
            var saved = trainings.Find(x => x.key == item.key);
            if (saved is null && item.currentStatus != Status.unlocked) continue;
            if (saved is null) trainings.Add(saved = new STraining { key = item.key });
            (saved.status, saved.progress, saved.cutsceneState) = (item.currentStatus, item.upgrade.upgrade.currentProgress, item.cutsceneState);
        }
    }

    /// <summary>Nothing stays of the save that was played before.</summary>
    public override void Apply()
    {
        if (TrainingController.Instance is not { } training) return;
        (training.isAvailable, training.isTrainingFUEWatched) = (isAvailable, isTrainingFUEWatched);
        training.ResetItems();
        foreach (var saved in trainings)
            // Before the training opens, an item counted as open until the journal had been looked into.
            if (training.Find(saved.key) is { } item && (isAvailable || saved.progress > 0))
                (item.currentStatus, item.upgrade.upgrade.currentProgress, item.cutsceneState) =
                    (saved.status, Math.Max(0, saved.progress), saved.cutsceneState);
    }

    public sealed class STraining
    {
        public string key = "";
        public Status status;
        public int progress;
        public CutsceneState cutsceneState;
    }
}
