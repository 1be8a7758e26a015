namespace Brisvale.Game;

/// <summary>An offer, or a pack of one, that the store sells.</summary>
public interface ISpecialOfferProduct
{
    OfferProductKeys Keys { get; }

    RewardsList GetRewardList();

    int GetOfferVersion();

    string GetProductKey() => Keys.ProductKey;

    string GetHistoryKey() => Keys.ProductKey;

    float GetUSDPrice() => Keys.Price;

    string GetMobileStoreKey() => Keys.StoreKey;

    string? GetPreviousProductKey() => Keys.PreviousProductKey;

    IAPProduct? GetIAPProduct() => Keys.Product;
}
