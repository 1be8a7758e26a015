namespace Brisvale.Game;

/// <summary>Reports that an offer in a window of the level was closed without a purchase.</summary>
static class ShopFailReport
{
    public static void Send(string sourceTypeId, string sourceId, bool triedToPay, BoosterType? booster = null) =>
        AnalyticsController.Instance?.TrackIAPFail(new TrackBuyIAPFailData
        {
            sourceTypeId = sourceTypeId,
            sourceId = sourceId,
            levelId = Reported.Level,
            curCurrencyBalance = Reported.Currencies(),
            curBoosterBalance = Reported.Boosters(),
            friendsCount = FacebookActions.GetFacebookFriendsCount(),
            RefBooster = (int?)booster ?? -1,
            BtnGolds = triedToPay,
        });
}
