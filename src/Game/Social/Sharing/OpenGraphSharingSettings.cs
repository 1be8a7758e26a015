using System.Globalization;
using Match3Engine;
using static Brisvale.Game.SharingManager;

namespace Brisvale.Game;

/// <summary>Links to the pages of our production server. A link is empty where there is no such page.</summary>
public sealed class OpenGraphSharingSettings : DataAsset
{
    /// <summary>The server has these pages; the local one has none.</summary>
    public bool production;

    public List<OpenGraphSharingInfoItem> items = [];
    public List<OpenGraphMatch3SharingIconItem> match3Icons = [];

    public static string ServerLink => ResourceManager.GetGeneralSettings().GetBaseURL(GeneralSettings.Environment.Production);

    static string LanguageName => Language.CurrentLanguage().ToString();

    public OpenGraphSharingInfoItem? GetItem(SharingType type) => items.Find(x => x.sharingType == type);

    public OpenGraphMatch3SharingIconItem? GetMatch3Icon(Match3Type type, string match3Key) =>
        match3Icons.Find(x => x.match3Type == type && x.match3Key == match3Key);

    public string GetLinkArea(string enclosure) => Link(SharingType.Enclosure, enclosure, LanguageName);

    public string GetLinkLocation(string location) => Link(SharingType.Location, location, LanguageName);

    public string GetLinkMatch3(int levelID) => Link(SharingType.Match3, LanguageName, levelID.ToString());

    public string GetLinkCode(string userid) => Link(SharingType.Code, LanguageName, userid);

    string Link(SharingType type, string first, string second) => production && ServerLink != "" && GetItem(type) is { } item
        ? ServerLink + string.Format(CultureInfo.InvariantCulture, item.ogUrl, Uri.EscapeDataString(first), Uri.EscapeDataString(second))
        : "";
}

public sealed class OpenGraphSharingInfoItem
{
    [Unique] public SharingType sharingType;

    /// <summary>The key of a text.</summary>
    public string ogTitle = "";

    /// <summary>The page's path, with two places for values.</summary>
    public string ogUrl = "";
}

public sealed class OpenGraphMatch3SharingIconItem
{
    [Unique] public Match3Type match3Type;
    [Unique] public string match3Key = "";
    public string match3IconPath = "";
}
