using Brisvale.Game;
using Match3Level;

namespace Match3Engine;

public sealed partial class LevelLoadController
{
    const string SchemeFile = Folder + "ABTestScheme";

    /// <summary>The group of players under which a variant was read; none when the level has none for them.</summary>
    public static string? CurrentABGroupId { get; private set; }

    /// <summary>The file to read for this player: the level's own, or one of the variants of his group by chance.</summary>
    static string ChooseVariant(string file, int level)
    {
        CurrentABGroupId = null;
        if (GameController.Instance is not { } game || game == null) return file;
        var record = StorageController.Instance!.data.abData;
        record.level = record.variant = 0;
        var group = game.GetABTestGroupId();
        if (string.IsNullOrEmpty(group) || !Assets.Has<TextAsset>(SchemeFile)) return file;
        var variants = FindVariants(Read<LevelsScheme>(SchemeFile), group, file);
        if (variants is null or { Count: 0 }) return file;

        var i = RandFuncs.RndRange(variants.Count);
        CurrentABGroupId = group;
        record.level = level;
        record.variant = i;
        return variants[i].filename ?? file;
    }

    internal static List<ABLevelVariant>? FindVariants(LevelsScheme? scheme, string group, string file) =>
        scheme?.groups.Find(x => x.type == Match3Type && x.key == LevelKey)?
            .abGroups.Find(x => x.groupId == group)?
            .levels.Find(x => x.key == file)?.variants;
}
