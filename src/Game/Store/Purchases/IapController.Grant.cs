/*
 * Turns a purchase that the payment system has had checked into goods, and then into thanks.
 * OnProductPurchased notes the balances, grants, completes the report and raises Purchased, in
 * that order, because the report compares before with after. Then callbackWhenSuc, which
 * BuyProductID sets, decides: a player who still waits for this product sees the result once no
 * cutscene or loading screen is in the way, and otherwise the thanks are left to CalmTown.
 * ShowPurchase picks a box or the plain popup, and is handed the gain along with the product.
 */
using System.Linq;
using AppTracker;
using Match3Engine;

namespace Brisvale.Game;

public sealed partial class IapController
{
    /// <summary>The packs that come in a box.</summary>
    static readonly Dictionary<string, string> Boxes = new()
    {
        ["boosters_pack_shop_item_1"] = Award.BoxA,
        ["boosters_pack_shop_item_2"] = Award.BoxA,
        ["boosters_pack_shop_item_3"] = Award.BoxB,
        ["boosters_pack_shop_item_4"] = Award.BoxB,
        ["boosters_pack_shop_item_5"] = Award.BoxC,
        ["boosters_pack_shop_item_6"] = Award.BoxC,
        ["sale_pack"] = Award.BoxB,
        ["winter_pack"] = Award.BoxB,
    };

    /// <summary>No cutscene and no loading screen.</summary>
    static bool IsPlayerLooking =>
        !ActionManager.IsPlaying && UIMainController.Instance.FindWindow(UIConstants.WINDOW_SCENE_LOADING_SCREEN)?.IsWindowCompletelyClosed() != false;

    /// <summary>The purchase is real: grants and saves, reports, and then shows it: at once to a player who waits for it.</summary>
    public void OnProductPurchased(IAPProduct iapProduct, StorePurchase purchase)
    {
        var report = BeginReport(iapProduct, purchase);
        var gain = GainOnItsWay.Grant(() => OnProductPurchasedReward(iapProduct, purchase));
        Report(iapProduct, report);
        Purchased.Tell();
        // The pair is null when the purchase was begun in an earlier run, or when the wait for the
        // game server ran out and TellOnItsWay gave the callback up. Null differs from the key, so
        // the thanks are owed.
        if (callbackWhenSuc?.Key != iapProduct.Key)
        {
            // The player may need it before there is a moment for thanks.
            gain.Dispose();
            // The gain has ended by now, and ShowPurchase ends it again for a product without a
            // box, so its Dispose must bear a second call.
            CalmTown.Owe(() => ShowPurchase(iapProduct, gain));
            return;
        }

        // Clears the pair before any wait for the screen, so that a purchase begun meanwhile keeps
        // its own callback.
        var callback = OnPurchaseEnded(iapProduct.Key);
        var isWanted = GameController.WhileRecordStands();
        if (IsPlayerLooking) Show();
        else InvokeHelper.Invoke(Show, Wait.Until(static () => IsPlayerLooking));

        void Show()
        {
            // Asked only now, because the wait may be long; on false neither the window nor the
            // callback comes.
            if (!isWanted()) return;
            ShowPurchase(iapProduct, gain);
            callback?.Invoke();
        }
    }

    public void ShowThankForPurchaseWindow()
    {
        CloseShops();
        UIMainController.Instance.GetWindow<UIThanksForPurchasePopup>(UIConstants.POPUP_THANKS_FOR_PURCHASE)?.OpenPopup();
    }

    /// <summary>For what thanks the player: the window that held the level may be gone by then, and a tap would reach the board.</summary>
    internal static Hold PauseLevel() => SessionAssistant.main != null ? SessionAssistant.main.PauseSession(SessionAssistant.main) : default;

    /// <summary>All of this goes into one save.</summary>
    static void OnProductPurchasedReward(IAPProduct product, StorePurchase purchase)
    {
        // Shares the save with the goods: a purchase handed over again is granted only if its
        // identity isn't in here, and otherwise just confirmed to the store after a save.
        StorageController.Instance!.data.iapData.deliveredTransactions.Add(purchase.Identity);
        product.RewardsList.ReceiveAllRewards();
        // Without a special offers controller this compares null with true, which is false, and
        // the strongbox is left alone.
        if (Offers?.GetProductsByLocation(SpecialOfferLocation.StrongBox).Any(x => x.GetProductKey() == product.Key) == true) Strongbox.Empty();
        IAPHistory.Current.AddNewPurchase(product.HistoryKey, product.PriceUSD, product.OfferVersion, save: false);
        AppTrackerController.Instance?.TrackPurchaseCompletedEvents();
    }

    static void CloseShops()
    {
        // Who buys there may want more, and finds the shop behind it again on the way out.
        if (UIMainController.Instance.IsWindowVisible(UIGemShopPopup.WindowName)) return;
        foreach (var name in UIShopWindow.Names)
            (UIMainController.Instance.FindWindow(name) as UIShopWindow)?.CloseWindowAction();
    }

    static void Report(IAPProduct product, TrackBuyIAPData report)
    {
        (report.postCurrencyBalance, report.postBoosterBalance) = (Reported.Currencies(), Reported.Boosters());
        AnalyticsController.Instance?.TrackIAP(report);
        // A pack without coins is reported too, with 0.
        AnalyticsController.Instance?.TrackCoinsReceived(product.GetTotalCoinsValue(), new TrackCoinsData(product.Key, AnalyticsConstants.CATEGORY_IAP));
        if (GameServer.HasAddress) Server.Instance.SaveMoney(product.Key, product.GetPrice(), product.GetCurrency(), $"{product.PriceUSD}");
    }

    void ShowPurchase(IAPProduct product, GainOnItsWay gain)
    {
        if (!Boxes.TryGetValue(product.Key, out var box))
        {
            // No Award takes the gain over on this path, so it ends here. The popup pauses the
            // level by itself.
            gain.Dispose();
            ShowThankForPurchaseWindow();
            return;
        }

        CloseShops();
        var pause = PauseLevel();
        // "winter_pack", for example, gets here with Award.BoxB. The Award takes over the gain and
        // the pause, and the level stays held until OnClosed runs.
        new Award(product.RewardsList.Rewards)
        {
            Title = EM_ShowGetAwardTitleType.thankyou,
            Skin = box,
            Sound = AudioClipType.TreasureChest,
            AtOnce = true,
            Gain = gain,
            OnClosed = pause.Dispose,
        }.Show();
    }

    TrackBuyIAPData BeginReport(IAPProduct product, StorePurchase purchase)
    {
        var report = new TrackBuyIAPData
        {
            iapProduct = product,
            price = product.PriceUSD,
            purchaseName = purchase.ProductId,
            transactionId = purchase.TransactionId,
            internalTransactionId = Internal.GetInternalId(product.Key),
            sourceId = CurrentSourceID,
            sourceTypeId = CurrentSourceTypeID,
            preCurrencyBalance = Reported.Currencies(),
            preBoosterBalance = Reported.Boosters(),
            friendsCount = FacebookActions.GetFacebookFriendsCount(),
            newDepositor = !Reported.IsDepositor,
            levelId = Reported.Level,
            levelMatId = Reported.MaterialsLevel,
        };
        // Only a bank that is still fully open adds its details, so this has to come before
        // CloseShops.
        if (UIMainController.Instance.FindWindow(UIBankShopPopup.WindowName) is UIShopWindow bank && bank.IsWindowCompletelyOpen()) bank.Describe(report);
        return report;
    }
}
