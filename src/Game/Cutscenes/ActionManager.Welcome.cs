namespace Brisvale.Game;

/// <summary>The scenes that belong to no quest.</summary>
public sealed partial class ActionManager
{
    /// <summary>Seconds; the greeting comes with or without the profile.</summary>
    const float ProfilePatience = 5;

    /// <summary>Greets the player by name.</summary>
    public QuestObject? InputDialogStageLevel7;

    /// <summary>Asks for the name.</summary>
    public QuestObject? InputDialogStageLevel8;

    public QuestObject? ShowFirstOpenDebris;

    /// <summary>Asks the social network who the player is, and gives a test for the answer's arrival; none without a login.</summary>
    public Func<Func<bool>?>? RequestProfile { get; set; } = static () =>
    {
        FacebookActions.SendUserProfile(forceUpdate: false);
        return FacebookActions.IsFacebookLoggedIn() ? static () => !FacebookActions.userProfileIsEmpty() : null;
    };

    /// <param name="userInput">The name is known, or comes from the social network.</param>
    public Steps StartInputDialogStageLevel8(bool userInput)
    {
        if (StorageController.Instance is not { } storage) yield break;
        AimStartNodes(InputDialogStageLevel7, storage.Progress);
        AimStartNodes(InputDialogStageLevel8, storage.Progress);
        storage.Progress.EverShowInputDialog = true;
        if (userInput && RequestProfile?.Invoke() is { } hasProfile)
        {
            var giveUp = Clock.RealNow + ProfilePatience;
            while (!hasProfile() && Clock.RealNow < giveUp) yield return Wait.Frame;
        }

        Append(userInput ? InputDialogStageLevel7 : InputDialogStageLevel8);
    }

    public void ShowFirstOpenDebrisDialog()
    {
        UICharacterDialogueWindow.showFlag = true;
        Append(ShowFirstOpenDebris);
    }

    /// <summary>A welcome that leads into a level leads into the player's next one.</summary>
    static void AimStartNodes(QuestObject? asset, ProgressData progress)
    {
        if (asset is not { stage: [var first, ..] }) return;
        foreach (var node in first.action)
            if (node is StartMatch3Node start)
                start.Level = progress.Match3Level = progress.NewestLevel;
    }

    void Append(QuestObject? asset)
    {
        if (Build(asset) is not { Count: > 0 } stages) return;
        StageQueue.AddRange(stages);
        // Two scenes at once would share one dialogue window.
        if (!IsRunning) Start();
    }
}
