/*
 * Fills one shop entry from its deal and sells it on a click. OnOriginSet picks pictures, texts
 * and gift button by the deal's type. OnButtonClick leaves payment and goods to
 * DailyDeals.TryTake, then runs OnOriginSet again, so that a taken gift shows as taken.
 */
using Gifts;

namespace Brisvale.Game;

/// <summary>One deal: the free gift, the deal of the day or one that is always there.</summary>
public sealed class UIGemShopCoinItem : UIObject<DailyDealsShopSettingsItem>
{
    // Set by the template.
    public SceneObject ImageBlueBg;
    public SceneObject ImageYellow;
    public Picture icon;
    public Label title;
    public Label propNum;
    public UIPriceText price;
    public SceneObject DisCountObj;
    public Label textDiscount;

    /// <summary>The button of the free gift.</summary>
    public SceneObject giftClose;

    /// <summary>In its place, for the rest of the day.</summary>
    public SceneObject giftOpen;

    /// <summary>
    /// Goes by the type, not the price: another deal priced 0 still shows its price.
    /// </summary>
    bool IsFree => Origin is DailyDealsShopSettingsFreeItem;

    public void OnButtonClick()
    {
        var shop = Host.FindUp<UIGemShopPopup>()!;
        // A gift already taken today, a hidden shop or an award still on show stops the click
        // before TryTake can charge coins.
        if (IsFree && DailyDeals.IsGiftTaken || !shop.IsWindowVisible() || UIMainController.Instance.IsWindowVisible(UIShowGetAwardPopup.WindowName)) return;
        if (!DailyDeals.TryTake(Origin)) UILostConnectionPopup.Instance?.OpenPopupCoinsNotEnough(null);
        else OnOriginSet();
    }

    protected override void OnOriginSet()
    {
        var today = Origin as DailyDealsShopSettingsDiscountItem;
        ImageBlueBg.SetActive(IsFree || today is not null);
        ImageYellow.SetActive(!ImageBlueBg.Active);
        icon.Show(StorePictures.Of(Origin.name));
        title.Text = today is null ? StoreTexts.Offer("Deal." + Origin.name) : StoreTexts.Offer("Deal.Today");
        // A duration shows only when unlimited lives are the deal's single gift; with a second
        // gift beside them, the count shows.
        propNum.Text = IsFree ? "" : Origin.listGiftNode is [InfinityLivesGiftNode lives] ? UnlimitedLivesReward.GetLeftTime(lives.timeInSeconds) : TextUtils.Times(Origin.num);

        DisCountObj.SetActive(today is not null);
        // Rounded because the cast alone cuts: 0.296 gives 30, not 29.
        if (today is not null) textDiscount.Text = StoreTexts.PercentOff((int)MathF.Round(today.discount * 100));

        price.Host.SetActive(!IsFree);
        price.Show(Origin.price);
        giftClose.SetActive(IsFree && !DailyDeals.IsGiftTaken);
        giftOpen.SetActive(IsFree && DailyDeals.IsGiftTaken);
    }
}
