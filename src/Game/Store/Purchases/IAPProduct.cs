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

    public virtual bool IsProductInitialized() => true;

    public virtual string GetPrice() => PriceUSD.ToString("f2");

    public virtual string GetCurrency() => "$";

    public int GetTotalCoinsValue() => RewardsList.GetCoinsReward()?.GetAmount() ?? 0;
}
