using Match3Engine;

namespace Brisvale.Game;

/// <summary>One try of a level.</summary>
public sealed class TrackLevelData
{
    public Match3Type type;
    public int levelId;
    public string key = "";
    public float currentP;
    public int retries;
    public int create_bomb_R0;
    public int create_bomb_R1;
    public int create_bomb_R2;
    public int create_bomb_R3;
    public bool isTutorial;
    public int coinsSpent;

    /// <summary>Seconds.</summary>
    public int duration;

    public int bundleVersion;
    public int levelVersion;
    public bool isABLevel;
    public string ABGroupName = "";

    /// <summary>How far the goals were reached, 0 to 1.</summary>
    public float finishRate;

    public bool exit;
    public bool completed;
    public int movesTotal;
    public int movesSpent;
    public int movesAdded;
    public int stepPurchases;

    /// <summary>What the boosters and moves that were used would cost.</summary>
    public int goldValue;

    public Dictionary<int, int> currencyReceived = [];
    public List<CollectingTask> goals = [];
    public Dictionary<BoosterType, int> boosterBought = [];
    public Dictionary<BoosterType, int> boosterUsed = [];
    public bool noobBoosterBought;
    public bool noobBoosterUsed;

    /// <summary>How often each colour drops.</summary>
    public Dictionary<int, int> tilesRatio = [];

    public bool isDepositor;
    public bool newDepositor;
    public int depositsCount;
    public float gross;

    /// <summary>Rainbows out of the bottle.</summary>
    public int x_booster_count;

    /// <summary>What the bottle holds.</summary>
    public float x_booster_speed;

    public float x_booster_fill_count;
}
