namespace Match3Engine;

public enum ComparerType
{
    Equal,
    GreaterEqual,
    LessEqual,
    Greater,
    Less,
}

/// <summary>A level of one series, with which the present one is compared.</summary>
public sealed class LevelCondition
{
    public Match3Type match3Type;
    public string match3TypeKey = "";
    public int match3Level;

    /// <summary>False for another series, whatever its level.</summary>
    public bool IsReady(ComparerType comparer, Match3Type type, string key, int level) =>
        type == match3Type && key == match3TypeKey && comparer switch
        {
            ComparerType.Equal => level == match3Level,
            ComparerType.GreaterEqual => level >= match3Level,
            ComparerType.LessEqual => level <= match3Level,
            ComparerType.Greater => level > match3Level,
            ComparerType.Less => level < match3Level,
            _ => false,
        };
}
