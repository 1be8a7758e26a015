namespace Brisvale.Game;

/// <summary>The order in which rewards are shown: boosters as they are listed, then other things, coins last.</summary>
public sealed class ShopBaseRewardComparer : IComparer<BaseReward>
{
    static int OtherRank => Booster.All.Length + 1;

    public static int GetRank(BoosterType boosterType) => Array.FindIndex(Booster.All, x => x.Type == boosterType) is >= 0 and var i ? i + 1 : OtherRank;

    public int Compare(BaseReward? x, BaseReward? y) => Place(x).CompareTo(Place(y));

    // Lives need a place too: were they equal to every booster, one of them in between would undo the boosters' order.
    static int Place(BaseReward? reward) => reward switch
    {
        BoosterReward booster => GetRank(booster.GetBoosterType()),
        CoinsReward => OtherRank + 1,
        _ => OtherRank,
    };
}
