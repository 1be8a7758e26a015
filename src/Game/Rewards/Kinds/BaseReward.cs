using System.Xml;

namespace Brisvale.Game;

/// <summary>Something the player gets. It knows how to grant itself and which template shows it.</summary>
public abstract class BaseReward(int amount = 0)
{
    readonly int _amount = amount;

    protected static GameController Game => GameController.Instance!;

    /// <summary>Kinds without a reward of their own give coins.</summary>
    public static BaseReward CreateRewardByType(RewardType rewardType, int amount) => rewardType switch
    {
        RewardType.BoosterHammer => new BoosterReward(BoosterType.Hammer, amount),
        RewardType.BoosterTwoBombs => new BoosterReward(BoosterType.TwoBombs, amount),
        RewardType.BoosterLightning => new BoosterReward(BoosterType.Lightning, amount),
        RewardType.BoosterDynamiteAndLightning => new BoosterReward(BoosterType.DynamiteAndLightning, amount),
        RewardType.LivesRefill => new LivesRefillReward(amount),
        RewardType.OneLiveRefill => new OneLiveRefillReward(amount),
        RewardType.RandomCoins => new RandomCoinsReward(amount),
        RewardType.UnlimitedLives => new UnlimitedLivesReward(amount),
        _ => new CoinsReward(amount),
    };

    public int GetAmount() => _amount;

    /// <summary>Grants it with every call.</summary>
    public abstract void ReceiveReward();

    /// <summary>A template below "RewardBlueprints"; none when it can't be shown.</summary>
    public abstract string? GetUIBlueprintName();

    public virtual string? GetUIBlueprintNameSpecialOffers() => GetUIBlueprintName();

    public virtual string? GetUIBlueprintNameLightEffect() => GetUIBlueprintName();

    public virtual string GetUIText() => _amount > 0 ? TextUtils.Times(_amount) : "";

    public virtual bool ReadAdditionalParamsFromXml(XmlReader reader) => true;
}
