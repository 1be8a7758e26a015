/*
 * Builds the events about money: coins gained and spent, balances, videos and purchases in the
 * shop. Each method starts an event with Begin, copies the fields of its data object into
 * parameters and ends with Send, without which nothing leaves. Tables of currencies and boosters
 * are spread over several parameters, one for each entry, so an empty table leaves no trace in the
 * event.
 */
using Brisvale.Game;
using static Brisvale.Game.AnalyticsConstants;

namespace BackOfficeSDK;

/// <summary>The events of coins, purchases and videos.</summary>
public sealed partial class QuilletsBackofficeAnalyticsSystem
{
    /// <summary>
    /// The constant serves twice, as the name of the event and as the key of the amount, so
    /// changing it renames both.
    /// </summary>
    public void CoinsSpent(int coinsSpent, TrackCoinsData data) => SendCoins(PARAM_COINS_SPENT, coinsSpent, data);

    public void CoinsReceived(int coinsReceived, TrackCoinsData data) => SendCoins(PARAM_COINS_RECEIVED, coinsReceived, data);

    /// <summary>
    /// Booster keys go into the parameter names as they are, while currency keys are raised by 1.
    /// </summary>
    public void Balance(TrackBalanceData data) => Begin("balance")
        .Levels(data.levelId, data.levelMatId)
        .Currencies(PARAM_CURRENCY, data.currency)
        .Each(PARAM_BOOSTER, data.booster, static booster => booster)
        .AddParam(PARAM_FRIENDS, data.totalFriendsCount)
        .AddParam(PARAM_IS_DEPOSITOR, data.isDepositor)
        .Send();

    public void Ad(TrackAdData data) => Begin("ad")
        .AddParam(PARAM_TARGET, data.target)
        .AddParam(PARAM_END, data.end)
        .AddParam(PARAM_REWARD_TYPE, data.rewardType)
        .AddParam(PARAM_REWARD_COUNT, data.rewardCount)
        .AddParam(PARAM_SOURCE_TYPE_ID, data.sourceTypeId)
        .AddParam(PARAM_IS_DEPOSITOR, data.isDepositor)
        .Levels(data.levelId, data.levelMatId)
        .Send();

    public void BuyIAP(TrackBuyIAPData data) => Begin("BuyIAP")
        .AddParam(PARAM_PURCHASE_NAME, data.purchaseName)
        .AddParam(PARAM_PRICE, data.price)
        .Levels(data.levelId, data.levelMatId)
        .AddParam(PARAM_SOURCE_TYPE_ID, data.sourceTypeId)
        .AddParam(PARAM_SOURCE_ID, data.sourceId)
        .Currencies(PARAM_PRE_CURR, data.preCurrencyBalance)
        .Currencies(PARAM_POST_CURR, data.postCurrencyBalance)
        .Boosters(PARAM_PRE_BOOST, data.preBoosterBalance)
        .Boosters(PARAM_POST_BOOST, data.postBoosterBalance)
        .AddParam(PARAM_FRIENDS, data.friendsCount)
        .AddParam(PARAM_NEW_DEPOSITOR, data.newDepositor)
        .ShopVisit(data.RefBooster, data.BtnGolds, data.BtnGoToShop, data.UIShopOpenTime, data.ShopMoreBtn)
        .Send();

    /// <summary>
    /// A failed purchase has one balance, sent under the keys that BuyIAP uses for the balance
    /// before.
    /// </summary>
    public void BuyIAPFail(TrackBuyIAPFailData data) => Begin("BuyIAP_Fail")
        .AddParam(PARAM_PURCHASE_NAME, data.purchaseName)
        .AddParam(PARAM_PRICE, data.price)
        .AddParam(PARAM_LEVEL_ID, data.levelId)
        .AddParam(PARAM_SOURCE_TYPE_ID, data.sourceTypeId)
        .AddParam(PARAM_SOURCE_ID, data.sourceId)
        .Currencies(PARAM_PRE_CURR, data.curCurrencyBalance)
        .Boosters(PARAM_PRE_BOOST, data.curBoosterBalance)
        .AddParam(PARAM_FRIENDS, data.friendsCount)
        .AddParam("reason", data.reason)
        .ShopVisit(data.RefBooster, data.BtnGolds, data.BtnGoToShop, data.UIShopOpenTime, data.ShopMoreBtn)
        .Send();

    /// <summary>
    /// Gives 0 when the table has no coins. The cast is needed because currencies are keyed by int;
    /// LevelAttempts uses this for the rewards of a level.
    /// </summary>
    static int Coins(Dictionary<int, int> amounts) => amounts.GetValueOrDefault((int)SoftCurrencyType.Coins);

    // The event is named like the parameter with the amount.
    void SendCoins(string name, int amount, TrackCoinsData data) => Begin(name)
        .AddParam(PARAM_ITEM_ID, data.itemId)
        .AddParam(PARAM_CATEGORY_ID, data.categoryId)
        .AddParam(name, amount)
        .Levels(data.levelId, data.levelMatId)
        .AddParam(PARAM_COINS_BALANCE, data.coinsBalance)
        .Send();
}
