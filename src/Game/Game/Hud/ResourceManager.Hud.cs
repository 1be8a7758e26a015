/*
 * Finds the play button's pictures for an area, and the tooltip database. The settings give the
 * area's resource name, which is sought in the area's bundle first and by GetResource only when
 * that finds nothing.
 */
using Tooltips;

namespace Brisvale.Game;

public static partial class ResourceManager
{
    /// <summary>None for an area that the settings don't name.</summary>
    public static LevelMapResource? GetLevelMapResource(AreaType area) =>
        Array.Find(AssetBundlesLoader.GetLevelMapSettings(null, "LevelMapSettings")?.Items ?? [], x => x.AreaType == area) is { } item
            ? AssetBundlesLoader.Find<LevelMapResource>(AssetBundlesLoader.GetBundleResourceNameByArea(area), "LevelMap/" + item.Resource)
              ?? GetResource<LevelMapResource>("LevelMap", item.Resource)
            : null;

    public static TooltipDatabase? GetTooltipsAsset() => AssetBundlesLoader.GetSettings<TooltipDatabase>(null, "Tooltips");
}
