namespace Brisvale.Game;

/// <summary>How shops and offers write amounts, prices and names.</summary>
public static class StoreTexts
{
    public static string Offer(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_SPECIAL_OFFERS);

    public static string PercentOff(int percent) => Language.Format("PercentOff", Constants.LOCALIZATION_SHEET_SPECIAL_OFFERS, percent);

    /// <summary>"$0.99", or "EUR 0.99"; empty without a product.</summary>
    public static string Price(IAPProduct? product) => product is null ? "" : Price(product.GetCurrency(), product.GetPrice());

    public static string Price(string currency, string amount) => currency == AnalyticsConstants.ISO_CODE_USD ? "$" + amount : $"{currency} {amount}";

    /// <summary>A product without a name of its own goes by its coins.</summary>
    public static string Name(IAPProduct product) => Language.Has("Product." + product.Key, Constants.LOCALIZATION_SHEET_SPECIAL_OFFERS)
        ? Offer("Product." + product.Key)
        : Language.Format("Product.Coins", Constants.LOCALIZATION_SHEET_SPECIAL_OFFERS, TextUtils.WithThousands(product.GetTotalCoinsValue()));
}
