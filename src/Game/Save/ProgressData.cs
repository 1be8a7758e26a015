using System.Linq;
using System.Security.Cryptography;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>The player's progress. Times are seconds of UTC time, 0 means never. GameController has the rules.</summary>
public sealed partial class ProgressData : BaseData, IStoredHooks
{
    public int Hearts = ResourceManager.GetGameSettings().maxHearts;
    public int StrongBoxCoinCount;

    /// <summary>How much help the player needs: grows with lost lives and long absences, falls with each win.</summary>
    public int CurrentP = 20;

    /// <summary>Found in levels since the last repair.</summary>
    public List<int> ListDebris = [];

    /// <summary>Of these, the one that the player hasn't been shown; 0 for none.</summary>
    public int NewDebris;

    public int FireBoostersScore;
    public int OpenDate = 1533772800;
    public int FreeBoxGetTime;
    public int LastGetFreeGemShopTime;
    public int LastGemShopDiscountTime;
    public int LastGemShopDiscountIndex;
    public int LastQuitGameTime;
    public int PropCount;
    public bool DailyHint;

    /// <summary>The bag's mark in earlier builds.</summary>
    public bool BagHint;

    public bool BagUnlock;

    /// <summary>What still waits behind a red mark, and the player has looked at it.</summary>
    public List<string> SeenNews = [];

    /// <summary>What came by itself on the day below, and comes only once a day.</summary>
    public List<string> ShownToday = [];

    /// <summary>The player's calendar day, as a number.</summary>
    public int ShownOn;

    /// <summary>The last level before which somebody spoke; the player has read that.</summary>
    public int HeardLevel;

    /// <summary>The player has started this quest, and its price and its scene aren't in the record yet; empty for none.</summary>
    public string BegunQuest = "";

    /// <summary>The player has chosen this guest in the shop, whose price and scene aren't in the record yet; empty for none.</summary>
    public string BegunGuest = "";

    /// <summary>Names of AreaType.</summary>
    public List<string> ListOpenedArea = [];

    public List<string> ListOpenedBox = [];

    /// <summary>The level of the main series that comes next.</summary>
    public int Match3Level = 1;

    public int MaxMatch3Level = 1;
    public int DegreeOfDifficulties = 10;

    /// <summary>A level is in progress. When the game starts with it, the level was left and costs a life.</summary>
    public bool Match3LevelStarted;

    public List<AdditionalMatch3Data> additionalMatch3Levels = [];
    public bool WaitingForNextHeart;
    public int NextHeartRecoveryTime;
    public int InfinityLivesStartTime;
    public int InfinityLivesFinishTime;

    /// <summary>When they were last seen running. What was left then is the player's, if the clock was wrong since.</summary>
    public int InfinityLivesSeenTime;

    /// <summary>Seconds by which the clock was set back and hasn't been put right.</summary>
    public int ClockBehind;

    public int SaveTime;
    public int LastShowWinningPopTime;
    public int LastShowGuyFawkesNightPopTime;
    public int RankAwardIndex;
    public int WinningStreak;

    /// <summary>The step of its help that the player was told last in this row of wins.</summary>
    public int StreakStepTold;

    public int LosingStreak;
    public bool UsedMessegesEver;
    public int InviteFriendsAttemtsCount;
    public int LastLevelWithInviteFriends;
    public int LastLevelWithFacebookReminder;
    public int FacebookReminderAttemtsCount;
    public int LevelsInRowWithOutFail;
    public int LastLevelCompleted;
    public bool EverLoginToFacebook;
    public bool GiveFBGift;
    public bool EverRatedUs;
    public bool EverFollowUs;
    public bool EverShowInputDialog;
    public bool EverInputInviteCode;

    /// <summary>Of the game that saved last.</summary>
    public int BuildNumber = ResourceManager.GetGeneralSettings().GetBuildNumber();

    public int LastSaveBuildNumber;
    public bool EverShowFirstOpenDebris;
    public List<string> ScheduledFUEs = [];

    /// <summary>By the value of BoosterType.</summary>
    public int[] Boosters = new int[BoosterTypes];

    public int[] BoostsUsedCounter = new int[BoosterTypes];
    public List<AchievementData> CompletedAchievements = [];

    /// <summary>Renewed with each save of the server that this record has met.</summary>
    public string? syncValue;

    [Stored] List<CurrencyData> Currencys = [];

    /// <summary>The device that saved last.</summary>
    public string? did;

    public DevToDev devToDev;

    /// <summary>The gift for coming back after so many days hasn't been taken yet; 0 for none.</summary>
    public int ReturnGiftDay;

    /// <summary>When the player saw the story's end; 0 before.</summary>
    public int StoryEndTime;

    /// <summary>As far as this device knows: a server moves its players itself.</summary>
    public string ContestDivision = FirstDivision;

    /// <summary>The player's own, as the server keeps them, too.</summary>
    public string BestScores = "";

    /// <summary>The player is in a new contest, and hasn't been told.</summary>
    public bool ContestIsNews;

    /// <summary>The row of wins has begun anew, and the player hasn't been told.</summary>
    public bool StreakIsNews;

    /// <summary>A level that ended with the game has cost a life, and the player hasn't been told.</summary>
    public bool LostLifeIsNews;

    /// <summary>A level that ended with the game has ended a row of wins, and the player hasn't been told.</summary>
    public bool LostStreakIsNews;

    public const string FirstDivision = "C1";

    static readonly int BoosterTypes = (int)Enum.GetValues<BoosterType>().Max() + 1;

    public ProgressData() => AddConfiguredSeries();

    /// <summary>When the server took the last save, as it told; −1 when it never did.</summary>
    public long LastSaveDate { get; set; } = -1;

    /// <summary>When the game looked at the clock last.</summary>
    public int LastSeen => Math.Max(SaveTime, devToDev.lastSaveTime);

    /// <summary>The one after the last that was won, also when that was the game's last.</summary>
    public int NewestLevel => Math.Max(Match3Level, MaxMatch3Level);

    /// <summary>The player has paid for one that was cut off.</summary>
    public bool IsSceneOwed => BegunQuest != "" || BegunGuest != "";

    /// <summary>False for what was read from a text that is no player's record.</summary>
    public bool MakesSense() => Match3Level > 0 && MaxMatch3Level > 0 && Hearts >= 0;

    public override void Update()
    {
        BuildNumber = ResourceManager.GetGeneralSettings().GetBuildNumber();
        SaveTime = DateTimeUtils.GetCurrentTime();
        did = Device.Id;
        StoreCurrency();
        AddConfiguredSeries();
    }

    public override void Apply()
    {
        foreach (var stored in Currencys) SetCurrency(stored.value, stored.type);
        AddConfiguredSeries();
    }

    public override void FollowClock(int now, int lastSeen)
    {
        KeepInfinityLives(now, lastSeen);
        NextHeartRecoveryTime -= Math.Max(0, lastSeen - now);
        (SaveTime, devToDev.lastSaveTime) = (Math.Min(SaveTime, now), Math.Min(devToDev.lastSaveTime, now));

        FreeBoxGetTime = Math.Min(FreeBoxGetTime, now);
        // These two were read from the player's clock.
        OpenDate = Math.Min(OpenDate, now + DateTimeUtils.UtcOffset);
        LastGetFreeGemShopTime = Math.Min(LastGetFreeGemShopTime, now + DateTimeUtils.UtcOffset);
    }

    /// <summary>Whether the clock has leapt nearer to where it was before it was set back. A long absence may look the same.</summary>
    public bool IsClockPutRight(int now, int lastSeen) => ClockBehind > 0 && now - lastSeen > ClockBehind / 2;

    /// <summary>What was left when they were last seen running stays, and no more than that. They may seem to be over since.</summary>
    void KeepInfinityLives(int now, int lastSeen)
    {
        // From an earlier build.
        if (InfinityLivesSeenTime < InfinityLivesStartTime) InfinityLivesSeenTime = Math.Min(lastSeen, InfinityLivesFinishTime);
        // Those that were used up don't come again.
        if (InfinityLivesFinishTime <= InfinityLivesSeenTime) InfinityLivesStartTime = InfinityLivesFinishTime = InfinityLivesSeenTime = 0;
        var areLeft = InfinityLivesFinishTime > 0;
        if (IsClockPutRight(now, lastSeen))
        {
            Move(ClockBehind);
            ClockBehind = 0;
        }

        var back = Math.Max(0, (areLeft ? InfinityLivesSeenTime : lastSeen) - now);
        Move(-back);
        ClockBehind += back;

        void Move(int seconds)
        {
            if (!areLeft) return;
            InfinityLivesStartTime = Math.Max(0, InfinityLivesStartTime + seconds);
            InfinityLivesFinishTime += seconds;
            InfinityLivesSeenTime += seconds;
        }
    }

    void IStoredHooks.BeforeWrite() { }

    void IStoredHooks.AfterRead()
    {
        // A save from an earlier build may lack some. What a later one knows stays for it.
        if (Boosters.Length < BoosterTypes) Array.Resize(ref Boosters, BoosterTypes);
        if (BoostsUsedCounter.Length < BoosterTypes) Array.Resize(ref BoostsUsedCounter, BoosterTypes);
        InitCurrency();
    }

    /// <summary>The level reached in a series; a new one begins at level 1.</summary>
    public AdditionalMatch3Data GetMatch3Data(string key, Match3Type type) =>
        additionalMatch3Levels.Find(x => x.key == key && x.type == type) ?? AddMatch3Data(key, type);

    public AdditionalMatch3Data? GetMatch3Data(string key) => additionalMatch3Levels.Find(x => x.key == key);

    public AdditionalMatch3Data AddMatch3Data(string key, Match3Type type)
    {
        var data = new AdditionalMatch3Data { type = type, key = key, level = 1 };
        additionalMatch3Levels.Add(data);
        return data;
    }

    public int[] GetBoosters() => Boosters;

    public bool HasAnyBooster() => Array.Exists(Boosters, count => count > 0);

    public int GetBooster(BoosterType type) => Boosters[(int)type];

    public int AddBooster(BoosterType type, int value) => Boosters[(int)type] += value;

    public void UpdateCurrentP(int p) => CurrentP = Math.Max(0, CurrentP + p);

    public void AddDebris(int id)
    {
        if (!ListDebris.Contains(id)) ListDebris.Add(id);
    }

    public void RemoveDebris(int id) => ListDebris.Remove(id);

    public int GetDebrisCount(DebrisType debrisType) =>
        ListDebris.FindAll(id => ResourceManager.GetDebrisDataBase()?.IsDebrisType(debrisType, id) == true).Count;

    public void ClearDebris() => ListDebris.Clear();

    /// <summary>The farthest area that is open.</summary>
    public AreaType GetCurrentAreaType()
    {
        var farthest = AreaType.Area0;
        foreach (var name in ListOpenedArea)
            if (Enum.TryParse<AreaType>(name, out var area) && area > farthest)
                farthest = area;
        return farthest;
    }

    /// <summary>Another town goes on in it with the same score.</summary>
    public void LeaveContest() => (FireBoostersScore, LastShowGuyFawkesNightPopTime, RankAwardIndex, ContestIsNews) = (0, 0, 0, false);

    public void SavePauseUITime() => LastQuitGameTime = DateTimeUtils.GetCurrentTime();

    public void SpendDevToDevCoins(int coins) => devToDev.coinsSpent += coins;

    public void ResetDevToDevStats() => devToDev = default;

    void AddConfiguredSeries()
    {
        foreach (var series in ResourceManager.GetMatch3Settings().match3List)
            if (!additionalMatch3Levels.Exists(x => x.type == series.type && x.key == series.key))
                additionalMatch3Levels.Add(new AdditionalMatch3Data { type = series.type, key = series.key, level = series.level });
    }

    public struct AchievementData
    {
        public SocialServices.AchievementIds id;
        public bool value;
    }

    /// <summary>For the daily report.</summary>
    public struct DevToDev
    {
        public int lastSaveTime;
        public int coinsSpent;
    }

    /// <summary>Not drawn from the game's chance: a seeded game has to play the same with and without a server.</summary>
    public void UpdateSyncValue() => syncValue = RandomNumberGenerator.GetInt32(int.MinValue, int.MaxValue).ToString();
}
