namespace Brisvale.Game;

/// <summary>The occasions for a video. The number is the place of its entry in the lists.</summary>
public enum PlayType
{
    OnScene = 0,
    OnOutOfMoves = 1,
    OnTryAgainLevel = 2,
    OnGetMoreLives = 3,
}

public struct AdvertisementSettingsItem
{
    public PlayType playtype;

    /// <summary>Seconds between two videos.</summary>
    [Within(0, 7 * 24 * 3600)] public int time;

    /// <summary>Days since the first start.</summary>
    [Within(0, 365)] public int daysFromRegistraton;

    [Within(0, 99)] public int watchLimitsEachDay;
}

/// <summary>How often videos are offered. An occasion without an entry has none for the day.</summary>
public sealed class AdvertisementSettings : DataAsset
{
    public List<AdvertisementSettingsItem> advertisementSettings = [];

    public int GetTime(PlayType type) => Of(type).time;

    public int GetDays(PlayType type) => Of(type).daysFromRegistraton;

    public int GetWatchLimits(PlayType type) => Of(type).watchLimitsEachDay;

    AdvertisementSettingsItem Of(PlayType type) => (int)type < advertisementSettings.Count ? advertisementSettings[(int)type] : default;
}
