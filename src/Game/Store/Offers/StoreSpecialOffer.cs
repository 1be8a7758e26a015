/*
 * Sells one product for real money: the base class checks player, place and time, this one adds
 * that the store can sell it, and texts and purchase go through the same keys.
 */
namespace Brisvale.Game;

/// <summary>An offer for real money.</summary>
public class StoreSpecialOffer(JsonTree json) : SpecialOffer(json), ISpecialOfferProduct
{
    public OfferProductKeys Keys { get; } = new(json);

    public string ProductKey => Keys.ProductKey;

    public RewardsList GetRewardList() => RewardsList;

    public int GetOfferVersion() => OfferVersion;

    public IAPProduct? GetIAPProduct() => Keys.Product;

    public override string GetLocalizedOldPriceText() => StoreTexts.Price(Keys.PreviousProduct);

    public override string GetLocalizedNewPriceText() => StoreTexts.Price(Keys.Product);

    public override void Use() => IapController.Instance.BuyProductID(Keys.Product);

    /// <summary>
    /// Only a one-time offer goes away once bought; any other stays.
    /// </summary>
    public override bool IsAvailableOnLocation(SpecialOfferLocation location) =>
        base.IsAvailableOnLocation(location) && Keys.IsForSale && !(OneTimePurchase && Keys.IsPurchased);
}
