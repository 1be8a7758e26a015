using Match3Engine;

namespace Brisvale.Game;

public sealed partial class GameController
{
    /// <summary>Runs once, at the next arrival in the town.</summary>
    public Action? OnGardenLoaded;

    bool _softReset;

    /// <summary>Back in the town from a level; true after a row of wins.</summary>
    public event Action<bool>? OnMatch3Completed;

    /// <summary>The game runs on another record now.</summary>
    public event Action? OnSoftReset;

    /// <summary>Leaves the level for the town.</summary>
    public void QuitMatch3Level()
    {
        LevelTry.Current?.End(LevelOutcome.Left);
        HUDController.HideHUD();
        HUDController.HideInventory();
        Match3LevelStarted(false);
        Storage.SaveAll(fromMatch3: true);
        if (SceneLoader.Instance is { } loader) loader.LoadGarden();
    }

    /// <summary>After the record was replaced: the caller loads the town, and the arrival there begins with a reset.</summary>
    public void SoftReset()
    {
        if (UIMainController.HasInstance) UIMainController.Instance.CloseAllWindowByEscape();
        Storage.WaitForReapply = true;
        _softReset = true;
    }

    /// <summary>The loading screen closes.</summary>
    public void CompleteLoading()
    {
        if (SceneLoader.IsInLevel)
        {
            if (HUDController.Instance is { } hud) hud.StageZoomInPhase();
            return;
        }

        UIGameWindow.Current?.ShowHUD();
        if (GameStarted && GetHearts() == 0 && UIMainController.HasInstance)
            UIMainController.Instance.GetWindow(UIConstants.POPUP_MORE_LIVES)?.OpenWindow();
    }

    void OnSceneChanged(string previous, string current)
    {
        if (previous == SceneLoader.Start) return;
        if (_softReset) FinishSoftReset();
        if (current == SceneLoader.Town) ArriveInTown();
        if (previous == SceneLoader.Level && current == SceneLoader.Town) OnMatch3Completed?.Invoke(GetWinningStreakValue() > 0);
    }

    void FinishSoftReset()
    {
        _softReset = false;
        if (!Reset()) return;
        OnSoftReset?.Invoke();
        Storage.SaveAll(fromMatch3: false);
    }

    void ArriveInTown()
    {
        // A record that was applied by half stays out of the file.
        if (GameStarted) Storage.WaitForReapply = false;
        ClearSelectedBoosters();
        var callback = OnGardenLoaded;
        OnGardenLoaded = null;
        callback?.Invoke();
    }

    /// <summary>What follows a win. It begins still in the level, and opens the next one.</summary>
    static Steps StartShowCompleteMapLevel(ValueChangedArgs<int> args)
    {
        if (args.New <= ResourceManager.GetGeneralSettings().MaxLevelLimit) Progress.MaxMatch3Level = Math.Max(Progress.MaxMatch3Level, args.New);
        yield break;
    }
}
