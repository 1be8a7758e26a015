namespace Brisvale.Game;

/// <summary>The lucky wheel's segments, and when it may be turned.</summary>
public sealed class TurnplateSetting : DataAsset
{
    public const int Segments = 8;
    public const int Jackpot = 4;

    /// <summary>Seconds from a spin to the reminder of the next one.</summary>
    [Within(3600, 7 * 24 * 3600)] public int offset24 = 86400;

    public List<TurnplateData> Rewards = [];

    /// <summary>The last spin was on another local day: who came in the evening is not told to come later in the morning.</summary>
    public static bool IsReady => DayOf(DateTimeUtils.GetCurrentLocalTime()) > DayOf(StorageController.Instance!.Progress.OpenDate);

    public static void UseUpDay() => StorageController.Instance!.Progress.OpenDate = DateTimeUtils.GetCurrentLocalTime();

    static int DayOf(int localTime) => localTime / DateTimeUtils.SECONDS_IN_DAY;

    public static BaseReward[] GetRewards(int segment) => segment switch
    {
        0 => [new UnlimitedLivesReward(7200)],
        1 => [new BoosterReward(BoosterType.TwoBombs, 1)],
        2 => [new BoosterReward(BoosterType.Lightning, 1)],
        3 => [new CoinsReward(200)],
        Jackpot =>
            [new CoinsReward(500), new BoosterReward(BoosterType.TwoBombs, 3), new BoosterReward(BoosterType.Lightning, 3), new UnlimitedLivesReward(10800)],
        5 => [new BoosterReward(BoosterType.DynamiteAndLightning, 1)],
        6 => [new OneLiveRefillReward(3)],
        7 => [new BoosterReward(BoosterType.Hammer, 1)],
        _ => [],
    };

    /// <summary>The percentages of this segment and of all entries before it; 0 for a segment without an entry.</summary>
    public int GetProbability(int index)
    {
        var sum = 0;
        foreach (var entry in Rewards)
        {
            sum += entry.probability;
            if (entry.index == index) return sum;
        }
        return 0;
    }

    /// <param name="roll">From 0 to 99. What the percentages leave over goes to segment 0.</param>
    public int GetSegment(int roll)
    {
        foreach (var entry in Rewards)
            if (roll < GetProbability(entry.index))
                return entry.index;
        return 0;
    }

    public Sprite? GetSpriteByIndex(int index) => Rewards.Find(x => x.index == index)?.icon;

    public sealed class TurnplateData
    {
        [Within(0, Segments - 1)] public int index;
        public Sprite icon;

        /// <summary>In percent.</summary>
        [Within(0, 100)] public int probability;
    }
}
