using Match3Engine;

namespace Brisvale.Game;

/// <summary>The rules of the game around its levels: lives, prices, offers.</summary>
public sealed class GameSettings : DataAsset
{
    /// <summary>Lives refill up to this, and a new player has as many.</summary>
    [Within(1, GameController.MostHearts)] public int maxHearts = GameController.MostHearts;

    /// <summary>Coins.</summary>
    [Within(50, 999)] public int oneHeartPrice;

    /// <summary>Seconds until the next life.</summary>
    [Within(60, 24 * 3600)] public int heartRecoveryTime = 1800;

    [Names(typeof(Level))] public int watchAdMinLevel;
    [Names(typeof(Level))] public int inviteFriendsMinLevel;
    [Within(1, 100)] public int levels_between_invite_friends;
    [Within(0, 100)] public int max_display_attempts_invite_friends;
    [Within(0, 10_000)] public int facebook_login_reward_coins;
    [Names(typeof(Level))] public int facebook_reminder_min_level;
    [Within(1, 100)] public int levels_between_facebook_reminder;
    [Within(0, 100)] public int max_display_attempts_facebook_reminder;
    [Names(typeof(Quest))] public string maxQuest = "";

    /// <summary>Between the ends of these two, there is no wind in the valley.</summary>
    [Names(typeof(Quest))] public string windStops = "", windReturns = "";

    /// <summary>The level after the last one, for each series.</summary>
    public List<AdditionalMatch3Data> maxMatch3Levels = [];

    [Names(typeof(UIFUEObject))] public string fueRecustomizationName = "";
    [Names(typeof(Level))] public int fueRecustomizationMatch3Level;
    [Names(typeof(Building))] public string fueRecustomizationBuildingName = "";
    [Names(typeof(UIFUEObject))] public string fueHistoryPhotosName = "";
    [Names(typeof(Level))] public int fueHistoryPhotosMatch3Level;
    public SharingInfo sharingSettings;

    /// <summary>Days away that earn a bonus, from large to small.</summary>
    [Within(1, 365, falls: true)] public int[] rewardDays = [];

    /// <summary>Offers when the moves or the time run out, by how often that happened.</summary>
    public DealForFail[] failDeals = [];

    /// <summary>Offers when a lizard gets away.</summary>
    public DealForFail[] lostLizardDeals = [];

    /// <summary>From the longest time left to the shortest.</summary>
    public SpeedUpPrice[] speedUpPrices = [];

    public bool ScreenNeverSleep;
    public bool testFunctionality;

    /// <summary>The level-won window leads straight into the next level.</summary>
    public bool useNextButtonInMatch3;

    public bool activateLocalBonusSystem;

    public bool IsTest
    {
        get
        {
            var general = ResourceManager.GetGeneralSettings();
            return general.serverTestMode || testFunctionality && !general.IsProductionBuild();
        }
    }

    /// <summary>0 when the series isn't listed.</summary>
    public int GetMaxMatch3Level(Match3Type type, string key) =>
        maxMatch3Levels.Find(x => x.type == type && x.key == key)?.level ?? 0;

    /// <summary>For a series that is listed already, the earlier entry still counts.</summary>
    public void AddMaxMatch3Level(Match3Type type, string key, int maxLevel) =>
        maxMatch3Levels.Add(new AdditionalMatch3Data { type = type, key = key, level = maxLevel });

    /// <summary>Coins for finishing a quest at once; 0 below every step.</summary>
    public int GetSpeedUpPrice(int timeLeft) => Array.Find(speedUpPrices, x => x.timeLeft <= timeLeft).priceValue;

    public struct SharingInfo
    {
        public bool enableShare;
        public bool enableFBShare;
        public bool enableMatch3Share;
        public bool enableZooShare;
        public bool enableNativeShare;
        public bool enableNativeShareSettingsWindow;
    }

    /// <summary>What a player gets who pays to go on with a lost level.</summary>
    public struct DealForFail
    {
        /// <summary>The picture of the offer.</summary>
        [Within(0, 9)] public int PackageIndex;

        [Within(0, 9)] public int BombsCount;
        [Within(0, 9)] public int DynamiteCount;
        [Within(0, 9)] public int WarheadsCount;
        [Within(0, 9)] public int LightningCount;
        [Within(0, 9)] public int HammerCount;

        /// <summary>Coins.</summary>
        [Within(50, 999)] public int price;

        /// <summary>Seconds, in levels with a clock.</summary>
        [Within(0, 60)] public float time;

        [Within(0, 20)] public int moves;
    }

    public struct SpeedUpPrice
    {
        /// <summary>Seconds.</summary>
        [Within(0, 7 * 24 * 3600, falls: true)] public int timeLeft;

        /// <summary>Coins.</summary>
        [Within(5, 999, falls: true)] public int priceValue;
    }
}
