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

    readonly Dictionary<Type, List<Slot>> SelectedSlots = [];

    /// <summary>The piece of a broken thing that this level holds; -1 for none.</summary>
    public int debrisID { get; private set; } = -1;

    public bool haveDebris => debrisID != -1;

    public void SetDebris(int debrisID) => this.debrisID = debrisID;

    /// <summary>The cells that the elements of one kind have picked in this level; they share the list.</summary>
    public List<Slot> GetSelectedSlots(Type type)
    {
        if (!SelectedSlots.TryGetValue(type, out var slots)) SelectedSlots[type] = slots = [];
        return slots;
    }

    /// <summary>Begins the level on the board that was just built.</summary>
    public void StartSession()
    {
        HUDController.CurrentStagePhase = HUDController.GameStagePhase.SessionAssistantStart;
        DropFUE();
        StopAll();
        hasBoard = true;
        LevelTry.Begin(Host);
        dailyTarget = Shuffles = 0;
        debrisID = -1;
        SelectedSlots.Clear();
        dailyId = (int)Constants.ChipType.Bomb_R1;
        HUDController.ResetToInitialState();
        HUDController.ResetScore();
        HUDController.SetScoreNum(0);
        HUDController.UnblurSlots();
        if (logic != null) Destroy(logic);
        var data = FieldAssistant.main.fieldData!;
        logic = Host.Add<CollectLevelLogic>();
        logic.Initialize(data);
        HUDController.SetLevelNum(LevelTry.Current!.Level);
        Match3AnalyiticsController.Current?.StartMatch3();
        if (AudioAssistant.main != null) AudioAssistant.main.PlayMusic("Match3SceneMusic");
        OnSessionStart?.Invoke();
        PostStartSession(data);
    }

    void PostStartSession(FieldData data)
    {
        if (DodController.Instance is { } rates)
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

    /// <summary>The last goal is reached, or a new try is built: no hints, no reshuffles, and the level's own drop rates.</summary>
    public void EndMoves() => showHint = enableShuffle = enableUserMoveRound = false;

    /// <summary>The board stands still and is locked until every such hold is given back, at the latest with its owner.</summary>
    public Hold PauseSession(Component owner)
    {
        var pause = paused.Take(owner);
        if (pause.Open && !pauseLock.Open) pauseLock = ControlAssistant.LockInput(this);
        return pause;
    }

    /// <summary>Gives back a pause for which a window had covered the level, and shows the level again.</summary>
    public void ContinueSession(Hold pause)
    {
        if (!pause.Open) return;
        pause.Dispose();
        FieldCamera.ShowField();
        HUDController.HideInventory();
        HUDController.ShowHUD();
        HUDController.UnblurSlots();
    }

    // For somebody who tries the game out.
    public static void ForceWin() => logic?.ForceWin();

    public static void ForceNoMovesFail() => logic?.ForceFail();

    /// <summary>The level is over; the board stays, paused, until it is built anew or its scene goes.</summary>
    public void EndSession()
    {
        DropFUE();
        LevelTry.Current?.Close();
        StopAll();
    }
}
