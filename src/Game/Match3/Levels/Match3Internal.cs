/*
 * Ids are GUID texts in Prefs; an empty text counts as none, so after ClearId the next
 * GetInternalId stores a new one.
 */
namespace Match3Engine;

/// <summary>An id for each level that this device keeps until it is cleared.</summary>
public static class Match3Internal
{
    /// <summary>
    /// Level 12 of the main series gives "Default..12"; KeyOf builds on this, so another format
    /// would lose the stored ids.
    /// </summary>
    public static string GetLevelInfo(Match3Type levelType, string levelKey, int level) => $"{levelType}.{levelKey}.{level}";

    public static string GetInternalId(Match3Type levelType, string levelKey, int level) =>
        Prefs.Text(KeyOf(levelType, levelKey, level)) is { Length: > 0 } known ? known : GenerateActualId(levelType, levelKey, level);

    /// <summary>
    /// Overwrites an id that is already stored; GetInternalId comes here only when there is none.
    /// </summary>
    public static string GenerateActualId(Match3Type levelType, string levelKey, int level) =>
        Store(KeyOf(levelType, levelKey, level), Guid.NewGuid().ToString());

    public static void ClearId(Match3Type levelType, string levelKey, int level)
    {
        var key = KeyOf(levelType, levelKey, level);
        if (Prefs.Text(key).Length > 0) Store(key, "");
    }

    static string KeyOf(Match3Type levelType, string levelKey, int level) => "match3." + GetLevelInfo(levelType, levelKey, level);

    static string Store(string key, string id)
    {
        Prefs.Set(key, id);
        Prefs.Save();
        return id;
    }
}
