using Brisvale.Game;
using Match3Level;

namespace Match3Engine;

public sealed partial class SessionAssistant
{
    /// <summary>Raised when a level begins.</summary>
    public static event Action? OnSessionStart;

    /// <summary>The bombs that count for the task of the day.</summary>
    internal int dailyId;

    /// <summary>How many of them went off in this level.</summary>
    public int dailyTarget;

    /// <summary>Begins the level on the board that was just built.</summary>
    public void StartSession()
    {
        HUDController.CurrentStagePhase = HUDController.GameStagePhase.SessionAssistantStart;
        StopAll();
        isPlaying = true;
        dailyTarget = Shuffles = 0;
        dailyId = (int)Constants.ChipType.Bomb_R1;
        HUDController.ResetToInitialState();
        HUDController.ResetScore();
        HUDController.SetScoreNum(0);
        HUDController.UnblurSlots();
        if (logic != null) Destroy(logic);
        var data = FieldAssistant.main.fieldData!;
        logic = Host.Add<CollectLevelLogic>();
        logic.Initialize(data);
        HUDController.SetLevelNum(LevelLoadController.loadedLevelNum);
        OnSessionStart?.Invoke();
        PostStartSession(data);
    }

    void PostStartSession(FieldData data)
    {
        if (DodController.Instance is { } rates && rates != null)
            rates.InitRoundPhaseDropList(LevelLoadController.GetColors(data).ConvertAll(x => x.Color));
        InitThreeSteppers();
        HUDController.ShowHUD();
    }

    /// <summary>Starts those that watch the board. Hints and reshuffles wait until they are enabled.</summary>
    public void InitThreeSteppers()
    {
        Run(ShowingHintRoutine());
        Run(ShuffleRoutine());
        Run(FindingSolutionsRoutine());
    }

    /// <summary>The player's own moves begin, and with them hints and reshuffles.</summary>
    public void enableThreeSteppers()
    {
        showHint = enableShuffle = !ResourceManager.GetGeneralSettings().EnableBotUI;
        enableUserMoveRound = true;
    }

    /// <summary>The last goal is reached: no hints, no reshuffles, and the level's own drop rates.</summary>
    public void EndMoves() => showHint = enableShuffle = enableUserMoveRound = false;

    public void PauseSession()
    {
        isPlaying = false;
        ControlAssistant.LockInput(false);
    }

    /// <summary>After a pause, or with new moves or time.</summary>
    public void ContinueSession()
    {
        isPlaying = true;
        if (logic != null) logic.SoftRestart();
        FieldCamera.ShowField();
        ControlAssistant.UnlockAllInput();
        HUDController.HideInventory();
        HUDController.ShowHUD();
        HUDController.UnblurSlots();
    }

    /// <summary>The level is over; the board stays until its scene goes.</summary>
    public void EndSession()
    {
        if (isPlaying) PauseSession();
        StopAll();
    }
}
