using System.Text;

namespace Brisvale.Game;

/// <summary>The words and numbers that game and server have agreed on.</summary>
public static class ConstantsNetwork
{
    public const string NEW_API_REQUEST = "v2/";
    public const string LINK_LOGIN = "link.login";
    public const string LINK_SERVICE = "link.service";
    public const string CHECK = "state.check";
    public const string GET_SAVES = "state.load";
    public const string UPLOAD_SAVES = "state.save";
    public const string TRACK_DEPOSIT = "track.deposit";
    public const string FB_NOTIFICATIONS = "notifications.enqueue";
    public const string VERSIONS = "versions";
    public const string BUNDLES_LOAD = "bundles/";
    public const string BUNDLES_PATH = "v2-bundles/";
    public const string SPECIAL_OFFERS = "offers.list";
    public const string EVENTS = "events.list";
    public const string GIFTS_INCOMING = "gifts.list";
    public const string GIFTS_SEND = "gifts.send";
    public const string GIFTS_ACCEPT = "gifts.accept";

    public const string FACEBOOK_AUTH = "Facebook";
    public const string BEARER_AUTH = "Bearer";
    public const string SESSION_AUTH = "Session";

    public const string PACKAGE = "PKG_QUENMOOR";
    public const int BACKOFFICE_VERSION = 3;

    /// <summary>Seconds for which a time stamp of the server is trusted.</summary>
    public const int MAX_SERVER_TIME_SPAN = 40;

    /// <summary>Empty when the game has no server.</summary>
    public static string GetBaseURL() => ResourceManager.GetGeneralSettings().GetBaseURL();

    public static string GetBaseTestURL() => ResourceManager.GetGeneralSettings().GetBaseTestServerURL();

    public static byte[] GetServerKeyBytes() => Encoding.UTF8.GetBytes(ResourceManager.GetGeneralSettings().signingKey);

    public static string GetPlatformType() => "android";

    public static string GetBundleType() => "android";

    /// <summary>Empty, so that the request fails unsent, without a server and once the player's data is removed.</summary>
    public static string UrlOf(string path, bool testServer = false)
    {
        var server = testServer ? GetBaseTestURL() : GetBaseURL();
        return server == "" || GameController.DataRemove ? "" : server + NEW_API_REQUEST + path;
    }
}
