using System.Text;

namespace Brisvale.Game;

/// <summary>
/// The requests that carry no signature: versions, the list of packs, offers, events and the gifts of friends. Callbacks run
/// once, in a later frame, with the reply's text and an error that is null when there was none.
/// </summary>
public sealed partial class Server : TallowSingleton<Server>
{
    /// <summary>Made at first need.</summary>
    public static new Server Instance => CreateInstance(dontDestroyOnLoad: true);

    /// <param name="callback">Whether an answer came, and its text.</param>
    public void GetSpecialOffers(Action<bool, string> callback)
    {
        var body = new JsonTree()
            .Add("platform", ConstantsNetwork.GetPlatformType())
            .Add("gameversion", ResourceManager.GetGeneralSettings().MajorBundleVersionInt);
        Request(ConstantsNetwork.SPECIAL_OFFERS, body, (reply, _) => callback(reply != "", reply));
    }

    public void GetEvents(Action<bool, string> callback, int? match3Level = null, int? dailyLogins = null)
    {
        var body = JsonTree.Object();
        if (match3Level is { } level) body.Add("m3", level);
        if (dailyLogins is { } logins) body.Add("daily", logins);
        Request(ConstantsNetwork.EVENTS, body, (reply, _) => callback(reply != "", reply));
    }

    /// <summary>A GET. Here a status of 400 or more is an error.</summary>
    public void Request(string path, Action<string, string?>? callback) =>
        Http.Get(ConstantsNetwork.UrlOf(path)).OnDone = reply => callback?.Invoke(reply.Text, ErrorOf(reply));

    /// <summary>A POST. A refusal that comes with a text is no error: the text tells.</summary>
    public void Request(string path, JsonTree? json, Action<string, string?>? callback) => Post(path, json?.ToString(), null, callback);

    /// <summary>As the player of the social network, else as this device.</summary>
    public void RequestWithAuth(string path, string? json, Action<string, string?>? callback) =>
        Post(path, json, $"{UserAccountController.GetServerAuthType()} {UserAccountController.GetActualUserToken()}", callback);

    public void RequestWithAuth(string path, string? json, GameServerAccount? authAccount, bool useFBAuthIsExists, Action<string, string?>? callback) =>
        Post(path, json, authAccount?.GetAuthorizationString(useFBAuthIsExists ? GameServerAuthType.Facebook : GameServerAuthType.Session), callback);

    public void RequestWithFacebook(string path, string? json, Action<string, string?>? callback)
    {
        if (GameServer.Instance.SocialLogin is null) RequestWithAuth(path, json, callback);
        else RequestWithAuth(path, json, GameServer.Instance.GetAccount(), useFBAuthIsExists: true, callback);
    }

    /// <summary>Asks the server to remind the player through the social network; at once unless a time is given.</summary>
    public void SheduleFbNotification(string key, int timeInSeconds) => RequestWithAuth(
        ConstantsNetwork.FB_NOTIFICATIONS, new JsonTree().Add("template", key).AddFieldIfNotZero("timeout", Math.Max(0, timeInSeconds)).ToString(), null);

    /// <summary>An upload without signature and without a look at the server's save. The game's own saves go through <see cref="GameServer"/>.</summary>
    public void PostSave(string body, Action<string, string?>? callback) => RequestWithAuth(ConstantsNetwork.UPLOAD_SAVES, body, callback);

    /// <summary>Writes a purchase into the server's payment log.</summary>
    public void SaveMoney(string id, string money, string code, string usd)
    {
        var payment = new JsonTree().Add("productId", id).Add("localizedPrice", money).Add("currencyCode", code).Add("inUsd", usd);
        Http.Post(ConstantsNetwork.UrlOf("log"), Encoding.UTF8.GetBytes(new JsonTree().Add("action", "payment").Add("data", payment).ToString()));
    }

    protected override void Init()
    {
        Scenes.Keep(Host);
        StorageController.CreateInstance(dontDestroyOnLoad: true);
    }

    static void Post(string path, string? json, string? authorization, Action<string, string?>? callback)
    {
        var headers = new Headers
        {
            ["Content-Type"] = "application/json",
            ["chn"] = AppUtils.GetCHN(),
            ["buildNumber"] = ResourceManager.GetGeneralSettings().GetBuildNumber().ToString(),
        };
        if (authorization is not null) headers["Authorization"] = authorization;
        var body = Encoding.UTF8.GetBytes(string.IsNullOrEmpty(json) ? "{}" : json);
        Http.Post(ConstantsNetwork.UrlOf(path), body, headers).OnDone = reply => callback?.Invoke(reply.Text, reply.Body.IsEmpty ? ErrorOf(reply) : null);
    }

    static string? ErrorOf(HttpReply reply) => reply.Failed ? reply.Error : reply.Code >= 400 ? $"HTTP status {reply.Code}" : null;
}
