using Brisvale.Game;
using Match3Level;

namespace Match3Engine;

/// <summary>Knows which level is played, reads it and starts it.</summary>
public sealed partial class LevelLoadController : TallowSingleton<LevelLoadController>
{
    /// <summary>The level begins as soon as its scene is there.</summary>
    public bool AutoLoad = true;

    /// <summary>Raised by SetMatch3Type.</summary>
    public static event Action? OnMatch3TypeChanged;

    /// <summary>Raised by SetKey.</summary>
    public static event Action? OnMatch3KeyChenged;

    static readonly AppValue<Match3Type> chosenType = new(Match3Type.Default);
    static readonly AppValue<string> chosenKey = new("");
    static readonly AppValue<int> chosenLevel = new(0);

    /// <summary>The series of this level or the next one.</summary>
    public static Match3Type Match3Type
    {
        get => chosenType.Value;
        set => chosenType.Value = value;
    }

    /// <summary>The key of that series; "" for the main one.</summary>
    public static string LevelKey
    {
        get => chosenKey.Value;
        set => chosenKey.Value = value;
    }

    /// <summary>Chosen for the next start, and shown by windows.</summary>
    public static int CurrentLevel
    {
        get => chosenLevel.Value;
        set => chosenLevel.Value = value;
    }

    /// <summary>The number last loaded.</summary>
    public static int loadedLevelNum { get; private set; }

    /// <summary>The level was won.</summary>
    public static bool Completed { get; set; }

    public static void SetMatch3Type(Match3Type type)
    {
        Match3Type = type;
        OnMatch3TypeChanged?.Invoke();
    }

    public static void SetKey(string key)
    {
        LevelKey = key;
        OnMatch3KeyChenged?.Invoke();
    }

    public static void SetCurrentLevelNum(int level) => CurrentLevel = level;

    /// <summary>Chooses the level that the player has reached in the series.</summary>
    public static void SetCurrentLevelNum() => CurrentLevel = GetCurrentLevelNum(0);

    /// <summary>The one chosen for the next start.</summary>
    public static int GetCurrentLevelNum() => CurrentLevel;

    /// <summary>The level that the player has reached in the series.</summary>
    /// <param name="level">The answer while there is no player.</param>
    public static int GetCurrentLevelNum(int level)
    {
        if (GameController.Instance is not { } game) return level;
        return IsKeyed && LevelKey.Length > 0 ? game.GetMatch3Level(LevelKey, Match3Type) : game.GetMatch3Level();
    }

    /// <summary>Reads a level of the series and starts it; back to the town when it can't be read.</summary>
    public static void LoadLevel(int levelNum)
    {
        loadedLevelNum = levelNum;
        if (GetFieldData(levelNum, cached: false) is { } data) LoadLevel(data);
        else LeaveScene();
    }

    /// <summary>Starts the loaded level again from its beginning.</summary>
    public static void LoadCurrLevel() => LoadLevel(loadedLevelNum);

    /// <summary>The next level of the series, in the scene loaded anew.</summary>
    public static void LoadNextLevel()
    {
        CurrentLevel++;
        SceneLoader.Instance?.TryStartMatch3(fromMatch3: true, showHud: true);
    }

    /// <summary>Starts a level that belongs to no series.</summary>
    public static void LoadLevel(FieldData data, LevelBalance? balance)
    {
        (currFieldData, currLevelBalance, lastRead) = (data, balance, Locate(loadedLevelNum));
        LoadLevel(data);
    }

    /// <summary>Builds the board and starts the level.</summary>
    public static void LoadLevel(FieldData data)
    {
        var session = SessionAssistant.main;
        // Reshuffles too: the board is searched for moves only once it has its boosters, which may cover the last one.
        session.EndMoves();
        ChipSet.Clear();
        foreach (var (color, weight) in GetColors(data)) ChipSet.AddChip(color, weight);
        FieldAssistant.main.CreateField(new Field(data.width, data.height), data);
        session.StartSession();
        Completed = false;
    }

    /// <summary>The colours that drop, in the order of the file, with their weights.</summary>
    public static List<(int Color, int Weight)> GetColors(FieldData data)
    {
        var colors = new List<(int Color, int Weight)>();
        foreach (var chip in data.tRatio)
        {
            var weight = chip.probability < 1 ? 100 : chip.probability;
            var known = colors.FindIndex(x => x.Color == chip.number);
            if (chip.number is < 0 or >= DynChipsetForRound.Colors)
                Log.Error($"level {data.LevelId}: there is no colour {chip.number}, skipped");
            else if (known >= 0) colors[known] = (chip.number, weight);
            else colors.Add((chip.number, weight));
        }

        return colors;
    }

    protected override void OnFirstFrame()
    {
        if (!AutoLoad) return;
        if (Match3AnalyiticsController.Current is { } reports) reports.retries = 0;
        LoadLevel(GameController.Instance is { } game ? game.GetMatch3Level() : Math.Max(1, CurrentLevel));
        LevelTry.Current?.HoldEntry();
        FieldCamera.SetInitField();
        // A level that was opened by itself has no loading screen to wait for.
        if (!SceneLoader.IsInLevel && HUDController.Instance is { } hud) hud.StageZoomInPhase();
    }
}
