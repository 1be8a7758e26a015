using System.Text.RegularExpressions;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Links, mail, and what the game tells others about this machine.</summary>
public static partial class AppUtils
{
    public static void OpenLinkInNewTab(string url) => Open(url, url);

    /// <summary>Our web site knows where each of these pages is today.</summary>
    public static void OpenRedirect(string app) => OpenLinkInNewTab($"{ResourceManager.GetGeneralSettings().redirectUrl}d.php?app={app}&pkg=brisvale");

    public static void SendEmail(string email, string subject, string body) =>
        Open($"mailto:{email}?subject={EscapeURL(subject)}&body={EscapeURL(body)}", email);

    public static string EscapeURL(string url) => Uri.EscapeDataString(url);

    public static string GetGameVersion() => ResourceManager.GetGeneralSettings().GetVersionText();

    /// <summary>The body of a mail to the support.</summary>
    public static string GetReportIssueMail(int coins, Match3Type match3Type, string match3Key, int level) => RewardTexts.Get(
        "Mail.ReportIssue.Text", GetActualUserId(), GetOperatingSystem(), GetDeviceModel(),
        GetGameVersion(), GetRam(), GetDeviceId(), coins, $"{level},Type={match3Type},Key={match3Key}");

    public static string GetActualUserId() => GameServer.Instance.GetActualId;

    public static string GetOperatingSystem() => Device.System;

    public static string GetDeviceModel() => Device.Model;

    public static string GetDeviceId() => Device.Id;

    public static string GetRam() => $"{Device.MemoryMb}MB";

    public static long GetCurrentUnixTimestampMillis() => DateTimeUtils.GetCurrentTimeInMs();

    /// <summary>The channel through which this build is given out.</summary>
    public static string GetCHN() => ResourceManager.GetGeneralSettings().channel;

    public static string GetAdvertisingId() => AdvertisementManager.HasInstance ? AdvertisementManager.Instance!.getAdvertiserId() : "";

    /// <summary>The numbers in the name of the system; the whole name when it has none.</summary>
    public static string GetMobileOSVersion() => OsVersion().Match(Device.System) is { Success: true } found ? found.Value : Device.System;

    public static string GetScreenResolutionString() => $"{Device.ScreenSize.X} x {Device.ScreenSize.Y}";

    /// <summary>Where no program takes it, the player reads the address.</summary>
    static void Open(string url, string address) => Device.Open(url, opened =>
    {
        if (!opened) UILostConnectionPopup.Instance?.ShowAddress(address);
    });

    [GeneratedRegex(@"\d+\.\d+(\.\d+)?")]
    private static partial Regex OsVersion();
}
