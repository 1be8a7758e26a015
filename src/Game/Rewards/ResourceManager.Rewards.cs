/*
 * Looks up the settings behind rewards, bonuses and events by asset name. Some getters go through
 * SettingsOrEmpty, which asks AssetBundlesLoader and, on null, makes an empty object, so their
 * callers needn't check for null but must cope with empty lists and default values. That object is
 * new with each call, so a change made to it is gone at the next one. Getters that use Essential
 * have no such fallback here, and the sale settings can be null.
 */
using Gifts;

namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static AllGiftsPacks GetAllGiftsPack() => SettingsOrEmpty<AllGiftsPacks>("AllGiftsPacks");

    public static DailyBonusSettings GetDailyBonusSettings() => SettingsOrEmpty<DailyBonusSettings>("DailyBonusSettings");

    public static DailySetting GetDailySettings() => SettingsOrEmpty<DailySetting>("DailySetting");

    public static MapBoxAwardSettings GetMapBoxAwardSettings() => SettingsOrEmpty<MapBoxAwardSettings>("MapBoxAwardSettings");

    public static WinningStreakAwardSettings GetWinningStreakAwardSettings() => SettingsOrEmpty<WinningStreakAwardSettings>("WinningStreakAwardSettings");

    public static FireworkSettings GetFireworkSettings() => SettingsOrEmpty<FireworkSettings>("FireworkSettings");

    /// <summary>None unless a download brings one.</summary>
    public static SaleSettings? GetSaleSettings() => AssetBundlesLoader.Find<SaleSettings>(Constants.COMMON_SETTINGS_BUNDLE_NAME, "SaleSettings");

    public static TurnplateSetting GetTurnplateSettings() => Essential<TurnplateSetting>("TurnplateSetting");

    public static FreeBoxSettings GetFreeBoxSettings() => Essential<FreeBoxSettings>("FreeBoxSettings");

    public static RobotSettings GetRobotSettings() => Essential<RobotSettings>("RobotSettings");

    /// <summary>
    /// What BundleFirst finds wins; Essential is asked for the same name only when that is null.
    /// </summary>
    public static RobotGuyFawkesNightScoreSettings GetRobotGuyFawkesNightScoreSettings() =>
        BundleFirst<RobotGuyFawkesNightScoreSettings>("RobotGuyFawkesNightScoreSettings")
        ?? Essential<RobotGuyFawkesNightScoreSettings>("RobotGuyFawkesNightScoreSettings");

    public static RobotLevelScoreSettings GetRobotLevelScoreSettings() => Essential<RobotLevelScoreSettings>("RobotLevelScoreSettings");

    /// <summary>
    /// The asset's name has an "s" that its type lacks, so it can't be built from the type's name.
    /// </summary>
    public static SpecialEventSettings GetSpecialEventsSettings() => SettingsOrEmpty<SpecialEventSettings>("SpecialEventsSettings", mayStayLocal: true);

    public static BagItemResource GetBagItemSettings() => Essential<BagItemResource>("Match3/BagItemResource");

    /// <summary>Settings that a download may replace. Without their file they are empty.</summary>
    static T SettingsOrEmpty<T>(string name, bool mayStayLocal = false) where T : DataAsset, new() =>
        AssetBundlesLoader.GetSettings<T>(null, name, mayStayLocal) ?? new T();
}
