/*
 * Asks the bundle loader for the booster settings directly, without going through _cache.
 */
using Match3Engine;

namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static LevelBoostersSettingsPack? GetLevelBoosterSettings() =>
        AssetBundlesLoader.GetSettings<LevelBoostersSettingsPack>(null, "LevelBoostersSettingsPack");
}
