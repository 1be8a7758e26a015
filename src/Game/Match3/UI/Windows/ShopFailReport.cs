namespace Brisvale.Game;

/// <summary>Reports that the player wanted something in a window of the level, had too few coins, and went without it.</summary>
static class ShopFailReport
{
    public static void Send(string sourceTypeId, string sourceId, BoosterType? booster = null) =>
        AnalyticsController.Instance?.TrackIAPFail(new TrackBuyIAPFailData
        {
            sourceTypeId = sourceTypeId,
            sourceId = sourceId,
            levelId = Reported.Level,
            curCurrencyBalance = Reported.Currencies(),
            curBoosterBalance = Reported.Boosters(),
            RefBooster = (int?)booster ?? -1,
            BtnGolds = true,
        });
}
