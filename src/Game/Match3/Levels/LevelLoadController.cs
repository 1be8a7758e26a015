using Brisvale.Game;
using Match3Level;

namespace Match3Engine;

/// <summary>Knows which level is played, reads it and starts it.</summary>
public sealed partial class LevelLoadController : TallowSingleton<LevelLoadController>
{
    /// <summary>Raised by SetMatch3Type.</summary>
    public static event Action? OnMatch3TypeChanged;

    /// <summary>Raised by SetKey.</summary>
    public static event Action? OnMatch3KeyChenged;

    /// <summary>The series of this level or the next one.</summary>
    public static Match3Type Match3Type { get; set; }

    /// <summary>The key of that series; "" for the main one.</summary>
    public static string LevelKey { get; set; } = "";

    /// <summary>Chosen for the next start, and shown by windows.</summary>
    public static int CurrentLevel { get; private set; }

    /// <summary>The level last read.</summary>
    public static FieldData? currFieldData { get; private set; }

    /// <summary>Its moves and rewards; none when the balance file doesn't know it.</summary>
    public static LevelBalance? currLevelBalance { get; private set; }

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
}
