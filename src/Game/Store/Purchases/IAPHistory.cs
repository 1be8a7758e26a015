/*
 * Keeps the player's purchases and seen offers, and answers what offers ask: who has paid, how
 * much, how long ago and at which version. AddNewPurchase raises the item, the sums and the report
 * counters together and saves on request; AddOfferView changes only memory. Both keep the higher
 * version, so an older one coming later takes nothing back.
 */
using System.Linq;

namespace Brisvale.Game;

/// <summary>The purchases of one product in one scene.</summary>
public sealed class IAPHistoryItem
{
    public string ProductKey = "";
    public int PurchaseCount;
    public int LastPurchaseUnixTime;
    public int OfferVersion;
    public string sceneName = "";
}

public sealed class IAPHistoryViewedOffer
{
    public string Id = "";
    public int OfferVersion;
}

/// <summary>What the player has bought, and which offers they have seen. Money is in US dollars.</summary>
public sealed class IAPHistory
{
    [Stored] List<IAPHistoryItem> _itemsList = [];
    [Stored] List<IAPHistoryViewedOffer> _viewedOffersList = [];
    [Stored] int _firstLaunchUnixTime = App.Exists ? DateTimeUtils.GetCurrentTime() : 0;

    public float TotalMoneySpent;
    public int LastPurchaseUnixTime;

    // These three count from one report of a level to the next.
    public int DepositsBeforeLevel;
    public int DepositsOnLvl;
    public float Gross;

    public float LastDepositValue;
    public float MaxDepositValue;

    /// <summary>That of the player.</summary>
    public static IAPHistory Current => StorageController.Instance!.IAPHistory;

    public int FirstLaunchUnixTime
    {
        get => _firstLaunchUnixTime;
        // A value of 0 or less is ignored, and the time already held stays.
        set => _firstLaunchUnixTime = value > 0 ? value : _firstLaunchUnixTime;
    }

    public IReadOnlyList<IAPHistoryItem> GetItems() => _itemsList;

    public IReadOnlyList<IAPHistoryViewedOffer> GetViewedOffers() => _viewedOffersList;

    public bool IsDepositor() => _itemsList.Count > 0;

    public int GetDaysFromFirstLaunch() => DaysSince(_firstLaunchUnixTime);

    /// <summary>
    /// The later of the two times counts, so a player without a purchase, whose time is 0, is
    /// measured from the first start.
    /// </summary>
    public int GetDaysWithoutPurchase() => DaysSince(Math.Max(LastPurchaseUnixTime, _firstLaunchUnixTime));

    /// <summary>Whole cents first: a sum of fractions may lie a hair above its dollar.</summary>
    public int GetTotalMoneySpentCeil() => (int)Math.Ceiling(Math.Round(TotalMoneySpent, 2));

    public void AddNewPurchase(string productKey, float moneySpent, int offerVersion, bool save)
    {
        var scene = SceneLoader.IsInLevel ? SceneLoader.Level : SceneLoader.Town;
        // The same product bought in the town and in a level gives two items, each with its own
        // count.
        var item = _itemsList.Find(x => x.ProductKey == productKey && x.sceneName == scene);
        if (item is null) _itemsList.Add(item = new() { ProductKey = productKey, sceneName = scene });
        item.PurchaseCount++;
        // Keeps the later time if the clock has gone back since the last purchase.
        item.LastPurchaseUnixTime = Math.Max(item.LastPurchaseUnixTime, DateTimeUtils.GetCurrentTime());
        item.OfferVersion = Math.Max(item.OfferVersion, offerVersion);

        CountDeposit(productKey);
        TotalMoneySpent += moneySpent;
        LastDepositValue = moneySpent;
        MaxDepositValue = Math.Max(MaxDepositValue, moneySpent);
        // Max throws on an empty list, so this has to come after the item was added.
        LastPurchaseUnixTime = _itemsList.Max(static x => x.LastPurchaseUnixTime);
        if (save) StorageController.Instance!.SaveAll(fromMatch3: false);
    }

    /// <summary>Only for the products of offers: a higher version makes one new again.</summary>
    public bool IsProductPurchased(IAPProduct? product) =>
        product is { IsOfferProduct: true } && _itemsList.Exists(x => (x.ProductKey == product.HistoryKey ? x.OfferVersion : 0) >= product.OfferVersion);

    /// <summary>No purchase lies ahead of now, else offers for players who haven't bought for days would stay away.</summary>
    public void FollowClock(int now)
    {
        // The items are capped as well, since the next purchase takes its latest time from them
        // and would bring a future one back.
        foreach (var item in _itemsList) item.LastPurchaseUnixTime = Math.Min(item.LastPurchaseUnixTime, now);
        (LastPurchaseUnixTime, _firstLaunchUnixTime) = (Math.Min(LastPurchaseUnixTime, now), Math.Min(_firstLaunchUnixTime, now));
    }

    public void AddOfferView(SpecialOffer offer) => AddOfferView(offer.Id, offer.OfferVersion);

    public void AddOfferView(string offerId, int offerVersion)
    {
        if (_viewedOffersList.Find(x => x.Id == offerId) is { } seen) seen.OfferVersion = Math.Max(seen.OfferVersion, offerVersion);
        else _viewedOffersList.Add(new() { Id = offerId, OfferVersion = offerVersion });
    }

    public bool IsOfferViewed(SpecialOffer offer) => IsOfferViewed(offer.Id, offer.OfferVersion);

    /// <summary>
    /// Seen at version 2, an offer counts as viewed for 1 and 2, and is new again at 3.
    /// </summary>
    public bool IsOfferViewed(string offerId, int offerVersion) => _viewedOffersList.Exists(x => x.Id == offerId && x.OfferVersion >= offerVersion);

    /// <summary>
    /// Whole days, rounded down: 47 hours give 1. A time ahead of now gives 0, not a negative
    /// number.
    /// </summary>
    static int DaysSince(int time) => Math.Max(0, DateTimeUtils.GetCurrentTime() - time) / DateTimeUtils.SECONDS_IN_DAY;

    void CountDeposit(string productKey)
    {
        var hub = IapController.Instance;
        var forLevel = hub.CurrentSourceTypeID == AnalyticsConstants.BUY_IAP_SOURCE_TYPE_ID_MATCH3;
        // Adds the product's own price, not the sum given to AddNewPurchase, and 0 when the key
        // finds none.
        if (forLevel) Gross += hub.ProductsStorage.GetItemByProductKey(productKey)?.PriceUSD ?? 0;
        // A purchase for a level made from the town raises Gross but counts as before the level.
        if (forLevel && SceneLoader.IsInLevel) DepositsOnLvl++;
        else DepositsBeforeLevel++;
    }
}
