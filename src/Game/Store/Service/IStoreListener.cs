namespace Brisvale.Game;

public enum PurchaseProcessingResult
{
    /// <summary>The store may forget the purchase.</summary>
    Complete,

    /// <summary>The store keeps it until it is confirmed.</summary>
    Pending,
}

public enum PurchaseFailureReason
{
    UserCancelled,
    PurchasingUnavailable,
    ExistingPurchasePending,
}

/// <summary>Hears what the store answers.</summary>
public interface IStoreListener
{
    void OnInitialized(IReadOnlyList<StoreProduct> products);

    void OnInitializeFailed(string reason);

    PurchaseProcessingResult ProcessPurchase(StorePurchase purchase);

    /// <summary>The store has handed over all that was paid for and not confirmed, and no payment is under way there.</summary>
    /// <param name="owed">What it still waits to have confirmed.</param>
    void OnAllHandedOver(IReadOnlyList<StorePurchase> owed);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);
}
