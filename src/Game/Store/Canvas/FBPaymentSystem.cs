/*
 * Sells products through a pay dialog and hands out the goods once a state check lists the payment
 * as completed. BuyProduct opens the dialog and asks for such a check; CheckPaymentsOnServer
 * grants what is new and notes its id in _payments. GetConsumedOnClientPaymentIds then collects
 * the id, and OnPaymentsConsumedOnServer closes it. InitializePaymentSystem has to come before a
 * purchase or a grant.
 */
using System.Linq;

namespace Brisvale.Game;

public enum FBPaymentStatus
{
    NotConsumed = 0,
    ConsumedOnClient = 1,
    WaitingForServer = 2,
    ConsumedOnServer = 3,
}

/// <summary>Pays through the social network. The dialog's answer grants nothing: the game server tells which payments are complete.</summary>
public sealed class FBPaymentSystem(IPayDialog dialog) : IPaymentSystem
{
    const float CheckSeconds = 3;

    /// <summary>
    /// By payment id. Acknowledged ids stay in it, so a payment that is listed again isn't granted
    /// twice.
    /// </summary>
    readonly OrderedDictionary<string, FBPaymentStatus> _payments = [];

    IapController _iapController = null!;

    /// <summary>
    /// Keeps the last part of the path: "shop/fb/pack1.html" gives "pack1".
    /// </summary>
    public static string GetProductIdFromUrl(string url) => url.Replace(".html", "").Split('/')[^1];

    public void InitializePaymentSystem(IapController iapController) => _iapController = iapController;

    public bool IsInitialized() => _iapController != null;

    public int GetPaymentMethodId() => 1;

    public IAPProduct CreateProductByStoreData(JsonTree node) => new FBProduct(node);

    public IAPProduct CreateProductBySpecialOffer(ISpecialOfferProduct offer) => new FBProduct(offer);

    public void BuyProduct(IAPProduct? iapProduct)
    {
        if (iapProduct is not FBProduct product) return;
        _iapController.Internal.GenerateInternalId(product.Key);
        dialog.Pay($"{ConstantsNetwork.GetBaseURL()}fb/{product.FBKey}.html", result =>
        {
            // Runs after a failed or cancelled dialog, too: only the server's list decides what
            // was paid.
            GameServer.Instance.DelayedCheck(CheckSeconds);
            if (!result.WentThrough) _iapController.OnPurchaseEnded(product.Key);
        });
    }

    /// <summary>False for one that is known.</summary>
    public bool AddPayment(string id) => _payments.TryAdd(id, FBPaymentStatus.ConsumedOnClient);

    /// <summary>Grants the complete payments of a state check, each once.</summary>
    public void CheckPaymentsOnServer(JsonTree? payments) => GameController.Instance!.Receive(() => GrantPayments(payments));

    void GrantPayments(JsonTree? payments)
    {
        foreach (var payment in payments?.Items ?? [])
        {
            // AddPayment comes last because it registers the id: a payment that isn't completed
            // yet must stay unknown, or a later check would skip it.
            if (payment["status"]?.Text != "completed" || payment["id"]?.Text is not { Length: > 0 } id || !AddPayment(id)) continue;
            // The save already has this one, so nothing is granted, but its id is registered by
            // now and still goes out for acknowledgement.
            if (StorageController.Instance!.data.iapData.deliveredTransactions.Contains(id)) continue;
            foreach (var item in payment["items"]?.Items ?? []) Grant(id, item);
        }
    }

    /// <summary>Those that the server has yet to acknowledge. Each one that is taken waits for that from then on.</summary>
    public IEnumerable<string> GetConsumedOnClientPaymentIds()
    {
        // Waiting ids are taken again, so those without an acknowledgement are offered once more.
        // IdsOf returns a list of its own, which lets the loop change _payments.
        foreach (var id in IdsOf(FBPaymentStatus.ConsumedOnClient, FBPaymentStatus.WaitingForServer))
        {
            _payments[id] = FBPaymentStatus.WaitingForServer;
            yield return id;
        }
    }

    public void OnPaymentsConsumedOnServer()
    {
        foreach (var id in IdsOf(FBPaymentStatus.WaitingForServer)) _payments[id] = FBPaymentStatus.ConsumedOnServer;
    }

    List<string> IdsOf(params FBPaymentStatus[] states) => [.. _payments.Where(x => states.Contains(x.Value)).Select(static x => x.Key)];

    void Grant(string paymentId, JsonTree item)
    {
        var key = GetProductIdFromUrl(item["product"]?.Text ?? "");
        if (_iapController.ProductsStorage.GetFbProductByFBKey(key) is not { } product)
        {
            Log.Error($"payment {paymentId}: there is no product \"{key}\"");
            return;
        }

        // Quantity 3 makes three calls under one transaction id; zero or less makes none.
        for (var left = item.Whole("quantity"); left > 0; left--)
            _iapController.OnProductPurchased(product, new StorePurchase { ProductId = key, TransactionId = paymentId });
    }
}
