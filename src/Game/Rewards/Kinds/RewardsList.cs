namespace Brisvale.Game;

/// <summary>What a product or an offer gives.</summary>
public sealed class RewardsList
{
    /// <param name="rewardsJSON">An array of objects with "id" and "amount". A bad one raises a FormatException.</param>
    public RewardsList(JsonTree rewardsJSON)
    {
        foreach (var item in rewardsJSON.Items)
        {
            var id = item["id"]?.Text;
            if (!Enum.TryParse<RewardType>(id, ignoreCase: true, out var type)) throw new FormatException($"there is no reward \"{id}\"");
            if (!int.TryParse(item["amount"]?.Text, out var amount)) throw new FormatException($"the amount of \"{id}\" is no whole number");
            Rewards.Add(BaseReward.CreateRewardByType(type, amount));
        }
    }

    public List<BaseReward> Rewards { get; } = [];

    public void ReceiveAllRewards()
    {
        foreach (var reward in Rewards) reward.ReceiveReward();
    }

    /// <summary>The first one.</summary>
    public CoinsReward? GetCoinsReward() => Rewards.Find(static x => x is CoinsReward) as CoinsReward;
}
