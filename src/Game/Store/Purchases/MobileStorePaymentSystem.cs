using System.Linq;

namespace Brisvale.Game;

/// <summary>
/// The road of a purchase: the store hands it over, the game server checks it, the hub grants it, and only when a save with
/// the goods is on the disk the store hears that it may forget it. Wherever the game ends on that road, the store hands it over again.
/// </summary>
public abstract class MobileStorePaymentSystem(IStoreService store) : IPaymentSystem, IStoreListener
{
    /// <summary>Seconds for which the player waits for the game server once the store has been paid.</summary>
    const float CheckPatience = 5;

    /// <summary>With the identity of a purchase, the town in which it was paid for; with a product's key, the one that has gone to the till for it.</summary>
    const string PayerKey = "payer.";

    readonly Queue<IAPPendingItem> _pendingItems = [];
    readonly HashSet<string> receivedReceipts = [];

    /// <summary>Granted, and waiting for a save.</summary>
    readonly List<StorePurchase> unsaved = [];

    /// <summary>After the game server couldn't tell whether a purchase is real.</summary>
    readonly GrowingPause pause = new();

    IapController _iapController = null!;
    bool isInitialized;
    IAPPendingItem? validating;

    /// <summary>The key of the product that the player is buying and waits for.</summary>
    string? awaited;

    /// <summary>The key of what failed last, until a shop has reported it.</summary>
    public string? BuyFailProduct { get; set; }

    public string FailReason { get; set; } = "";

    /// <summary>The player has paid, and the game server hasn't told yet whether they are real.</summary>
    IEnumerable<StorePurchase> Unchecked =>
        _pendingItems.Append(validating).OfType<IAPPendingItem>().Select(x => x.Purchase).Where(purchase => !IsOfSomebodyElse(purchase));

    static StorageController Storage => StorageController.Instance!;

    static GameController Game => GameController.Instance!;

    /// <summary>How that name stands beside a purchase. The computer's has no name, and is somebody all the same.</summary>
    public static string Payer(string owner) => $"={OwnerName.Plain(owner)}";

    /// <summary>In whose town it was paid for; empty for one that the game hasn't seen yet.</summary>
    public static string PayerOf(StorePurchase purchase) => Prefs.Text(PayerKey + purchase.Identity, Prefs.Text(PayerKey + purchase.ProductId));

    /// <summary>Something was paid for in the town of that name, and hasn't arrived yet.</summary>
    public static bool IsOwedTo(string owner) => Prefs.KeysWith(PayerKey).Exists(key => Prefs.Text(key) == Payer(owner));

    public abstract string GetPlatformName();

    public abstract int GetPaymentMethodId();

    public IAPProduct CreateProductByStoreData(JsonTree node) => new IAPMobileProduct(node);

    public IAPProduct CreateProductBySpecialOffer(ISpecialOfferProduct offer) => new IAPMobileProduct(offer);

    public bool IsInitialized() => isInitialized;

    /// <summary>Also a second time: offers may come after the store has opened.</summary>
    public void InitializePaymentSystem(IapController iapController)
    {
        if (ReferenceEquals(_iapController, null))
        {
            Storage.PurchasesSaved += ConfirmSaved;
            GameServer.Instance.OnChecked += _ => ValidateNext();
            Game.OnSoftReset += DeliverUnsaved;
        }

        _iapController = iapController;
        var listings = new List<StoreListing>();
        foreach (var product in iapController.ProductsStorage.GetProducts().OfType<IAPMobileProduct>())
        {
            if (product.GPKey == "" || product.IOSKey == "") Log.Warning($"product \"{product.Key}\" lacks a store id, and is not for sale");
            else listings.Add(new(product.Key, product.GPKey, product.IOSKey, product.ProductType, product.PriceUSD, StoreTexts.Name(product)));
        }

        store.Initialize(this, listings);
    }

    public void OnInitialized(IReadOnlyList<StoreProduct> products)
    {
        foreach (var sold in products)
            if (Product(sold.Id) is { } product)
                product.MobileProductData = sold;
        isInitialized = true;
    }

    public void OnInitializeFailed(string reason) => Log.Warning("OnInitializeFailed InitializationFailureReason:" + reason);

    public void BuyProduct(IAPProduct? iapProduct)
    {
        if (iapProduct is null) return;
        if (!isInitialized || Product(iapProduct.Key)?.MobileProductData is not { } sold)
        {
            Log.Warning($"\"{iapProduct.Key}\" can't be bought: {(isInitialized ? "the store doesn't sell it" : "the store isn't open yet")}");
            _iapController.OrNull()?.OnPurchaseEnded(iapProduct.Key);
            return;
        }

        awaited = iapProduct.Key;
        // Nobody should pay twice for want of an answer.
        if (Unchecked.FirstOrDefault(x => x.ProductId == iapProduct.Key) is { } paid)
        {
            TellOnItsWay(paid);
            return;
        }

        try
        {
            StartWaiting();
            _iapController.Internal.GenerateInternalId(iapProduct.Key);
            // Should the game end before the store has answered, somebody else may play when it does.
            Prefs.Set(PayerKey + iapProduct.Key, Payer(Storage.Progress.owner));
            Prefs.Save();
            store.InitiatePurchase(sold);
        }
        catch (Exception e)
        {
            Log.Error("BuyProductID: FAIL. Exception during purchase. " + e);
            Fail(iapProduct.Key, e.GetType().Name);
        }
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason) => Fail(product.Id, reason.ToString());

    public PurchaseProcessingResult ProcessPurchase(StorePurchase purchase) =>
        receivedReceipts.Add(purchase.Receipt) ? Accept(purchase) : PurchaseProcessingResult.Pending;

    /// <summary>Who has closed the game at the till hasn't paid, and what was confirmed in the last moment of a run isn't owed any more.</summary>
    public void OnAllHandedOver(IReadOnlyList<StorePurchase> owed)
    {
        foreach (var key in Prefs.KeysWith(PayerKey))
            if (key != PayerKey + awaited && !owed.Any(purchase => key == PayerKey + purchase.Identity)) Prefs.Delete(key);
        Prefs.Save();
    }

    /// <summary>One that the player began on the store's own pages. Its receipt may have been here before.</summary>
    public void ProcessPromotePurchase(StorePurchase? purchase)
    {
        if (purchase is not null && Accept(purchase) == PurchaseProcessingResult.Complete) store.ConfirmPendingPurchase(purchase);
    }

    /// <summary>One at a time, the oldest first. Those of somebody who has signed out wait until they are back.</summary>
    public void ValidateNext()
    {
        for (var left = _pendingItems.Count; left > 0 && validating is null; left--)
        {
            var item = _pendingItems.Dequeue();
            if (IsOfSomebodyElse(item.Purchase)) _pendingItems.Enqueue(item);
            else ValidatePendingItem(item);
        }
    }

    /// <summary>What the game server needs to see of a receipt; none when it can't be read.</summary>
    protected abstract string? GetPayload(string receiptString);

    /// <summary>What comes back takes the road of any purchase, so a save that has it gets nothing more.</summary>
    protected void RestoreTransactions()
    {
        if (!isInitialized)
        {
            Log.Warning("RestorePurchases FAIL. Not initialized.");
            return;
        }

        StartWaiting();
        store.RestoreTransactions(result =>
        {
            StopWaiting();
            Log.Info($"RestorePurchases continuing: {result}. If no further messages, no purchases available to restore.");
        });
    }

    static void StartWaiting() => UIMainController.Instance.GetWindow(UIConstants.WINDOW_WAIT_BACKGROUND)?.OpenWindow();

    static void StopWaiting() => UIMainController.Instance.CloseIfVisible(UIConstants.WINDOW_WAIT_BACKGROUND);

    static bool IsOfSomebodyElse(StorePurchase purchase) => PayerOf(purchase) is ['=', ..] and var payer && payer != Payer(Storage.Progress.owner);

    /// <summary>Who has begun it on the store's own pages still plays when it is seen for the first time.</summary>
    static void NotePayer(StorePurchase purchase)
    {
        if (Prefs.Has(PayerKey + purchase.Identity)) return;
        Prefs.Set(PayerKey + purchase.Identity, PayerOf(purchase) is { Length: > 0 } payer ? payer : Payer(Storage.Progress.owner));
        Prefs.Delete(PayerKey + purchase.ProductId);
        Prefs.Save();
    }

    void EndWait(string productKey)
    {
        if (awaited == productKey) awaited = null;
        StopWaiting();
    }

    /// <summary>Gives the game back to a player who waits for that purchase. It stays open, and is granted when the server has answered.</summary>
    void TellOnItsWay(StorePurchase purchase)
    {
        if (awaited != purchase.ProductId || !Unchecked.Contains(purchase)) return;
        EndWait(purchase.ProductId);
        _iapController.OnPurchaseEnded(purchase.ProductId);
        UILostConnectionPopup.Instance?.OpenPopupPurchaseOnItsWay(null);
    }

    PurchaseProcessingResult Accept(StorePurchase purchase)
    {
        NotePayer(purchase);
        if (Game.IsResetPending)
        {
            Game.Receive(() => ProcessPromotePurchase(purchase));
            return PurchaseProcessingResult.Pending;
        }

        if (Storage.data.iapData.deliveredTransactions.Contains(purchase.Identity))
        {
            unsaved.Add(purchase);
            Storage.SaveAll(fromMatch3: true);
            return PurchaseProcessingResult.Pending;
        }

        if (GetPayload(purchase.Receipt) is not { } payload)
        {
            Log.Error($"the receipt for \"{purchase.ProductId}\" can't be read; nothing is granted");
            Fail(purchase.ProductId, "UnreadableReceipt");
            return PurchaseProcessingResult.Complete;
        }

        _pendingItems.Enqueue(new(purchase, CreateDepositDTO(purchase, payload)));
        ValidateNext();
        InvokeHelper.Invoke(TellOnItsWay, purchase, Wait.RealSeconds(CheckPatience));
        return PurchaseProcessingResult.Pending;
    }

    void ValidatePendingItem(IAPPendingItem item)
    {
        validating = item;
        GameServer.Instance.ValidatePurchase(item.DepositData, result => Game.Receive(() => OnValidated(item, result)));
    }

    IAPMobileProduct? Product(string key) => _iapController.ProductsStorage.GetItemByProductKey(key) as IAPMobileProduct;

    DepositDTO CreateDepositDTO(StorePurchase purchase, string payload)
    {
        var product = Product(purchase.ProductId);
        return new()
        {
            level = Storage.Progress.Match3Level,
            platform = GetPlatformName(),
            receipt = payload,
            gold = product?.GetTotalCoinsValue() ?? 0,
            iso = product?.MobileProductData?.IsoCurrencyCode ?? "",
            amount = (float)(product?.MobileProductData?.LocalizedPrice ?? 0),
        };
    }

    void OnValidated(IAPPendingItem item, ValidationResult result)
    {
        validating = null;
        if (IsOfSomebodyElse(item.Purchase))
        {
            _pendingItems.Enqueue(item);
            ValidateNext();
            return;
        }

        if (result == ValidationResult.Error)
        {
            _pendingItems.Enqueue(item);
            (BuyFailProduct, FailReason) = (item.Purchase.ProductId, "Validation_Error");
            TellOnItsWay(item.Purchase);
            InvokeHelper.Invoke(ValidateNext, pause.Grow());
            return;
        }

        pause.End();
        if (result == ValidationResult.Failed) Fail(item.Purchase.ProductId, "Validation_Failed");
        else ConfirmPurchase(item.Purchase);

        // A refused purchase comes again at every start, and must not hold up those behind it.
        ValidateNext();
    }

    void ConfirmPurchase(StorePurchase purchase)
    {
        EndWait(purchase.ProductId);
        // A promoted purchase may also have come the usual way while it waited.
        if (Storage.data.iapData.deliveredTransactions.Contains(purchase.Identity)) return;
        if (Product(purchase.ProductId) is not { } product)
        {
            Log.Warning("There is no product in productStorage: " + purchase.ProductId);
            // Its offer may be on its way; the store then hands it over again.
            receivedReceipts.Remove(purchase.Receipt);
            return;
        }

        unsaved.Add(purchase);
        _iapController.OnProductPurchased(product, purchase);
    }

    void ConfirmSaved(string[] transactions)
    {
        foreach (var purchase in unsaved.FindAll(x => transactions.Contains(x.Identity)))
        {
            unsaved.Remove(purchase);
            Prefs.Delete(PayerKey + purchase.Identity);
            store.ConfirmPendingPurchase(purchase);
        }
    }

    /// <summary>The record that had their goods was replaced before it was on the disk.</summary>
    void DeliverUnsaved()
    {
        var purchases = unsaved.ToArray();
        unsaved.Clear();
        foreach (var purchase in purchases) ProcessPromotePurchase(purchase);
        ValidateNext();
    }

    void Fail(string productKey, string reason)
    {
        EndWait(productKey);
        Prefs.Delete(PayerKey + productKey);
        (BuyFailProduct, FailReason) = (productKey, reason);
        _iapController.OnPurchaseEnded(productKey);
    }

    sealed record IAPPendingItem(StorePurchase Purchase, DepositDTO DepositData);
}
