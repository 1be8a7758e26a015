using Brisvale.Game;

namespace Training;

/// <summary>All there is to learn, and when the training opens.</summary>
public sealed class TrainingSettings : DataAsset
{
    /// <summary>While it is off, the journal leaves the training's tab as its template has it.</summary>
    public bool isOn;

    [Names(typeof(Quest))] public string questIDToUnlockTraining = "";
    public string trainingFUEName = "open_training";
    public List<TrainingItem> trainings = [];
}
