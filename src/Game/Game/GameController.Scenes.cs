using Match3Engine;

namespace Brisvale.Game;

public sealed partial class GameController
{
    /// <summary>Runs once, at the next arrival in the town.</summary>
    public Action? OnGardenLoaded;

    /// <summary>Back in the town from a level: whether it was won. None for who left before the first move.</summary>
    public event Action<bool?>? OnMatch3Completed;

    /// <summary>The game runs on another record now.</summary>
    public event Action? OnSoftReset;

    /// <summary>How the level in play has ended; none while it hasn't, or was only looked at.</summary>
    bool? isLevelWon;

    Routine? storyHold;

    /// <summary>What the player has to know before the story goes on.</summary>
    Action? prologue;

    /// <summary>The town has been shown in this run.</summary>
    public bool InitLoad { get; private set; }

    /// <summary>Leaves the level for the town.</summary>
    public void QuitMatch3Level()
    {
        LevelTry.Current?.End(LevelOutcome.Left);
        HUDController.HideHUD();
        HUDController.HideInventory();
        HUDController.HideTaskPanel();
        Match3LevelStarted(false);
        Storage.SaveAll(fromMatch3: true);
        if (SceneLoader.IsInLevel) SceneLoader.Instance!.LoadGarden();
    }

    /// <summary>The loading screen closes.</summary>
    public void CompleteLoading()
    {
        if (!GameStarted) return;
        if (!SceneLoader.IsInLevel) CompleteLoadingTown();
        InitLoad = true;
    }

    /// <summary>The loading screen is gone.</summary>
    public void FullCompleteLoading()
    {
        // Not over the clouds, and before the player can press anything.
        if (isLevelWon == true && !SceneLoader.IsInLevel) FUE.TryShowScheduledFUE(aboutParts: false);
        // A level that couldn't be read is on its way out already.
        if (SceneLoader.IsInLevel && LevelLoadController.currFieldData is not null && HUDController.Instance is { } hud) hud.StageZoomInPhase();
    }

    /// <summary>As soon as the player sees the town: also before a scene that the loading screen still hides.</summary>
    public static void OpenBeforeStory(Action open)
    {
        if (Loaded is { storyHold.Running: true } game && (ActionManager.IsPlaying || UIAcceptTermsPopup.IsDue)) game.prologue += open;
        else CalmTown.Do(() => Instance!.OpenOwed(open));
    }

    void CompleteLoadingTown()
    {
        UIGameWindow.Current?.ShowHUD();
        if (UIMainController.HasInstance) openedBefore = UIMainController.Instance.Opened;
        if (!InitLoad) GlobalStorageController.Instance.LocalStorage.KeepGoodStart();
        if (General.RateUsLevel.Contains(Progress.Match3Level - 1)) Log.Info("a good moment to ask for a rating");
    }

    void OnSceneChanged(string previous, string current)
    {
        if (previous == SceneLoader.Start) return;
        var isNewRecord = IsResetPending && current == SceneLoader.Town;
        if (isNewRecord) FinishSoftReset();
        if (current == SceneLoader.Level)
        {
            EndArrival();
            ForgetLastLevel();
            isLevelWon = null;
        }

        SwitchTownCamera(current == SceneLoader.Town);
        ActionManager.Instance?.Pause(current == SceneLoader.Level);
        if (current != SceneLoader.Town) return;
        if ((isNewRecord || previous == SceneLoader.FirstEntry || UIAcceptTermsPopup.IsDue) && UISceneLoadingScreen.Visible != null)
        {
            storyHold?.Stop();
            prologue = null;
            storyHold = Run(HoldStoryUntilSeen());
        }

        ArriveInTown();
        if (previous != SceneLoader.Level) return;
        hasJustLost = isLevelWon == false;
        // Who only comes back finds the view as it was.
        if (isLevelWon == true) LookAtMainCharacter();
        OnMatch3Completed.Tell(isLevelWon);
    }

    /// <summary>The first scene mustn't play behind the loading screen, the terms or a message.</summary>
    Steps HoldStoryUntilSeen()
    {
        ActionManager.Instance?.Pause(true);
        while (!SceneLoader.IsAtRest || IsOpen(UIConstants.POPUP_ACCEPT_TERMS) || IsOpen(UIConstants.POPUP_LOST_CONNECTION) || prologue is not null)
        {
            if (SceneLoader.IsAtRest && !UIAcceptTermsPopup.IsDue && !GameServer.Instance.IsAskingForSave && prologue is { } open)
            {
                prologue = null;
                OpenOwed(open);
            }

            yield return Wait.Frame;
        }

        ActionManager.Instance?.Pause(SceneLoader.IsInLevel);

        static bool IsOpen(string name) => UIMainController.Instance.IsWindowVisible(name);
    }

    void ArriveInTown()
    {
        // A record that was applied by half stays out of the file.
        if (GameStarted) Storage.WaitForReapply = false;
        ClearSelectedBoosters();
        var callback = OnGardenLoaded;
        OnGardenLoaded = null;
        callback?.Invoke();
        QuestSystem.Instance?.UpdateFromLoadScene();
        UIGameWindow.Current?.UpdateMatch3Button();
        UIGameWindow.Current?.UpdateEvents();
        Locations.LoadLocationAssets();
        EventController.UpdateEvents();
    }
}
