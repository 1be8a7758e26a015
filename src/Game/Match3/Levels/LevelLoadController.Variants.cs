using Brisvale.Game;
using Match3Level;

namespace Match3Engine;

public sealed partial class LevelLoadController
{
    const string SchemeFile = Folder + "ABTestScheme";

    /// <summary>Read once, when there is such a file.</summary>
    internal static LevelsScheme? _scheme;

    /// <summary>The group of players under which a variant was read; none when the level has none for them.</summary>
    public static string? CurrentABGroupId { get; private set; }

    /// <summary>The variant that was read.</summary>
    public static ABTestVariant? CurrentABVariant { get; private set; }

    /// <summary>One of the versions that the group has for a level file, by chance; none when it plays the level's own.</summary>
    public static ABTestVariant? GetABTestVariant(Match3Type groupType, string groupKey, string abTestGroupId, string levelKey)
    {
        if (_scheme is null && FindFile(SchemeFile) != null) _scheme = Read<LevelsScheme>(SchemeFile);
        var variants = _scheme?.groups.Find(x => x.type == groupType && x.key == groupKey)?
            .abGroups.Find(x => x.groupId == abTestGroupId)?
            .levels.Find(x => x.key == levelKey)?.variants;
        if (variants is null or { Count: 0 }) return null;
        var i = RandFuncs.RndRange(variants.Count);
        return new ABTestVariant(i, variants[i].filename ?? levelKey);
    }

    /// <summary>The file to read for this player.</summary>
    static string ChooseVariant(string file, int level)
    {
        CurrentABGroupId = null;
        CurrentABVariant = null;
        if (GameController.Instance is not { } game) return file;
        var record = StorageController.Instance!.data.abData;
        record.level = record.variant = 0;
        var group = game.GetABTestGroupId();
        if (string.IsNullOrEmpty(group) || GetABTestVariant(Match3Type, LevelKey, group, file) is not { } variant) return file;
        CurrentABGroupId = group;
        CurrentABVariant = variant;
        record.level = level;
        record.variant = variant.id;
        return variant.filename;
    }
}
