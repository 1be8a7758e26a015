/*
 * Joins what a record or an offer says of a product with what the store tells later through
 * MobileProductData. Until that is set, the product isn't initialized, and price and currency come
 * from the base class.
 */
namespace Brisvale.Game;

/// <summary>A product of the store, whose price holds once the store has told it.</summary>
public sealed class IAPMobileProduct : IAPProduct
{
    public IAPMobileProduct(JsonTree node) : base(node)
    {
        GPKey = node["gpProductId"]?.Text ?? "";
        IOSKey = node["iosProductId"]?.Text ?? "";
        // A missing or unknown type counts as consumable.
        ProductType = node["productType"]?.Text switch
        {
            "nonconsumable" => StoreProductType.NonConsumable,
            "subscription" => StoreProductType.Subscription,
            _ => StoreProductType.Consumable,
        };
    }

    /// <summary>
    /// An offer gives a single key, already chosen for the running platform, so both properties
    /// take it.
    /// </summary>
    public IAPMobileProduct(ISpecialOfferProduct offer) : base(offer) => GPKey = IOSKey = offer.GetMobileStoreKey();

    public string GPKey { get; }

    public string IOSKey { get; }

    public StoreProductType ProductType { get; }

    /// <summary>None while the store doesn't sell it.</summary>
    public StoreProduct? MobileProductData { get; set; }

    public override bool IsProductInitialized() => MobileProductData is not null;

    public override string GetPrice() => MobileProductData?.LocalizedPrice.ToString("f2") ?? base.GetPrice();

    public override string GetCurrency() => MobileProductData?.IsoCurrencyCode ?? base.GetCurrency();
}
