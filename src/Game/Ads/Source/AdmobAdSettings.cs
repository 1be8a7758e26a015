namespace Brisvale.Game;

public struct AdmobAdSettingItem
{
    public string adGroup;
    public bool isIOS;
    public string appID;

    /// <summary>The unit from which videos are loaded.</summary>
    public string rewardBasedVideo;
}

/// <summary>What the video service knows the game by. The last group of the platform is used.</summary>
public sealed class AdmobAdSettings : DataAsset
{
    public List<AdmobAdSettingItem> admobAdSettingsItemList = [];

    /// <summary>The ids of our own devices.</summary>
    public string[] testDevices = [];
}
