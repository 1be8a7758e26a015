namespace Brisvale.Game;

/// <summary>For a store whose receipts only the game server can look into.</summary>
public sealed class AppStorePaymentSystem(IStoreService store) : MobileStorePaymentSystem(store), IPaymentSystem
{
    public override string GetPlatformName() => "ios";

    public override int GetPaymentMethodId() => 10;

    public void RestorePurchases() => RestoreTransactions();

    protected override string? GetPayload(string receiptString) => AppStoreReceipt.Read(receiptString)?.Payload;
}

public sealed record AppStoreReceipt(string TransactionId, string Payload)
{
    /// <summary>None when it has no payload.</summary>
    public static AppStoreReceipt? Read(string receiptString) =>
        JsonTree.Parse(receiptString) is { } receipt && receipt["Payload"] is { } payload ? new(receipt["TransactionID"]?.Text ?? "", payload.Text) : null;
}
