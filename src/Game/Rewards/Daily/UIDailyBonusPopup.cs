/*
 * Lets the player take one daily gift, while DailyBonusController keeps the calendar, the current
 * day and the positions of gifts already taken. Init refreshes that state, fills the boxes from it
 * and offers today's gift if one is due. GetOrigin settles which gift of the day's pack that is
 * and leaves its position in the controller. ApplyReward hands the gift over, and the controller
 * moves on to the next day.
 */
using Gifts;

namespace Brisvale.Game;

/// <summary>The circle of daily gifts, with today's to take.</summary>
public sealed class UIDailyBonusPopup : UIAdvertisementPopup
{
    const string TOOLTIP = "DailyBonus.Tooltip";
    const string TOOLTIP_BUTTON = "DailyBonus.Tooltip.Button";

    // Set by the template.
    public Label claimText;
    public Label text;

    /// <summary>The day on offer, from 1.</summary>
    int rewardDay;

    UIAnimatedGift? today;

    public override string PackName => PackOfDay(rewardDay);

    static DailyBonusController Bonus => DailyBonusController.Instance!;

    /// <param name="day">From 0.</param>
    /// <param name="position">The first gift stands in for one that is no longer there.</param>
    public static GiftNode? GetOriginByIndex(int day, int position) =>
        ResourceManager.GetAllGiftsPack().GetPack(PackOfDay(day + 1)) is WeightedGiftsPack { giftList: [_, ..] list }
            ? list[position >= 0 && position < list.Count ? position : 0]
            : null;

    /// <summary>The button. With nothing on offer it only closes.</summary>
    public void ApplyReward()
    {
        if (!IsWindowCompletelyOpen()) return;
        if (Bonus.Received == false && today != null && today.Origin.OrNull() is { } node)
        {
            AnalyticsController.Instance?.TrackDailyBonus(new TrackDailyBonus(rewardDay));
            Take(() =>
            {
                ApplyGift(node);
                // Passes the position while it is still known: the controller adds it to index and
                // then resets offered to -1.
                Bonus.ApplyReward(Bonus.offered);
            });
            Run(today.SendGiftEnd());
        }
        CloseWindow();
    }

    public void ShowTooltip() =>
        UIMainController.Instance.GetWindow<UIServicePopup>(UIConstants.POPUP_SERVICE)
            ?.OpenPopup(null, RewardTexts.Get(TOOLTIP), RewardTexts.Get(TOOLTIP_BUTTON), buttonDeniedText: null);

    protected override void Init()
    {
        // Must come first, since it decides whether a gift is on offer and may restart the circle,
        // which changes both day and index.
        Bonus.RefreshBonusSystem();
        // With two positions in index, days 1 and 2 stand open with their gifts and the later days
        // stay wrapped.
        for (var i = 0; i < Gifts.Count; i++) ((UIDailyGift)Gifts[i]).Show(i + 1, i < Bonus.index.Count ? GetOriginByIndex(i, Bonus.index[i]) : null);
        today = null;
        // PackName and GetOrigin depend on this day, so it is set before the gift is looked up.
        rewardDay = Bonus.day;
        if (Bonus.Received == false && rewardDay <= Gifts.Count && GetOrigin() is { } node)
        {
            today = Gifts[rewardDay - 1];
            ((UIDailyGift)today).Offer(node);
        }
        text.Text = RewardTexts.Get(today != null ? "DailyBonus.Text" : Bonus.day == 0 ? "DailyBonus.First" : "DailyBonus.Taken");
        claimText.Text = RewardTexts.Get(today != null ? "DailyBonus.Take" : Bonus.day == 0 ? "DailyBonus.Tooltip.Button" : "DailyBonus.Tomorrow");
    }

    /// <summary>Drawn once: who closes the window finds the same gift behind it.</summary>
    protected override GiftNode? GetOrigin()
    {
        // Draws when nothing is offered yet (-1), or when the kept position lies beyond the pack,
        // such as 4 in a pack of four.
        if (Bonus.offered < 0 || Bonus.offered >= GiftsPack?.giftList.Count)
        {
            GiftsPack?.Draw(out Bonus.offered);
            StorageController.Instance!.SaveAll(fromMatch3: false);
        }

        return GetOriginByIndex(rewardDay - 1, Bonus.offered);
    }

    protected override void ApplyGift(GiftNode gift)
    {
        // Unlimited lives bypass the base handling, so the gift is applied and tracked here.
        if (gift is not IInfinityLivesGift)
        {
            base.ApplyGift(gift);
            return;
        }
        gift.ApplyGift();
        TrackAdsAnalytics(gift);
    }

    protected override void TrackCoinsAnalytics(GiftNode gift) =>
        AnalyticsController.Instance?.TrackCoinsReceived(gift.Value, new TrackCoinsData("daily_bonus", "location"));

    public static string PackOfDay(int day) => $"DailyBonus{day}";
}
