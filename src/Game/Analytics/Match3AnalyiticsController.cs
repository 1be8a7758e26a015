/*
 * Gathers one TrackLevelData over a try, from boosters bought beforehand to the result. The game
 * calls the On methods as things happen; StartMatch3 adds which level it is and reports, and
 * EndMatch3 adds the result, reports again, lets AppTrackerController check its level milestones
 * and starts a fresh record. StartMatch3 keeps the counts it finds, because they may have been
 * made before the level. The type, key and number of the level outlive the reset, so that
 * milestones can read them.
 */
using System.Linq;
using AppTracker;
using Match3Engine;
using Match3Level;

namespace Brisvale.Game;

/// <summary>Counts what happens in a try of a level, and reports it at the start and at the end.</summary>
public sealed class Match3AnalyiticsController : TallowSingleton<Match3AnalyiticsController>
{
    /// <summary>Since the player came from the town.</summary>
    public int retries;

    /// <summary>The try that is played, or comes next: what is bought before a level counts for it.</summary>
    TrackLevelData trackData = new();

    /// <summary>
    /// Apart from stepPurchases, so that each kind of offer goes through its own list of deals.
    /// </summary>
    int lizzardPurchasesCount;
    int startTime;
    /// <summary>
    /// Whether a payment is already known; it decides if a depositor counts as new.
    /// </summary>
    bool depositorStateOnStart;

    /// <summary>None in a level without a game around it; doesn't search.</summary>
    public static Match3AnalyiticsController? Current => HasInstance ? Instance : null;

    public Match3Type match3Type { get; private set; }

    public string match3Key { get; private set; } = "";

    /// <summary>
    /// Set together with the type and key in StartMatch3; TrackerLevelEvent compares the three with
    /// its condition.
    /// </summary>
    public int levelId { get; private set; }

    /// <summary>How far the goals are reached on average.</summary>
    public static float GetFinishRate(List<CollectingTask> tasks) =>
        tasks.Count == 0 ? 0 : tasks.Average(x => x.Need > 0 ? (float)x.Collected / x.Need : 1);

    public void OnTutorialStarted() => trackData.isTutorial = true;

    /// <summary>
    /// A radius outside 0 to 3 is not counted.
    /// </summary>
    public void CreateBomb(int radius)
    {
        switch (radius)
        {
            case 0: trackData.create_bomb_R0++; break;
            case 1: trackData.create_bomb_R1++; break;
            case 2: trackData.create_bomb_R2++; break;
            case 3: trackData.create_bomb_R3++; break;
        }
    }

    /// <summary>
    /// Using a booster adds its price to goldValue, buying it adds the price to coinsSpent; one
    /// that is bought and used thus appears once in each.
    /// </summary>
    public void OnUseBooster(BoosterType type)
    {
        Add(trackData.boosterUsed, type, 1);
        trackData.goldValue += PriceOf(type);
    }

    public void OnBuyBooster(BoosterType type)
    {
        Add(trackData.boosterBought, type, 1);
        trackData.coinsSpent += PriceOf(type);
    }

    /// <summary>More moves or time were bought.</summary>
    public void OnStepPurchase() => CountDeal(ResourceManager.GetGameSettings().failDeals, ++trackData.stepPurchases);

    public void OnLizzardPurchase() => CountDeal(ResourceManager.GetGameSettings().lostLizardDeals, ++lizzardPurchasesCount);

    public void OnNoobHelp() => trackData.noobBoosterUsed = trackData.noobBoosterBought = true;

    public void OnXBooster(EnergyBottle bottle)
    {
        // A second try of the level has the same bottle.
        bottle.OnBottleFill -= CountRainbow;
        // Removing a handler that isn't there does nothing, so the first try works as well;
        // without the removal a filled bottle would count twice. The handlers look up trackData
        // when they run and so write to the current record.
        bottle.OnBottleFill += CountRainbow;
        bottle.OnBottleLiquidChange -= NoteLiquid;
        bottle.OnBottleLiquidChange += NoteLiquid;
        trackData.x_booster_speed = bottle.MaxLiquid;
    }

    public void OnTotalMovesCount(int totalMoves) => trackData.movesTotal = totalMoves;

    public void OnSpentMovesCount() => trackData.movesSpent++;

    /// <summary>
    /// Replaces the rewards noted earlier, but adds up entries of one type: 50 and 20 coins give
    /// 70. Must come before EndMatch3 to be in its report.
    /// </summary>
    public void OnGetCurrency(List<LevelReward> rewards)
    {
        trackData.currencyReceived.Clear();
        foreach (var reward in rewards) Add(trackData.currencyReceived, (int)reward.type, reward.count);
    }

    public void StartMatch3()
    {
        startTime = (int)Clock.Now;
        trackData.type = match3Type = LevelLoadController.Match3Type;
        trackData.key = match3Key = LevelLoadController.LevelKey;
        trackData.levelId = levelId = LevelLoadController.CurrentLevel;
        trackData.movesTotal = SessionAssistant.MovesCount;
        trackData.bundleVersion = ResourceManager.GetGeneralSettings().MajorBundleVersionInt;
        trackData.levelVersion = LevelLoadController.currLevelBalance?.levelVersion ?? 0;
        // Needs both a group and a variant; otherwise the group name is sent empty.
        trackData.isABLevel = !string.IsNullOrEmpty(LevelLoadController.CurrentABGroupId) && LevelLoadController.CurrentABVariant != null;
        trackData.ABGroupName = trackData.isABLevel ? LevelLoadController.CurrentABGroupId! : "";
        trackData.tilesRatio.Clear();
        // TryAdd keeps the first ratio when a number comes twice, where Add would throw. Without
        // field data the table stays empty.
        foreach (var ratio in LevelLoadController.currFieldData?.tRatio ?? []) trackData.tilesRatio.TryAdd(ratio.number, ratio.probability);
        SetTrackData();
        AnalyticsController.Instance?.TrackLevelLoaded(trackData);
    }

    public void EndMatch3(bool completed, bool exit)
    {
        trackData.completed = completed;
        trackData.exit = exit;
        trackData.duration = (int)Clock.Now - startTime;
        // Run again because goals, purchases and currentP may have changed since the start.
        SetTrackData();
        AnalyticsController.Instance?.TrackLevelComplete(trackData);
        AppTrackerController.Instance?.TrackLevelCompleteEvents();
        // Last, since the report needs the values that this throws away.
        ResetValues();
    }

    /// <summary>Once the save is read: who paid in an earlier run is no new depositor.</summary>
    public void InitDepositors() => depositorStateOnStart = Reported.IsDepositor;

    /// <summary>Another save was taken over.</summary>
    public void SoftReset()
    {
        // Assigns the state afresh, as the new save may belong to someone who never paid.
        InitDepositors();
        ResetValues();
    }

    static int PriceOf(BoosterType type) => GameController.HasInstance ? GameController.Instance!.BoostersSettings.GetBoosterPrice(type) : 0;

    static void Add<T>(Dictionary<T, int> counts, T key, int amount) where T : notnull => counts[key] = counts.GetValueOrDefault(key) + amount;

    void CountRainbow(EnergyBottle bottle) => trackData.x_booster_count++;

    void NoteLiquid(EnergyBottle bottle) => trackData.x_booster_fill_count = bottle.Liquid;

    void CountDeal(GameSettings.DealForFail[] deals, int purchases)
    {
        if (deals.Length == 0) return;
        // Purchases beyond the list repeat its last deal: with three deals the fifth purchase
        // takes index 2.
        var deal = deals[Math.Min(purchases, deals.Length - 1)];
        trackData.movesAdded += deal.moves;
        trackData.coinsSpent += deal.price;
        trackData.goldValue += deal.price;
    }

    void SetTrackData()
    {
        trackData.currentP = DodController.HasInstance ? DodController.Instance!.currentP : 0;
        trackData.retries = retries;
        // In a level with other logic the goals and the finish rate stay as they are.
        if (SessionAssistant.logic is CollectLevelLogic logic)
        {
            trackData.goals = logic.GetMainTaskList();
            trackData.finishRate = GetFinishRate(trackData.goals);
        }

        if (Reported.Purchases is { } history)
            (trackData.depositsCount, trackData.gross) = (history.DepositsBeforeLevel + history.DepositsOnLvl, history.Gross);
        trackData.isDepositor = Reported.IsDepositor;
        // True only in the first report after the first payment, because the next line remembers
        // it. Swapping the two would make this always false.
        trackData.newDepositor = trackData.isDepositor && !depositorStateOnStart;
        depositorStateOnStart |= trackData.isDepositor;
    }

    void ResetValues()
    {
        if (Reported.Purchases is { } history) (history.Gross, history.DepositsOnLvl, history.DepositsBeforeLevel) = (0, 0, 0);
        // A new object rather than a cleared one, so a receiver that kept the reported record
        // doesn't see it change. The retries are left alone.
        trackData = new();
        lizzardPurchasesCount = 0;
    }
}
