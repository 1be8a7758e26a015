using System.Globalization;

namespace Brisvale.Game;

public sealed record StoreProductData(string ProductKey, RewardsList RewardsList, float Price);

/// <summary>A product as the game knows it, with the price that its store asks.</summary>
public sealed record ProductItem(StoreProductData Local, StoreProduct Mobile)
{
    public string GetPrice() => Mobile.LocalizedPrice.ToString("f2", CultureInfo.InvariantCulture);

    public string GetCurrency() => Mobile.IsoCurrencyCode;
}

/// <summary>The short way through the social network's dialog: its word is enough, and no server checks it.</summary>
public sealed class FbPayments(IPayDialog dialog)
{
    public void BuyProduct(ProductItem data) => dialog.Pay($"{ConstantsNetwork.GetBaseURL()}opengraph/{data.Local.ProductKey}.html", result =>
    {
        if (!result.WentThrough || JsonTree.Parse(result.RawResult)?["response"]?["status"]?.Text != "completed") return;
        GameController.Instance!.Receive(() => GainOnItsWay.Grant(data.Local.RewardsList.ReceiveAllRewards).Dispose());
        var price = $"{data.Local.Price}";
        if (GameServer.HasAddress) Server.Instance.SaveMoney(data.Local.ProductKey, price, AnalyticsConstants.ISO_CODE_USD, price);
    });
}
