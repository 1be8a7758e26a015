using Gifts;

namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static AllGiftsPacks GetAllGiftsPacks() => RewardSettings<AllGiftsPacks>("AllGiftsPacks");

    public static DailyBonusSettings GetDailyBonusSettings() => RewardSettings<DailyBonusSettings>("DailyBonusSettings");

    public static DailySetting GetDailySetting() => RewardSettings<DailySetting>("DailySetting");

    public static MapBoxAwardSettings GetMapBoxAwardSettings() => RewardSettings<MapBoxAwardSettings>("MapBoxAwardSettings");

    public static WinningStreakAwardSettings GetWinningStreakAwardSettings() => RewardSettings<WinningStreakAwardSettings>("WinningStreakAwardSettings");

    public static FireworkSettings GetFireworkSettings() => RewardSettings<FireworkSettings>("FireworkSettings");

    public static TurnplateSetting GetTurnplateSetting() => Essential<TurnplateSetting>("TurnplateSetting");

    public static FreeBoxSettings GetFreeBoxSettings() => Essential<FreeBoxSettings>("FreeBoxSettings");

    public static RobotSettings GetRobotSettings() => Essential<RobotSettings>("RobotSettings");

    public static RobotGuyFawkesNightScoreSettings GetRobotGuyFawkesNightScoreSettings() =>
        BundleFirst<RobotGuyFawkesNightScoreSettings>("RobotGuyFawkesNightScoreSettings")
        ?? Essential<RobotGuyFawkesNightScoreSettings>("RobotGuyFawkesNightScoreSettings");

    public static RobotLevelScoreSettings GetRobotLevelScoreSettings() => Essential<RobotLevelScoreSettings>("RobotLevelScoreSettings");

    public static SpecialEventSettings GetSpecialEventsSettings() => RewardSettings<SpecialEventSettings>("SpecialEventsSettings");

    public static BagItemResource GetBagItemSettings() => Essential<BagItemResource>("Match3/BagItemResource");

    /// <summary>Settings that a download may replace. Without their file they are empty.</summary>
    static T RewardSettings<T>(string name) where T : DataAsset, new() => AssetBundlesLoader.GetSettings<T>(null, name) ?? new T();
}
