using Brisvale.Game;

namespace Match3Engine;

/// <summary>
/// What the player sees around the board: moves, points, goals, energy, boosters. The rules tell it what changed,
/// and play on without one in the scene.
/// </summary>
public sealed partial class HUDController : TallowSingleton<HUDController>
{
    // Set by the scene.
    public UILevelProgressPanel ProgressPanel;
    public EnergyBar EnergyBarSlider;

    /// <summary>Over the windows: whoever decides about coins sees them.</summary>
    public UICurrencyController currencyController;

    // Of the level, also without a HUD.
    static int score;
    static int moves;

    public static int GetScore() => score;

    public static int GetMovesCount() => moves;

    /// <summary>Adds to the points.</summary>
    public static void SetScoreNum(int num)
    {
        score += num;
        if (Instance is { } hud) hud.ProgressPanel.SetScoreNum(score);
    }

    public static void ResetScore() => score = 0;

    public static void SetLevelNum(int levelNum)
    {
        if (Instance is { } hud) hud.ProgressPanel.SetLevelNum(levelNum);
    }

    public static void SetMovesCount(int count)
    {
        moves = count;
        if (Instance is { } hud) hud.ProgressPanel.SetMovesCount(moves);
    }

    public static void SetTimeLeft(float time)
    {
        if (Instance is { } hud) hud.ProgressPanel.SetTimeLeft(time);
    }

    /// <summary>Shows seconds in place of moves.</summary>
    public static void SetTimeLimitMode(bool enabled)
    {
        if (Instance is { } hud) hud.ProgressPanel.SetTimeLimitMode(enabled);
    }

    /// <summary>The number of moves stops pulsing.</summary>
    public static void SetMoveAnimatior()
    {
        if (Instance is { } hud) hud.ProgressPanel.SetStepAnimator();
    }

    public static EnergyBar? GetEnergyBar() => Instance is { } hud ? hud.EnergyBarSlider : null;

    /// <summary>How full the energy bottle is, from 0 to 1.</summary>
    public static void SetScore(float share)
    {
        if (Instance is { } hud) hud.EnergyBarSlider.SetFilled(share);
    }

    /// <summary>For a new level; what was counted stays until it is set anew.</summary>
    public static void ResetToInitialState()
    {
        if (Instance is not { } hud) return;
        hud.StopAll();
        hud.EnergyBarSlider.SetFilled(0);
        hud.ProgressPanel.StartLevel();
        DropBoughtBoosters();
        ShowPause(false);
    }

    /// <summary>Clears the goal panel.</summary>
    public static void ResetProgress()
    {
        if (Instance is { } hud) hud.ProgressPanel.ResetAll();
    }

    public static void AddSlotToCollectPanel(int chipId, int needChips)
    {
        if (Instance is { } hud) hud.ProgressPanel.AddSlot(chipId).SetData(0, needChips);
    }

    /// <summary>For something that is only counted.</summary>
    public static void AddSlotToCollectPanel(int chipId)
    {
        if (Instance is { } hud) hud.ProgressPanel.AddSlot(chipId).SetData(0);
    }

    public static void SetCollectPanelSlotData(int id, int count, int need)
    {
        if (GetSlot(id) is { } slot) slot.SetData(count, need);
    }

    public static void SetCollectPanelSlotData(int id, int count)
    {
        if (GetSlot(id) is { } slot) slot.SetData(count);
    }

    /// <summary>The pictures of the goals on the panel; none without a HUD.</summary>
    public static Sprite?[]? GetCollectTaskImage() => Instance is { } hud ? hud.ProgressPanel.GetIcons() : null;

    /// <summary>Where things fly that count for a goal; none without a place for it.</summary>
    public static Vector3? GetCollectPanelSlotPos(int id) => GetSlot(id)?.GetPos();

    /// <summary>Caps fly to where moves are counted; none for other things.</summary>
    public static Vector3? GetCollectPanelSlotPos(int id, bool cap) =>
        Instance is { } hud && hud.ProgressPanel.GetSlot(id, cap) is { } label ? ((UiRect)label.Transform).Center with { Z = 0 } : null;

    protected override void Init()
    {
        FieldCamera.Revealed += NpcEnterStagePhase;
        UIGameWindow.Current?.HideHUDElements();
        AnalyticsController.Instance?.FirstLevelReached();
    }

    protected override void OnDestroy()
    {
        FieldCamera.Revealed -= NpcEnterStagePhase;
        UIGameWindow.Current?.ShowHUDElements();
        _taskPanelWindow = null;
        base.OnDestroy();
    }

    static UICollectTaskInfo? GetSlot(int id) => Instance is { } hud ? hud.ProgressPanel.GetSlot(id) : null;
}
