namespace Brisvale.Game;

/// <summary>The order in which rewards are shown: boosters by rank, then other things, coins last.</summary>
public sealed class ShopBaseRewardComparer : IComparer<BaseReward>
{
    const int OtherRank = 5;

    public static int GetRank(BoosterType boosterType) => boosterType switch
    {
        BoosterType.TwoBombs => 1,
        BoosterType.Lightning => 2,
        BoosterType.DynamiteAndLightning => 3,
        BoosterType.Hammer => 4,
        _ => OtherRank,
    };

    public int Compare(BaseReward? x, BaseReward? y) => Place(x).CompareTo(Place(y));

    // Lives need a place too: were they equal to every booster, one of them in between would undo the boosters' order.
    static int Place(BaseReward? reward) => reward switch
    {
        BoosterReward booster => GetRank(booster.GetBoosterType()),
        CoinsReward => OtherRank + 1,
        _ => OtherRank,
    };
}
