/*
 * Checks the way of a purchase from the till to the saved record, with a store that works on the
 * same machine. Product and BuyProductID open the till, the store writes the payment into its
 * ledger, the game grants it and saves, and only then is the store told to forget it. The tests
 * break this chain at its joints, by killing the game, filling the disk, or handing over forged,
 * torn or repeated receipts, and compare what the player owns with what was paid.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class PurchaseTests : StoreStage
{
    const string Pack = "boosters_pack_shop_item_1";

    /// <summary>
    /// Kept at hand because the tests change its limits while the game is running on it.
    /// </summary>
    readonly FailingDisk disk = new();

    public PurchaseTests()
    {
        // The stage has made a game already. It is disposed of before another one on the failing
        // disk takes its place.
        game.Dispose();
        game = new HeadlessGame { Disk = disk };
    }

    (int Coins, int Hammers, int Purchases) Owned =>
        (Coins, game.Game.GetBoosterCount(BoosterType.Hammer), IAPHistory.Current.GetItems().Sum(x => x.PurchaseCount));

    [Fact]
    public void The_other_store_sells_the_same_products_and_passes_its_receipt_on_unread()
    {
        Arrive();
        var coins = Coins;
        OpenStore(other: true);
        Buy("coins_1");
        Assert.Equal((coins + 500, 0), (Coins, Unconfirmed));

        // A payload that is no signed order gets as far as the check, which refuses it.
        var payments = (AppStorePaymentSystem)Hub.PaymentSystem;
        payments.ProcessPurchase(new() { ProductId = "coins_1", Receipt = """{ "TransactionID": "7", "Payload": "c2VhbGVk" }""" });
        Settle();
        Assert.Equal((coins + 500, "Validation_Failed"), (Coins, payments.FailReason));
    }

    /// <summary>
    /// The pass and its 7 coins come back only where both hold: the store can restore, and the save
    /// has lost the delivery.
    /// </summary>
    [Theory]
    [InlineData(true, true, 7)]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 0)]
    public void A_lasting_product_is_restored_to_a_save_that_lacks_it_by_the_store_that_can(bool canRestore, bool saveIsLost, int gained)
    {
        Arrive();
        Hub.ReadProductsData("""
            { "ProductsData": [{ "productKey": "pass", "price": 1, "rewards": [{ "id": "Coins", "amount": 7 }],
                                 "gpProductId": "pass", "iosProductId": "pass", "productType": "nonconsumable" }] }
            """);
        OpenStore(canRestore);
        // The consumable is bought as well, to show that restoring doesn't bring its 500 coins
        // back.
        foreach (var key in new[] { "pass", "coins_1" })
        {
            Buy(key);
            CloseAll();
        }

        var coins = Coins;
        // Forgetting the delivered transactions makes the save one that lacks the pass, while the
        // store's ledger still has it.
        if (saveIsLost) StorageController.Instance!.data.iapData.deliveredTransactions.Clear();
        OpenStore(canRestore);
        Hub.RestorePurchases();
        Assert.Equal(canRestore, Windows.FindWindow(Waiting)!.IsWindowVisible());
        Settle();
        game.Play(0.6f);
        Assert.Equal((coins + gained, false), (Coins, Windows.FindWindow(Waiting)!.IsWindowVisible()));
    }

    [Fact]
    public void A_promoted_purchase_is_granted_once_however_often_it_is_handed_over()
    {
        Arrive();
        var coins = Coins;
        Hub.BuyProductID(Product("coins_1"));
        game.Press(Till, "panel/buy");
        var paid = Waits.Single();
        Assert.False(GoogleReceipt.Read(paid.Receipt)!.IsTestPurchase());
        var payments = (MobileStorePaymentSystem)Hub.PaymentSystem;
        // The same payment comes twice, with a null between that must do no harm.
        foreach (var purchase in new[] { paid, null, paid }) payments.ProcessPromotePurchase(purchase);
        game.Step(3);
        Assert.Equal(coins + 500, Coins);
        // The ordinary way of the purchase runs on after the promoted one, and must confirm it
        // without granting it again.
        Settle();
        Assert.Equal((coins + 500, 0), (Coins, Unconfirmed));
    }

    /// <summary>Three changes of the disk replace a file: the store's, then the save, then the store's again.</summary>
    [Theory]
    [InlineData("town", 1)]
    [InlineData("level", 3)]
    [InlineData("cutscene", 3)]
    public void Killed_at_any_step_what_was_paid_is_delivered_once(string place, int stride)
    {
        Arrive();
        var paidRuns = 0;
        for (var changes = stride; changes <= 9; changes += stride)
        {
            CloseAll();
            if (place == "level") StartLevel();
            var before = Owned;
            Hub.BuyProductID(Product(Pack));
            var till = game.Await<UILocalStoreDialog>(Till);
            Files.Has(Files.Persistent);
            // Only what is replaced from here on tells whether this round was paid.
            disk.Replaced.Clear();
            disk.StepsLeft = changes;
            till.OnBuyClick();
            if (place == "cutscene") Audience.Play([new PauseNode { Duration = 0.7f }]);
            Settle();
            Settle();
            // The payment counts from the moment the store's ledger is in its place. Before that
            // the player has neither paid nor received anything.
            var paid = disk.Replaced.Contains(Files.Persistent + LocalStore.FileName);
            game.Kill();

            // Gives the disk its power back, or the next run couldn't save what it delivers.
            disk.StepsLeft = int.MaxValue;
            Arrive();
            // There is nothing between the two outcomes: the whole pack of 800 coins, a hammer and
            // one entry in the history, or everything as before.
            Assert.Equal(paid ? (before.Coins + 800, before.Hammers + 1, before.Purchases + 1) : before, Owned);
            Assert.Equal(0, Unconfirmed);
            if (paid) paidRuns++;
        }

        // Rounds in which nothing was paid would pass without testing much. With a stride of 3
        // there are just three rounds, so all of them must have been paid.
        Assert.True(paidRuns >= 3);
        AssertNoErrors();
    }

    [Fact]
    public void The_store_keeps_a_purchase_until_a_save_holds_it()
    {
        Arrive();
        var coins = Coins;
        Hub.BuyProductID(Product("coins_1"));
        game.Press(Till, "panel/buy");
        // While a scene plays the coins are granted already, but the purchase stays open and the
        // thanks wait.
        Audience.Play([new PauseNode { Duration = 2 }]);
        Settle();
        Assert.Equal((coins + 500, 1), (Coins, Unconfirmed));
        Assert.True(game.IsClosed(Thanks));

        // The save that follows the scene can't be written, so the store has to keep the purchase.
        // The thanks come all the same.
        disk.FullFor = "data.json";
        game.Until(() => !ActionManager.IsPlaying, "the scene doesn't end");
        Settle();
        Assert.Equal(1, Unconfirmed);
        game.Await<UIThanksForPurchasePopup>(Thanks);

        disk.FullFor = null;
        // With room on the disk again, a single save is enough for the purchase to be confirmed.
        StorageController.Instance!.SaveAll(fromMatch3: false);
        Settle();
        Assert.Equal((coins + 500, 0), (Coins, Unconfirmed));
    }

    [Theory]
    [InlineData("cancel")]
    [InlineData("escape")]
    [InlineData("closed by the story")]
    [InlineData("full disk")]
    [InlineData("error")]
    public void A_purchase_that_fails_gives_nothing_and_blocks_nothing(string how)
    {
        Arrive();
        var before = Owned;
        var called = false;
        // This store throws as soon as a purchase begins, so no till ever opens.
        if (how == "error") (Hub.PaymentSystem = new GoogleSStorePaymentSystem(new BrokenStore())).InitializePaymentSystem(Hub);
        Hub.BuyProductID(Product("coins_1"), () => called = true);
        if (how != "error") game.Await<UILocalStoreDialog>(Till);
        if (how == "full disk") disk.FullFor = LocalStore.FileName;
        if (how is "cancel" or "full disk") game.Press(Till, how == "cancel" ? "panel/cancel" : "panel/buy");
        if (how == "escape") game.Escape();
        if (how == "closed by the story") Windows.FindWindow(Till)!.CloseWindow();
        Settle();

        Assert.True(Windows.IsScreenFree());
        Assert.Equal(before, Owned);
        // The callback belonged to the attempt that failed. A later delivery of the same product
        // must not set it off.
        Hub.OnProductPurchased(Product("coins_1"), new StorePurchase { TransactionId = "from an earlier run" });
        Assert.False(called);
    }

    [Fact]
    public void An_unreadable_or_forged_receipt_gives_nothing_and_holds_up_no_other()
    {
        Arrive();
        var coins = Coins;
        Hub.BuyProductID(Product("coins_2"));
        game.Press(Till, "panel/buy");
        var path = Files.Persistent + LocalStore.FileName;
        var ledger = Json.Read<LocalStore.Ledger>(System.Text.Encoding.UTF8.GetString(Files.ReadGood(path)!));
        // The bad entries go in front of the good one, so a stop at either of them would keep its
        // 1100 coins back. The forged one differs from it only in product, id and signature, and
        // so can be read.
        ledger.pending.InsertRange(0,
        [
            new() { ProductId = "coins_6", TransactionId = "1", Receipt = "{ torn" },
            new() { ProductId = "coins_6", TransactionId = "2", Receipt = ledger.pending[0].Receipt.Replace(DepositDTO.LocalStoreSignature, "forged") },
        ]);
        Files.Replace(path, Json.Bytes(ledger));
        game.Kill();
        Arrive();

        // Only the good receipt has brought coins, and one of the three entries is left open. The
        // torn one alone counts as an error.
        Assert.Equal((coins + 1100, 1), (Coins, Unconfirmed));
        Assert.Contains("can't be read", Assert.Single(game.Errors));
    }

    [Fact]
    public void The_wait_ends_with_a_receipt_that_cannot_be_read()
    {
        Arrive();
        Windows.GetWindow(Waiting)!.OpenWindow();
        // The receipt has no payload to read. Complete tells the store not to hand it over again,
        // and the waiting window must close although nothing is granted.
        var result = ((IStoreListener)Hub.PaymentSystem).ProcessPurchase(new() { ProductId = "coins_1", Receipt = "{}" });
        Assert.Equal(PurchaseProcessingResult.Complete, result);
        Assert.True(Windows.IsScreenFree());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_strongbox_is_emptied_with_the_grant_and_only_then(bool killed)
    {
        Arrive();
        var coins = Coins;
        Strongbox.Add(Strongbox.Capacity);
        Windows.GetWindow(UIConstants.POPUP_STRONGBOX)!.OpenWindow();
        game.Press(UIConstants.POPUP_STRONGBOX, "panel/buy");
        game.Press(Till, "panel/cancel");
        Settle();
        // Buying something else after the cancelled attempt must not be taken for the purchase of
        // the strongbox, which stays full.
        Buy("coins_1");
        Assert.True(Strongbox.IsFull);

        game.Press(Thanks, "panel/ok");
        Settle();
        game.Press(UIConstants.POPUP_STRONGBOX, "panel/buy");
        game.Press(Till, "panel/buy");
        if (killed)
        {
            Arrive();
        }
        else
        {
            game.Press(Thanks, "panel/ok");
            // The coins have to run into the counter bit by bit: at least 1 in some frame, but
            // never more than a twentieth of the strongbox at once.
            Assert.InRange(LargestLeapOfCounter(seconds: 3), 1, Strongbox.Capacity / 20);
        }

        Assert.Equal((coins + 500 + Strongbox.Capacity, 0), (Coins, Strongbox.Coins));
        AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_is_owed_to_who_has_left_the_till_or_got_what_they_paid_for(bool pays)
    {
        Arrive();
        Hub.BuyProductID(Product("coins_1"));
        // Without this the game is killed with the till still open. In either case nothing may be
        // left owing.
        if (pays) Pay();
        game.Kill();
        Arrive();
        Assert.False(MobileStorePaymentSystem.IsOwedTo(game.Progress.town));
    }

    [Fact]
    public void Another_text_brings_other_products_and_a_bad_one_is_skipped()
    {
        Arrive();
        // The price of torn is no number, so it is skipped with an error. The record of unlisted
        // has no iosProductId, and heap is complete and must appear although it comes after both.
        Hub.ReadProductsData("""
            { "ProductsData": [
              { "productKey": "torn", "price": "dear", "gpProductId": "a", "iosProductId": "a" },
              { "productKey": "unlisted", "price": 1, "gpProductId": "b" },
              { "productKey": "heap", "price": 5, "gpProductId": "c", "iosProductId": "c", "rewards": [{ "id": "Coins", "amount": 12500 }] } ] }
            """);
        Hub.InitializePaymentSystem();
        Settle();
        Assert.Contains("\"torn\"", Assert.Single(game.Errors));

        var bank = UIBankShopPopup.Open("default", "coin")!;
        bank.UpdateContent(small: false);
        // The product from the new text stands last in the bank.
        var heap = Shown<UIProduct>(bank)[^1];
        Assert.Equal(("$5.00", TextUtils.WithThousands(12500)), (heap.priceTextElement.Text, heap.coinsTextElement.Text));
        // No till opens for it, so the bank stays on top.
        Hub.BuyProductID(Product("unlisted"));
        Assert.Equal(Bank, Windows.GetTopActiveWindowNameId());
    }

    /// <summary>The most coins that come to the town's counter from one frame to the next.</summary>
    int LargestLeapOfCounter(float seconds)
    {
        var counter = Hud.currencyController.GetCurrencyItem(SoftCurrencyType.Coins).text;
        var (most, last) = (0, Shown());
        // Counts 60 frames to a second. By the end the counter must have reached the real number
        // of coins, or the largest leap would say nothing.
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            game.Step();
            (most, last) = (Math.Max(most, Shown() - last), Shown());
        }

        Assert.Equal(Coins, last);
        return most;

        // The counter writes thousands with commas, which int.Parse wouldn't take here.
        int Shown() => int.Parse(counter.Text.Replace(",", ""));
    }

    /// <summary>
    /// A new LocalStore has to find earlier payments in its file, as after a new start. The game
    /// must be at rest before the caller looks at what was handed over.
    /// </summary>
    void OpenStore(bool other)
    {
        Hub.PaymentSystem = other ? new AppStorePaymentSystem(new LocalStore()) : new GoogleSStorePaymentSystem(new LocalStore());
        Hub.InitializePaymentSystem();
        Settle();
    }

    /// <summary>
    /// Opens without products and fails only when something is bought, so the error comes in the
    /// middle of a purchase and not at the start.
    /// </summary>
    sealed class BrokenStore : IStoreService
    {
        public void Initialize(IStoreListener listener, IReadOnlyList<StoreListing> listings) => listener.OnInitialized([]);

        public void InitiatePurchase(StoreProduct product) => throw new InvalidOperationException("out of order");

        public void RestoreTransactions(Action<bool> done) => done(false);

        public void ConfirmPendingPurchase(StorePurchase purchase) { }
    }
}
