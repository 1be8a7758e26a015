namespace Brisvale.Game;

/// <summary>A window that sells the store's products. It opens only when the store is there, and keeps what the reports tell of a visit.</summary>
public abstract class UIShopWindow : UIAnsweringPopup
{
    public static readonly string[] Names = [UIGemShopPopup.WindowName, UIBankShopPopup.WindowName, UIConstants.POPUP_BANK];

    // Set by the template.
    public UICurrencyItem coinItem;

    int UIShopOpenTime;

    /// <summary>The booster that the player wanted; -1 for none. Like the next two, the opener sets it after the opening.</summary>
    public int RefBooster { get; set; } = -1;

    public bool BtnGolds { get; set; }

    public bool BtnGoToShop { get; set; }

    /// <summary>The player has asked for the full list.</summary>
    public bool ShopMoreBtn { get; protected set; }

    /// <summary>One of them is in the picture.</summary>
    public static bool IsAnyOpen => Array.Exists(Names, static name => UIMainController.Instance.IsWindowVisible(name));

    protected static IapController Hub => IapController.Instance;

    protected static SpecialOffersController? Offers => GameController.Instance!.SpecialOffers;

    int SecondsOpen => (int)Clock.Now - UIShopOpenTime;

    /// <param name="sourceTypeID">The part of the game that asks, such as "match3".</param>
    /// <param name="sourceID">The window that asks.</param>
    /// <param name="callback">Runs once, when the player is back.</param>
    public void OpenPopup(string sourceTypeID, string sourceID, Action<PopupCallbackParameters>? callback)
    {
        (Hub.CurrentSourceTypeID, Hub.CurrentSourceID) = (sourceTypeID, sourceID);
        OpenPopup(callback, queue: false);
    }

    public override void OpenPopup(Action<PopupCallbackParameters>? callback, bool queue = false)
    {
        if (Hub.IsOpenOrTell(callback)) base.OpenPopup(callback, queue);
    }

    public override void OpenWindow()
    {
        (RefBooster, BtnGolds, BtnGoToShop, ShopMoreBtn, UIShopOpenTime) = (-1, false, false, false, (int)Clock.Now);
        if (!Hub.IsOpenOrTell(null)) return;
        base.OpenWindow();
        // It has a counter of its own, also over windows that keep the town's.
        UIGameWindow.Current?.HideBehind(this);
        ShowCoins();
        Fill();
    }

    /// <summary>The close button. It reports a visit without a purchase, with what failed last.</summary>
    public void CloseWindowBuyFailAction()
    {
        if (!IsWindowVisible()) return;
        var payments = Hub.PaymentSystem as MobileStorePaymentSystem;
        AnalyticsController.Instance?.TrackIAPFail(new TrackBuyIAPFailData
        {
            price = Hub.ProductsStorage.GetItemByProductKey(payments?.BuyFailProduct)?.PriceUSD ?? 0,
            purchaseName = payments?.BuyFailProduct ?? "",
            reason = payments?.FailReason ?? "",
            sourceId = Hub.CurrentSourceID,
            sourceTypeId = Hub.CurrentSourceTypeID,
            curCurrencyBalance = Reported.Currencies(),
            curBoosterBalance = Reported.Boosters(),
            friendsCount = FacebookActions.GetFacebookFriendsCount(),
            levelId = Reported.Level,
            RefBooster = RefBooster,
            BtnGolds = BtnGolds,
            BtnGoToShop = BtnGoToShop,
            ShopMoreBtn = ShopMoreBtn,
            UIShopOpenTime = SecondsOpen,
        });
        if (payments is not null) (payments.BuyFailProduct, payments.FailReason) = (null, "");
        CloseWindowAction();
    }

    /// <summary>Adds this visit to the report of a purchase.</summary>
    public void Describe(TrackBuyIAPData report) =>
        (report.RefBooster, report.BtnGolds, report.BtnGoToShop, report.ShopMoreBtn, report.UIShopOpenTime) =
        (RefBooster, BtnGolds, BtnGoToShop, ShopMoreBtn, SecondsOpen);

    /// <summary>The packs that shops list: those with a picture.</summary>
    public static List<IAPProduct> Packs()
    {
        var packs = new List<IAPProduct>();
        foreach (var offer in Offers?.GetProductsByLocation(SpecialOfferLocation.BankBoosters) ?? [])
            if (offer.GetIAPProduct() is { Key: not "boosters_specialoffer" } pack && StorePictures.Of(pack.Key) != null)
                packs.Add(pack);
        return packs;
    }

    /// <summary>All that shops list for real money.</summary>
    public static List<IAPProduct> Goods() => [.. Packs(), .. Hub.GetAvaliableProducts()];

    /// <summary>Nothing else that they list is worth as much, at the prices of this moment.</summary>
    public static bool IsBestValue(IAPProduct product) =>
        !Goods().Exists(x => x.Key != product.Key && (Offers?.GetBankSpecialOffer(x.Key)?.GetIAPProduct() ?? x).IsWorthAtLeast(product));

    /// <summary>At every opening.</summary>
    protected abstract void Fill();

    protected override void OnEnable()
    {
        if (GameController.Instance is not { } game) return;
        game.OnUpdateCurrencyChanged += ShowCoins;
        game.SpecialOffers?.Changed += ShowOffers;
    }

    protected override void OnDisable()
    {
        if (GameController.Instance is not { } game) return;
        game.OnUpdateCurrencyChanged -= ShowCoins;
        game.SpecialOffers?.Changed -= ShowOffers;
    }

    /// <summary>On every card, as one offer decides what is the best value of all. The list stays where it is.</summary>
    void ShowOffers()
    {
        var cards = new List<UIProductView>();
        Host.FindAll(cards);
        foreach (var card in cards) card.Refresh();
    }

    void ShowCoins() => coinItem.SetAmount(GameController.Instance!.GetShownCurrency(SoftCurrencyType.Coins));
}
