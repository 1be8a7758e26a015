using Gifts;

namespace Brisvale.Game;

/// <summary>The rules of the deals. Their days are those of the player's calendar.</summary>
public static class DailyDeals
{
    public static bool IsGiftTaken => IsToday(Progress.LastGetFreeGemShopTime);

    /// <summary>From the first win on: nobody is sent to a shop before they have played.</summary>
    public static bool IsGiftReady =>
        !IsGiftTaken && Progress.NewestLevel > 1 && IapController.Instance.IsInitialized() && ResourceManager.GetDailyDealsShopSettings().freeItem.listGiftNode.Count > 0;

    static ProgressData Progress => StorageController.Instance!.Progress;

    /// <summary>Nothing is sold to a player who can't use it yet.</summary>
    public static bool IsForSale(DailyDealsShopSettingsItem deal) =>
        !deal.listGiftNode.Exists(static x => x is IBoosterGift booster && GameController.Instance!.IsBoosterLocked(booster.ValueType));

    /// <summary>Drawn when it is first asked for on a day; none when there is nothing to draw from.</summary>
    public static DailyDealsShopSettingsDiscountItem? OfTheDay(DailyDealsShopSettings settings)
    {
        var deals = settings.discountItem;
        var isDrawn = IsToday(Progress.LastGemShopDiscountTime) && (uint)Progress.LastGemShopDiscountIndex < deals.Length;
        if (isDrawn && IsForSale(deals[Progress.LastGemShopDiscountIndex])) return deals[Progress.LastGemShopDiscountIndex];

        var open = Array.FindAll(deals, IsForSale);
        if (open.Length == 0) return null;
        var deal = open[Rand.Int(0, open.Length)];
        (Progress.LastGemShopDiscountTime, Progress.LastGemShopDiscountIndex) = (DateTimeUtils.GetCurrentLocalTime(), Array.IndexOf(deals, deal));
        StorageController.Instance!.SaveAll(fromMatch3: true);
        return deal;
    }

    /// <summary>Price and goods go into one save, and then the award shows. False when the coins are too few.</summary>
    public static bool TryTake(DailyDealsShopSettingsItem deal)
    {
        var game = GameController.Instance!;
        if (game.GetCoins() < deal.price) return false;
        if (deal is DailyDealsShopSettingsFreeItem) Progress.LastGetFreeGemShopTime = DateTimeUtils.GetCurrentLocalTime();
        AnalyticsController.Instance?.TrackCoinsSpent(deal.price, new TrackCoinsData("gemshop", SceneLoader.Town));
        game.AddCoins(-deal.price, ignoreSave: true);
        new Award(deal.GetRewards())
        {
            Title = deal.price > 0 ? EM_ShowGetAwardTitleType.thankyou : EM_ShowGetAwardTitleType.reward,
            Skin = Award.Giftbox,
            Sound = AudioClipType.TreasureChest,
            AtOnce = true,
        }.Give();
        return true;
    }

    static bool IsToday(int time) => time / DateTimeUtils.SECONDS_IN_DAY == DateTimeUtils.GetCurrentLocalTime() / DateTimeUtils.SECONDS_IN_DAY;
}
