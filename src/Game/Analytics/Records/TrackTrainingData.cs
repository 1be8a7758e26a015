namespace Brisvale.Game;

/// <summary>A step of training.</summary>
public sealed class TrackTrainingData
{
    public string trainingId = "";
    public string actionId = "";
}
