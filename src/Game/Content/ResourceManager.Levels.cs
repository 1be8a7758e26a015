using Match3Engine;

namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static LevelBoostersSettingsPack? GetLevelBoosterSettings() =>
        FromSettingsBundle<LevelBoostersSettingsPack>("LevelBoostersSettingsPack") ??
        GetResource<LevelBoostersSettingsPack>("SettingsBundles/LevelBoostersSettingsPack");
}
