namespace Brisvale.Game;

public sealed record StoreProductData(string ProductKey, RewardsList RewardsList, float Price);

/// <summary>The short way through the social network's dialog: its word is enough, and no server checks it.</summary>
public sealed class FbPayments(IPayDialog dialog)
{
    public void BuyProduct(StoreProductData data) => dialog.Pay($"{ConstantsNetwork.GetBaseURL()}opengraph/{data.ProductKey}.html", result =>
    {
        if (!result.WentThrough || JsonTree.Parse(result.RawResult)?["response"]?["status"]?.Text != "completed") return;
        GainOnItsWay.Grant(data.RewardsList.ReceiveAllRewards).Dispose();
        if (GameServer.HasAddress) Server.Instance.SaveMoney(data.ProductKey, $"{data.Price}", AnalyticsConstants.ISO_CODE_USD, $"{data.Price}");
    });
}
