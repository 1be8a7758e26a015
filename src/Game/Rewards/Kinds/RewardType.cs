namespace Brisvale.Game;

/// <summary>What the lists of products and offers can name.</summary>
public enum RewardType
{
    Coins = 0,
    BoosterHammer = 1,
    BoosterTwoBombs = 2,
    BoosterLightning = 3,
    BoosterDynamiteAndLightning = 4,
    LivesRefill = 5,
    OneLiveRefill = 6,
    FiveMoves = 7,
    ThreeMoves = 8,
    RandomCoins = 9,
    Lives = 10,
    UnlimitedLives = 11,
}
