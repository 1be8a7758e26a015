using Brisvale.Game;

namespace Business;

public sealed class AdsTimedActionBusinessNode : TimedActionBusinessNode
{
    public override BusinessItem GetBuilding() => new AdsTimedActionBusiness(this);
}

/// <summary>Shows a video, after which the player picks a gift. Its cycle is the pause between two videos of the town.</summary>
public sealed class AdsTimedActionBusiness(AdsTimedActionBusinessNode node) : TimedActionBusiness(node)
{
    const PlayType adsType = PlayType.OnScene;

    static AdvertisementManager Ads => AdvertisementManager.Instance!;

    /// <summary>The posters on its building, of which one shows while a video waits.</summary>
    RandomHolon? Banners => businessBuilding == null ? null : businessBuilding.Host.Find<RandomHolon>();

    public override int GetTime() => Ads.settings.GetTime(adsType);

    public override bool Ready() => state == State.Built && Ads.IsReadyByType(adsType);

    public override string GetCloudInfo()
    {
        if (!Ready()) return Text("NotReady");
        Banners?.SetRandom();
        return Text("Ready");
    }

    public override void Action() => Action(AdvertisementConstants.PLACEMENT_BUSINESS);

    /// <param name="placement">Where the player asked for the video.</param>
    public void Action(string placement)
    {
        if (Ready()) Offer(placement);
        base.Action();
    }

    void Offer(string placement)
    {
        if (!Ads.showAskPopup)
        {
            Play(placement);
            return;
        }

        UIMainController.Instance.GetWindow<UIAskAdsPopup>(UIConstants.POPUP_ASK_ADS)?.OpenPopup(answer =>
        {
            if (answer.CallbackType == PopupCallbackType.Accepted) Play(placement);
        });
    }

    void Play(string placement)
    {
        // It is still listening after a video that was closed early.
        Ads.OnRewardComplete -= OnRewardedComplete;
        Ads.OnRewardComplete += OnRewardedComplete;
        Ads.ForceShow(adsType, placement);
    }

    void OnRewardedComplete(PlayType playType)
    {
        if (playType != adsType) return;
        Ads.OnRewardComplete -= OnRewardedComplete;
        BeginCycle();
        Banners?.HideAll();
        activeCloud = false;
    }
}
