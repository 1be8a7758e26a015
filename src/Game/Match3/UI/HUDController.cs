using Brisvale.Game;

namespace Match3Engine;

/// <summary>
/// What the player sees around the board: moves, points, goals, energy. The rules tell it what changed,
/// and play on without one in the scene.
/// </summary>
public sealed partial class HUDController : TallowSingleton<HUDController>
{
    static readonly Dictionary<int, GoalSlot> GoalSlots = [];

    /// <summary>Points of the level.</summary>
    public static int Score { get; private set; }

    public static int Moves { get; private set; }

    /// <summary>Seconds.</summary>
    public static float TimeLeft { get; private set; }

    /// <summary>Time limits the level, not the moves.</summary>
    public static bool IsTimed { get; private set; }

    public static int Level { get; private set; }

    /// <summary>How full the energy bottle is, from 0 to 1.</summary>
    public static float Energy { get; private set; }

    /// <summary>Adds to the points.</summary>
    public static void SetScoreNum(int num) => Score += num;

    public static void SetMovesCount(int count) => Moves = count;

    public static void SetTimeLeft(float time) => TimeLeft = time;

    public static void SetTimeLimitMode(bool enabled) => IsTimed = enabled;

    public static void SetLevelNum(int levelNum) => Level = levelNum;

    public static void SetScore(float share) => Energy = share;

    /// <summary>For a new level.</summary>
    public static void ResetToInitialState()
    {
        Score = Moves = Level = 0;
        Energy = 0;
        ResetProgress();
    }

    /// <summary>Clears the goal panel.</summary>
    public static void ResetProgress() => GoalSlots.Clear();

    public static void AddSlotToCollectPanel(int id, int need = 0) => GoalSlots[id] = new GoalSlot(0, need);

    public static void SetCollectPanelSlotData(int id, int count, int need = 0)
    {
        if (GoalSlots.ContainsKey(id)) GoalSlots[id] = new GoalSlot(count, need);
    }

    /// <summary>How many of a goal have arrived, and how many it needs.</summary>
    public static GoalSlot? GetCollectPanelSlot(int id) => GoalSlots.TryGetValue(id, out var slot) ? slot : null;

    /// <summary>Where things fly that count for a goal; none without a panel.</summary>
    public static Vector3? GetCollectPanelSlotPos(int id) =>
        Instance is { } hud && hud != null && GoalSlots.ContainsKey(id) ? hud.Transform.Position with { Z = 0 } : null;

    protected override void Init() => FieldCamera.Revealed += NpcEnterStagePhase;

    protected override void OnFirstFrame()
    {
        // A level that was opened by itself has no loading screen to wait for.
        if (!SceneLoader.IsInLevel) StageZoomInPhase();
    }

    protected override void OnDestroy()
    {
        FieldCamera.Revealed -= NpcEnterStagePhase;
        base.OnDestroy();
    }

    public readonly record struct GoalSlot(int Count, int Need);
}
