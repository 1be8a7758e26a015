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

    /// <summary>The server's clock as far as it is known, else the device's.</summary>
    public static int GetTrustedTime() => GameServer.Instance.TrustedTime;

    /// <summary>Neither the first nor the last second counts.</summary>
    public static bool CheckTimeOpen(int unixTimeStart, int duration) => GetTrustedTime() is var now && unixTimeStart < now && now < unixTimeStart + duration;

    public static EM_Division GetFireworkDivision(string division) =>
        division.Contains('a', StringComparison.OrdinalIgnoreCase) ? EM_Division.A
        : division.Contains('b', StringComparison.OrdinalIgnoreCase) ? EM_Division.B
        : EM_Division.C;

    /// <summary>The name chosen in the game, else the first name, else the number.</summary>
    public static string GetNameAuto(FacebookActions.FriendInfo friendInfo) =>
        !string.IsNullOrEmpty(friendInfo.GameName) ? friendInfo.GameName
        : !string.IsNullOrEmpty(friendInfo.FirstName) ? friendInfo.FirstName
        : friendInfo.UserId.ToString();
}
