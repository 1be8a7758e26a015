namespace Brisvale.Game;

/// <summary>The scenes that belong to no quest.</summary>
public sealed partial class ActionManager
{
    /// <summary>Greets the player by name.</summary>
    public QuestObject? InputDialogStageLevel7;

    /// <summary>Asks for the name.</summary>
    public QuestObject? InputDialogStageLevel8;

    public QuestObject? ShowFirstOpenDebris;

    /// <param name="userInput">The name is known, or comes from the social network.</param>
    public Steps StartInputDialogStageLevel8(bool userInput)
    {
        if (StorageController.Instance is not { } storage) yield break;
        storage.Progress.EverShowInputDialog = true;
        // PENDING(scenes): the level of the start nodes, the wait for the profile
        PlayBeside(userInput ? InputDialogStageLevel7 : InputDialogStageLevel8);
    }

    void PlayBeside(QuestObject? asset)
    {
        if (Build(asset) is not [var first, ..] stages) return;
        StageQueue.AddRange(stages);
        first.Start();
        IsRunning = true;
    }
}
