/*
 * Plays the part of a store on this device: it asks the player in a dialog, records the purchase
 * in a ledger file and hands it to the listener. Initialize must come first, since it sets the
 * listener that the later answers go to. A purchase goes from Pay into the pending list and the
 * file, then through Deliver to the listener, and leaves the list in ConfirmPendingPurchase. What
 * is still pending is delivered again by the next Initialize.
 */
using System.IO;
using System.Linq;

namespace Brisvale.Game;

/// <summary>Stands in for a store, and takes no money. A purchase waits in a file until it is confirmed, and comes again after every start.</summary>
public sealed class LocalStore : IStoreService
{
    public const string FileName = "/store.json";

    const float AnswerSeconds = 0.3f;

    IStoreListener listener = null!;
    IReadOnlyList<StoreListing> listings = [];
    /// <summary>
    /// Null until Books first reads the file; after that this copy is used and written back whole.
    /// </summary>
    Ledger? ledger;

    static string Path => Files.Persistent + FileName;

    Ledger Books => ledger ??= Read() ?? new();

    List<StorePurchase> Pending => Books.pending;

    /// <summary>What others have paid for and not received yet, when a player's data is removed.</summary>
    public static void KeepOnly(Predicate<StorePurchase> isWanted)
    {
        // Works on the file alone and needs no instance; without a readable ledger there is
        // nothing to remove.
        try
        {
            if (Read() is not { } books) return;
            books.pending.RemoveAll(x => !isWanted(x));
            books.owned.RemoveAll(x => !isWanted(x));
            Files.Replace(Path, Json.Bytes(books));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the store's file wasn't written: {e.Message}");
        }
    }

    public void Initialize(IStoreListener listener, IReadOnlyList<StoreListing> listings)
    {
        (this.listener, this.listings) = (listener, listings);
        Answer(() =>
        {
            try
            {
                // Loads the ledger now, so that a failed read is reported as a failed start before
                // any product is announced.
                _ = Pending;
            }
            catch (IOException e)
            {
                listener.OnInitializeFailed(e.Message);
                return;
            }

            listener.OnInitialized([.. listings.Select(x => new StoreProduct(x.Id, x.Title, (decimal)x.PriceUSD, AnalyticsConstants.ISO_CODE_USD))]);
            // Goes through a copy, because Deliver can take the purchase out of Pending during the
            // loop.
            foreach (var purchase in Pending.ToArray()) Deliver(purchase);
            listener.OnAllHandedOver(Pending);
        });
    }

    public void InitiatePurchase(StoreProduct product)
    {
        if (UIMainController.Instance.GetWindow<UILocalStoreDialog>(UILocalStoreDialog.WindowName) is not { } dialog)
            Fail(product, PurchaseFailureReason.PurchasingUnavailable);
        else if (dialog.IsWindowVisible())
            Fail(product, PurchaseFailureReason.ExistingPurchasePending);
        else
            dialog.Ask(product, buy: () => Pay(product), cancel: () => Fail(product, PurchaseFailureReason.UserCancelled));
    }

    public void ConfirmPendingPurchase(StorePurchase purchase)
    {
        // Finds the very object that was delivered, as StorePurchase defines no equality of its
        // own. A second confirmation, or that of a restored purchase, ends here, so nothing enters
        // the owned list twice.
        if (!Pending.Remove(purchase)) return;
        // Only what isn't used up is kept for RestoreTransactions; a consumable leaves the ledger
        // altogether.
        if (listings.Any(x => x.Id == purchase.ProductId && x.Type != StoreProductType.Consumable)) Books.owned.Add(purchase);
        // When the file stays as it was, the purchase comes once more and is known by then.
        TryWrite();
    }

    public void RestoreTransactions(Action<bool> done) => Answer(() =>
    {
        foreach (var purchase in Books.owned.ToArray()) Deliver(purchase);
        done(true);
    });

    static Ledger? Read() => Files.ReadGood(Path, data => Json.Read<Ledger>(Files.TextOf(data)));

    static void Answer(Action answer) => InvokeHelper.Invoke(answer, Wait.RealSeconds(AnswerSeconds));

    /// <summary>
    /// Nests JSON as text: the order is a string inside the payload, and the payload a string
    /// inside the receipt, so a reader has to parse three times.
    /// </summary>
    static string ReceiptOf(string productId, string orderId)
    {
        var order = new JsonTree().Add("orderId", orderId).Add("productId", productId);
        var payload = new JsonTree().Add("json", order.ToString()).Add("signature", DepositDTO.LocalStoreSignature);
        return new JsonTree().Add("Store", nameof(LocalStore)).Add("TransactionID", orderId).Add("Payload", payload.ToString()).ToString();
    }

    void Pay(StoreProduct product)
    {
        // Not drawn from the seed: a server sees the orders of many players.
        var id = Guid.NewGuid().ToString("N");
        var purchase = new StorePurchase { ProductId = product.Id, TransactionId = id, Receipt = ReceiptOf(product.Id, id) };
        Pending.Add(purchase);
        // The file has the purchase before the listener does: if the game ends during the 0.3
        // seconds before delivery, the next start still brings it. If writing fails, it is taken
        // out again and the buyer hears of a failure.
        if (TryWrite())
        {
            Answer(() => Deliver(purchase));
            return;
        }

        Pending.Remove(purchase);
        Fail(product, PurchaseFailureReason.PurchasingUnavailable);
    }

    /// <summary>
    /// Waits, so that the listener isn't called from within InitiatePurchase.
    /// </summary>
    void Fail(StoreProduct product, PurchaseFailureReason reason) => InvokeHelper.Invoke(() => listener.OnPurchaseFailed(product, reason), Wait.Frame);

    /// <summary>
    /// Any result but Complete leaves the purchase pending until the listener confirms it itself.
    /// </summary>
    void Deliver(StorePurchase purchase)
    {
        if (listener.ProcessPurchase(purchase) == PurchaseProcessingResult.Complete) ConfirmPendingPurchase(purchase);
    }

    /// <summary>
    /// Both callers have gone through Pending before, so the ledger is loaded by now.
    /// </summary>
    bool TryWrite()
    {
        try
        {
            Files.Replace(Path, Json.Bytes(ledger!));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the store's file wasn't written: {e.Message}");
            return false;
        }
    }

    /// <summary>What the file holds.</summary>
    public sealed class Ledger
    {
        public List<StorePurchase> pending = [];

        /// <summary>Confirmed, and not used up.</summary>
        public List<StorePurchase> owned = [];
    }
}
