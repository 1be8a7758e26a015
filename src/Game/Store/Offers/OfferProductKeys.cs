/*
 * Reads the keys and the dollar price from an offer's record once, but looks the products up anew
 * at each call, so those answers follow what the store has told since.
 */
namespace Brisvale.Game;

/// <summary>Names what an offer sells, and the ordinary product whose price it crosses out.</summary>
public sealed class OfferProductKeys(JsonTree offer)
{
    public string ProductKey { get; } = offer["productKey"]?["key"]?.Text ?? "";

    public string StoreKey { get; } = offer["productKey"]?[ConstantsNetwork.GetPlatformType()]?.Text ?? "";

    /// <summary>US dollars.</summary>
    public float Price { get; } = offer["productKey"]?.Dollars("$" + ConstantsNetwork.GetPlatformType()) ?? 0;

    public string? PreviousProductKey { get; } = offer["previousProductKey"]?["key"]?.Text;

    public IAPProduct? Product => IapController.Instance.ProductsStorage.GetItemByProductKey(ProductKey);

    public IAPProduct? PreviousProduct => IapController.Instance.ProductsStorage.GetItemByProductKey(PreviousProductKey);

    /// <summary>
    /// A key that finds no product gives null, and the comparison with true turns that into false.
    /// </summary>
    public bool IsForSale => IapController.Instance.IsInitialized() && Product?.IsProductInitialized() == true;

    public bool IsPurchased => IAPHistory.Current.IsProductPurchased(Product);
}
