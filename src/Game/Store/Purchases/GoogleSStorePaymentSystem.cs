namespace Brisvale.Game;

/// <summary>For a store whose receipts hold a signed order. The local store writes such.</summary>
public sealed class GoogleSStorePaymentSystem(IStoreService store) : MobileStorePaymentSystem(store)
{
    public override string GetPlatformName() => "android";

    public override int GetPaymentMethodId() => 9;

    protected override string? GetPayload(string receiptString) => GoogleReceipt.Read(receiptString)?.Payload;
}

public sealed record GoogleReceipt(string TransactionId, string Payload, string JSON, string Signature, string OrderId)
{
    /// <summary>None when one of its three layers is no JSON object.</summary>
    public static GoogleReceipt? Read(string receiptString) =>
        AppStoreReceipt.Read(receiptString) is { } outer && JsonTree.Parse(outer.Payload) is { } payload
        && payload["json"]?.Text is { } json && JsonTree.Parse(json) is { IsObject: true } order
            ? new(outer.TransactionId, outer.Payload, json, payload["signature"]?.Text ?? "", order["orderId"]?.Text ?? "")
            : null;

    public bool IsTestPurchase() => OrderId == "";
}
