/*
 * Lets the player pick one of several gifts, each with contents drawn as the window opens. A tap
 * leads to Choose, which grants the gift through Take before its animation starts, so leaving
 * early costs the player nothing. The animation then calls OnGiftCallback, which closes the window
 * while the picture is still flying. The field gain ties this together: it blocks a second pick,
 * and CloseWindow releases it once the picture has had time to land.
 */
using Gifts;

namespace Brisvale.Game;

/// <summary>A row of wrapped gifts, of which the player picks one. It is theirs with the tap; the rest is show.</summary>
public class UIAdvertisementPopup : UIPopupWindow
{
    // Set by the template.
    public SceneObject layout;

    List<UIAnimatedGift>? gifts;
    GainOnItsWay? gain;

    public virtual string PackName => "AdsGifts";

    public WeightedGiftsPack? GiftsPack => ResourceManager.GetAllGiftsPack().GetPack(PackName) as WeightedGiftsPack;

    public List<UIAnimatedGift> Gifts
    {
        get
        {
            // The list is stored and filled in one go, then kept; inactive gifts count, too.
            if (gifts is null) layout.FindAll(gifts = [], inactive: true);
            return gifts;
        }
    }

    /// <summary>A gift was granted since the window opened.</summary>
    bool IsTaken => gain is not null;

    public override void OpenWindow()
    {
        base.OpenWindow();
        Init();
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        // The window closes as the flight begins, so the release waits 0.1 + 0.666 seconds for the
        // landing. The delegate holds the gain itself, so clearing the field next doesn't disturb
        // it and readies the window for another opening.
        if (gain is not null) InvokeHelper.Invoke(gain.Dispose, UIAnimatedGift.FLY_TO_POINT_DELAY + UIAnimatedGift.FLY_TO_POINT_DURATION);
        gain = null;
    }

    public void CloseWindowAction() => Answer(PopupCallbackType.None);

    public void EnableGift(UIAnimatedGift gift, bool state)
    {
        if (gift.giftButton != null) gift.giftButton.Interactable = state;
    }

    protected virtual void Init()
    {
        // The pattern also fails for a missing pack, one of another type, and a missing list.
        if (GiftsPack is not { giftList.Count: > 0 })
        {
            Log.Error($"there are no gifts to draw from in \"{PackName}\"", this);
            CloseWindowAction();
            return;
        }
        foreach (var gift in Gifts) InitGift(gift);
    }

    protected virtual GiftNode? GetOrigin() => GiftsPack?.Draw(out _);

    protected virtual void InitGift(UIAnimatedGift gift)
    {
        // Has to come first: UIAnimatedGift.Spawn keeps a picture that is still there, and the new
        // gift would appear with the old one.
        gift.Clear();
        gift.Origin = GetOrigin();
        gift.callback = OnGiftCallback;
        gift.CloseGift();
        EnableGift(gift, true);
        // This runs at each opening, so without the clearing the handlers would pile up.
        gift.giftButton.OrNull()?.onClick.Clear();
        gift.giftButton.OrNull()?.onClick.Add(() => Choose(gift), this);
    }

    protected virtual void OnGiftCallback(UIAnimatedGift gift) => CloseWindowAction();

    /// <summary>The player is owed none any more.</summary>
    protected virtual void NoteTaken() => StorageController.Instance!.data.adsData.owesGift = false;

    /// <summary>
    /// The request names the gift by its position in the pack, which is -1 if the list doesn't hold
    /// it.
    /// </summary>
    protected virtual RequestInfo GetRequest(GiftNode gift) =>
        new(null, RequestInfo.RequestType.Gift, GiftsPack!.giftList.FindIndex(x => x == gift), PackName);

    /// <summary>Currency is given at once; all else waits in the inbox.</summary>
    protected virtual void ApplyGift(GiftNode gift)
    {
        if (gift is ICurrencyGift)
        {
            gift.ApplyGift();
            TrackCoinsAnalytics(gift);
        }
        else
        {
            RequestsManager.Instance!.AddRequest(GetRequest(gift));
        }
        TrackAdsAnalytics(gift);
    }

    protected virtual void TrackCoinsAnalytics(GiftNode gift) =>
        AnalyticsController.Instance?.TrackCoinsReceived(gift.Value, new TrackCoinsData("gift", "ads"));

    protected virtual void TrackAdsAnalytics(GiftNode gift)
    {
        (gift as WeightedGiftNode)?.TrackGift();
        AnalyticsController.Instance?.TrackAd(new TrackAdData
        {
            target = "Coins",
            end = true,
            rewardType = gift.giftName,
            rewardCount = gift.Value,
            sourceTypeId = "match3_end_lives",
            isDepositor = Reported.IsDepositor,
        });
    }

    /// <summary>Grants and saves; the counters follow when the picture has landed, after the closing.</summary>
    protected void Take(Action grant) => gain = GainOnItsWay.Grant(grant);

    void Choose(UIAnimatedGift gift)
    {
        if (IsTaken || !IsWindowVisible() || gift.Origin.OrNull() is not { } node) return;
        foreach (var other in Gifts) EnableGift(other, false);
        // The gift and the note that it was taken belong to one grant, so they are saved together.
        Take(() =>
        {
            ApplyGift(node);
            NoteTaken();
        });
        gift.OnGiftClick();
    }
}
