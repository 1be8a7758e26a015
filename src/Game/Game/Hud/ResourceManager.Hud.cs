using Tooltips;

namespace Brisvale.Game;

public static partial class ResourceManager
{
    /// <summary>None for an area that the settings don't name.</summary>
    public static LevelMapResource? GetLevelMapResource(AreaType area) =>
        Array.Find(GetResource<LevelMapSettings>("SettingsBundles/LevelMapSettings")?.Items ?? [], x => x.AreaType == area) is { } item
            ? GetResource<LevelMapResource>("LevelMap", item.Resource)
            : null;

    public static TooltipDatabase? GetTooltipsAsset() => GetResource<TooltipDatabase>("SettingsBundles/Tooltips");
}
