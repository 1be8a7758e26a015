/*
 * Compares a level passed in with the one stored here. IsReady picks a method by the comparer, and
 * each of these first asks IsOfSeries whether type and key match, then compares the numbers with
 * the passed level on the left. With match3Level 10, Greater holds for 11 but not for 10.
 */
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
public sealed class LevelCondition : IOfSeries
{
    public Match3Type match3Type;
    [Names(typeof(LevelSeries))] public string match3TypeKey = "";
    [Names(typeof(Level))] public int match3Level;

    /// <summary>
    /// Built anew on each read, so it follows changes to the two fields.
    /// </summary>
    public LevelSeries Series => new(match3Type, match3TypeKey);

    /// <summary>False for another series, whatever its level.</summary>
    public bool IsReady(ComparerType comparer, Match3Type type, string key, int level) =>
        comparer switch
        {
            ComparerType.Equal => IsEqual(type, key, level),
            ComparerType.GreaterEqual => IsGreaterEqual(type, key, level),
            ComparerType.LessEqual => IsLessEqual(type, key, level),
            ComparerType.Greater => IsGreater(type, key, level),
            ComparerType.Less => IsLess(type, key, level),
            _ => false,
        };

    public bool IsEqual(Match3Type type, string key, int level) => IsOfSeries(type, key) && level == match3Level;

    public bool IsGreaterEqual(Match3Type type, string key, int level) => IsOfSeries(type, key) && level >= match3Level;

    public bool IsLessEqual(Match3Type type, string key, int level) => IsOfSeries(type, key) && level <= match3Level;

    public bool IsGreater(Match3Type type, string key, int level) => IsOfSeries(type, key) && level > match3Level;

    /// <summary>
    /// Not the opposite of IsGreaterEqual: for another series both are false.
    /// </summary>
    public bool IsLess(Match3Type type, string key, int level) => IsOfSeries(type, key) && level < match3Level;

    bool IsOfSeries(Match3Type type, string key) => type == match3Type && key == match3TypeKey;
}
