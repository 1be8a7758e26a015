using System.Globalization;
using Brisvale.Game;

namespace Match3Engine;

/// <summary>Level, points, moves or time, and the goals.</summary>
public sealed class UILevelProgressPanel : Behaviour
{
    /// <summary>From here on down the number of moves pulses.</summary>
    const int LastMoves = 5;

    /// <summary>More goals than this stand three in a row, and smaller.</summary>
    const int LargeSlots = 4;

    // Set by the template.
    public MachinePlayer setpAni;
    public Label scoreNumLabel;
    public Label LevelNumLabel;
    public Label MovesCountLabel;
    public Label TimeLeftLabel;
    public Grid CollectSlotsContainer;

    // One of the two is shown.
    public SceneObject moves;
    public SceneObject time;

    /// <summary>Copied for each goal.</summary>
    public UICollectTaskInfo CollectSlotTemplate;

    /// <summary>Only in builds for trying levels out.</summary>
    public SceneObject BotButton;

    readonly Dictionary<int, UICollectTaskInfo> _slots = [];
    bool isAni = true;
    int shownSeconds = -1;
    Vector2 largeCell;

    /// <summary>Minutes and seconds; never below 0.</summary>
    public static string ToTimerFormat(float t)
    {
        var seconds = (int)MathF.Max(0, t);
        return string.Create(CultureInfo.InvariantCulture, $"{seconds / 60:00}:{seconds % 60:00}");
    }

    public void SetLevelNum(int levelNum) => LevelNumLabel.Text = TextUtils.LevelName(levelNum);

    public void SetScoreNum(int value) => scoreNumLabel.Text = TextUtils.WithThousands(value);

    public void SetMovesCount(int count)
    {
        MovesCountLabel.Text = count.ToString(CultureInfo.InvariantCulture);
        setpAni.Set("Scale", isAni && count <= LastMoves);
    }

    /// <summary>The number of moves stays calm for the rest of the level.</summary>
    public void SetStepAnimator()
    {
        isAni = false;
        setpAni.Set("Scale", false);
    }

    public void SetTimeLeft(float time)
    {
        // PERF: asked for ten times a second, written once.
        var seconds = (int)MathF.Max(0, time);
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        TimeLeftLabel.Text = ToTimerFormat(time);
    }

    public void SetTimeLimitMode(bool enabled)
    {
        moves.SetActive(!enabled);
        time.SetActive(enabled);
    }

    /// <summary>For a new level, or for the coins at the end.</summary>
    public void ResetAll()
    {
        foreach (var slot in _slots.Values) Destroy(slot.Host);
        _slots.Clear();
    }

    public void StartLevel()
    {
        isAni = true;
        ResetAll();
    }

    public UICollectTaskInfo AddSlot(int chipId)
    {
        if (_slots.TryGetValue(chipId, out var known)) return known;
        var slot = Clone(CollectSlotTemplate, CollectSlotsContainer.Transform);
        slot.SetIcon(chipId);
        _slots.Add(chipId, slot);
        FitSlots();
        return slot;
    }

    public void HideCollectSlots()
    {
        foreach (var slot in _slots.Values) slot.Host.SetActive(false);
    }

    /// <summary>Of the goals that are shown, in their order.</summary>
    public Sprite?[] GetIcons()
    {
        var icons = new List<Sprite?>();
        foreach (var slot in _slots.Values)
            if (slot.Host.Active)
                icons.Add(slot.Icon.Sprite);
        return [.. icons];
    }

    public UICollectTaskInfo? GetSlot(int id) => _slots.GetValueOrDefault(id);

    /// <summary>Caps have no place among the goals: they bring moves.</summary>
    public Label? GetSlot(int id, bool cap) => cap && id == (int)Constants.ChipType.Cap ? MovesCountLabel : null;

    public void OnBotButtonClick() => Bot.ShowPanel();

    protected override void OnFirstFrame() => BotButton.SetActive(ResourceManager.GetGeneralSettings().EnableBotUI);

    protected override void OnCreate() => largeCell = CollectSlotsContainer.Cell;

    void FitSlots()
    {
        var isLarge = _slots.Count <= LargeSlots;
        CollectSlotsContainer.Columns = isLarge ? 2 : 3;
        var spacing = CollectSlotsContainer.Spacing.X;
        CollectSlotsContainer.Cell = isLarge ? largeCell : largeCell with { X = (2 * largeCell.X - spacing) / 3 };
    }
}
