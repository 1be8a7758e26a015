namespace Brisvale.Game;

public enum StoreProductType
{
    Consumable = 0,
    NonConsumable = 1,
    Subscription = 2,
}

/// <summary>What the game wants to sell, under its own key and those that the stores know.</summary>
public sealed record StoreListing(string Id, string GpId, string IosId, StoreProductType Type, float PriceUSD, string Title);

/// <summary>A product that the store has for sale, at the price of the player's country.</summary>
public sealed record StoreProduct(string Id, string Title, decimal LocalizedPrice, string IsoCurrencyCode);

/// <summary>The outside service that takes the player's money. It answers in a later frame, on the main thread.</summary>
public interface IStoreService
{
    /// <summary>Asks what is for sale. After the answer come all purchases that have not been confirmed, and then the word that these are all.</summary>
    void Initialize(IStoreListener listener, IReadOnlyList<StoreListing> listings);

    void InitiatePurchase(StoreProduct product);

    /// <summary>Hands over again what was bought for good, and then tells whether it could.</summary>
    void RestoreTransactions(Action<bool> done);

    /// <summary>The goods have arrived: the store forgets the purchase.</summary>
    void ConfirmPendingPurchase(StorePurchase purchase);
}
