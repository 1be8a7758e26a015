using Gifts;

namespace Brisvale.Game;

public static partial class UtilityTools
{
    /// <summary>So many times the gift; none for a gift that no reward stands for.</summary>
    public static BaseReward? GiftNodeToReward(GiftNode? giftNode, int num)
    {
        var amount = num * (giftNode?.Value ?? 0);
        BaseReward? reward = giftNode switch
        {
            CurrencyGiftNode { ValueType: SoftCurrencyType.Coins } => new CoinsReward(amount),
            BoosterGiftNode { ValueType: not (BoosterType.Dynamite or BoosterType.Warhead or BoosterType.OrangeLighting) } booster =>
                new BoosterReward(booster.ValueType, amount),
            LivesGiftNode => new OneLiveRefillReward(amount),
            InfinityLivesGiftNode => new UnlimitedLivesReward(amount),
            MoveCountGiftNode => new MoveCountReward(amount),
            _ => null,
        };
        if (reward is null) Log.Error($"no reward stands for the {giftNode?.GetType().Name} \"{giftNode?.giftName}\"");
        return reward;
    }

    public static List<BaseReward> GiftNodeToReward(IEnumerable<GiftNode> giftNodes, int num)
    {
        var rewards = new List<BaseReward>();
        foreach (var node in giftNodes)
            if (GiftNodeToReward(node, num) is { } reward)
                rewards.Add(reward);
        return rewards;
    }

    /// <summary>Into the inbox, one by one.</summary>
    public static void AddLives(int livesCount)
    {
        for (var i = 0; i < livesCount; i++) RequestsManager.AddGift(RequestsManager.CommonPack, 0);
    }
}
