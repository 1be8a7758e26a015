/*
 * Holds the keys, rewards and percent of one pack, while the version comes from the caller and not
 * from the pack's record.
 */
namespace Brisvale.Game;

/// <summary>One pack of a group offer.</summary>
public sealed class StoreSpecialOfferMiniPack(JsonTree json, int offerVersion) : ISpecialOfferProduct
{
    public OfferProductKeys Keys { get; } = new(json);

    public RewardsList RewardsList { get; } = json.Rewards();

    public int Percent { get; } = json.Digits("percent");

    public RewardsList GetRewardList() => RewardsList;

    public int GetOfferVersion() => offerVersion;

    public bool IsInitialized() => Keys.IsForSale;

    /// <summary>
    /// Asked anew at each call; a pack whose product isn't found counts as not sold out.
    /// </summary>
    public bool IsSoldOut() => Keys.IsPurchased;

    public string GetLocalizedOldPriceText() => StoreTexts.Price(Keys.PreviousProduct);

    public string GetLocalizedNewPriceText() => StoreTexts.Price(Keys.Product);

    public string GetPercentText() => $"{Percent}%";

    public void Use() => IapController.Instance.BuyProductID(Keys.Product);
}
