namespace Brisvale.Game;

/// <summary>Something that is sold for real money: in the bank, or by an offer.</summary>
public class IAPProduct
{
    /// <exception cref="FormatException">It can't be sold as it is written.</exception>
    public IAPProduct(JsonTree node)
    {
        Key = HistoryKey = node.Required("productKey");
        RewardsList = node.Rewards();
        PriceUSD = node.Dollars("price");
    }

    public IAPProduct(ISpecialOfferProduct offer)
    {
        Key = offer.GetProductKey();
        HistoryKey = offer.GetHistoryKey();
        RewardsList = offer.GetRewardList();
        PriceUSD = offer.GetUSDPrice();
        OfferVersion = offer.GetOfferVersion();
        PreviousKey = offer.GetPreviousProductKey();
        IsOfferProduct = true;
    }

    public string Key { get; }

    /// <summary>Under which its purchases are counted.</summary>
    public string HistoryKey { get; }

    public RewardsList RewardsList { get; }

    public float PriceUSD { get; }

    public int OfferVersion { get; }

    public bool IsOfferProduct { get; }

    /// <summary>The product whose price the offer crosses out.</summary>
    public string? PreviousKey { get; }

    /// <summary>To a shopper, $39.99 is twice $19.99.</summary>
    long RoundCents => (long)MathF.Round(PriceUSD * 100) + 1;

    public virtual bool IsProductInitialized() => true;

    public virtual string GetPrice() => PriceUSD.ToString("f2");

    public virtual string GetCurrency() => "$";

    public int GetTotalCoinsValue() => RewardsList.GetCoinsReward()?.GetAmount() ?? 0;

    /// <summary>For each dollar it gives at least as much of everything that the other one holds. More coins don't make up for a missing hammer.</summary>
    public bool IsWorthAtLeast(IAPProduct other) => other.RewardsList.Rewards.TrueForAll(wanted =>
        RewardsList.Rewards.Exists(x => x.GetUIBlueprintName() == wanted.GetUIBlueprintName() && x.GetAmount() * other.RoundCents >= wanted.GetAmount() * RoundCents));
}
