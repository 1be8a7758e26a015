namespace Brisvale.Game;

/// <summary>For developers: every video is over at once, unseen.</summary>
public sealed class KilnAdsImpl(AdvertisementManager manager) : IAdvertisement
{
    public bool IsReady => true;

    public void Init() { }

    public void Show(string placement) => manager.OnRewardedCompleted();

    public string GetAdvertisingId() => "";
}
