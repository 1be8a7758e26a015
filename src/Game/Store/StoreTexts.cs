namespace Brisvale.Game;

/// <summary>How shops and offers write amounts, prices and names.</summary>
public static class StoreTexts
{
    public static string Offer(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_SPECIAL_OFFERS);

    public static string Sign(string currency) => currency == AnalyticsConstants.ISO_CODE_USD ? "$" : currency;

    /// <summary>With two decimals; empty without a product.</summary>
    public static string Price(IAPProduct? product) => product is null ? "" : $"{Sign(product.GetCurrency())} {product.GetPrice()}";

    /// <summary>With the decimals that it needs.</summary>
    public static string ShortPrice(IAPProduct product) =>
        $"{Sign(product.GetCurrency())} {(decimal.TryParse(product.GetPrice(), out var price) ? price : 0):0.##}";

    /// <summary>A product without a name of its own goes by its coins.</summary>
    public static string Name(IAPProduct product) => Language.Has("Product." + product.Key, Constants.LOCALIZATION_SHEET_SPECIAL_OFFERS)
        ? Offer("Product." + product.Key)
        : string.Format(Offer("Product.Coins"), TextUtils.WithThousands(product.GetTotalCoinsValue()));
}
