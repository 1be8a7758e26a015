// The game sends no session events: this is for a back office that wants them.
using System.Linq;
using System.Text;

namespace Brisvale.Game;

/// <summary>A client for a web analytics service, with a cache for the time before its login. The game doesn't start one today.</summary>
public sealed class AnalyticsWeb : Behaviour
{
    /// <summary>
    /// The entry's index is appended, so the first cached event lies under AnalyticsCache0.
    /// </summary>
    const string EVENTS_CACHE_KEY = "AnalyticsCache";
    /// <summary>
    /// Holds the number of cached entries, which is also the index the next one gets.
    /// </summary>
    const string LAST_EVENT_IN_CACHE_KEY = "EventsInCache";
    const string LoginPath = "CreateAccount";

    static AnalyticsWeb? _instance;

    AnalyticsEnums.SNTypeEnum _snType;
    AnalyticsEnums.ClientType _clientType;
    int _gameId;
    string url = "";
    string _internalToken = "";
    int _userId = -1;

    /// <summary>
    /// Decides whether TrackEvent sends or caches; only a login reply with a non-empty access_token
    /// turns it true.
    /// </summary>
    public bool IsLogin => _internalToken.Length > 0;

    /// <summary>Makes the one client, or gives it.</summary>
    public static AnalyticsWeb Init(string url, AnalyticsEnums.SNTypeEnum snType, AnalyticsEnums.ClientType clientType, int gameId)
    {
        // A later call gets the existing client and its arguments are ignored, even a different
        // url.
        if (_instance != null) return _instance;
        var made = new SceneObject("WebAnalitics").Add<AnalyticsWeb>();
        Scenes.Keep(made.Host);
        (made.url, made._snType, made._clientType, made._gameId) = (url, snType, clientType, gameId);
        return _instance = made;
    }

    public void Login(string userUid, Action<bool>? callBack)
    {
        var account = new JsonTree().Add("snType", (int)_snType).Add("clientType", (int)_clientType)
            .Add("langCode", Device.Language).Add("clientVersion", "1.0").Add("snUserId", userUid);
        Request(LoginPath, account).OnDone = reply =>
        {
            // A failed reply becomes null, so success ends up false and the callback still runs.
            var answer = reply.Failed ? null : JsonTree.Parse(reply.Text);
            var success = answer?["success"]?.Bool ?? false;
            // This runs before the token is stored: on a first login, an event tracked inside the
            // callback is cached, then sent by CheckEventsInCache below.
            callBack?.Invoke(success);
            if (!success || answer!["response"]?["token"] is not { } token) return;
            _userId = token["user_id"]?.Int ?? -1;
            _internalToken = token["access_token"]?.Text ?? "";
            if (IsLogin) CheckEventsInCache();
        };
    }

    public void TrackEvent(string eventName, JsonTree? eventParams = null)
    {
        eventParams ??= JsonTree.Object();
        if (IsLogin) Request(eventName, eventParams);
        else CacheEventToLocalStorage(eventName, eventParams);
    }

    static void CacheEventToLocalStorage(string eventName, JsonTree eventParams)
    {
        // Stores the members as a list of name and value pairs, which CheckEventsInCache turns
        // back into one object.
        var data = JsonTree.List(eventParams.Members.Select(x => new JsonTree().Add("name", x.Name).Add("value", x.Value)));
        // With a count of 2, the event is written under AnalyticsCache2 and the count becomes 3.
        var count = Prefs.Int(LAST_EVENT_IN_CACHE_KEY);
        Prefs.Set(EVENTS_CACHE_KEY + count, new JsonTree().Add("event", eventName).Add("data", data).ToString());
        Prefs.Set(LAST_EVENT_IN_CACHE_KEY, count + 1);
    }

    void CheckEventsInCache()
    {
        for (var i = 0; i < Prefs.Int(LAST_EVENT_IN_CACHE_KEY); i++)
        {
            var cached = JsonTree.Parse(Prefs.Text(EVENTS_CACHE_KEY + i));
            Prefs.Delete(EVENTS_CACHE_KEY + i);
            // An entry without an event name is skipped, and the loop goes on with the next.
            if (cached?["event"] is not { } name) continue;
            var values = JsonTree.Object();
            foreach (var entry in cached["data"]?.Items ?? []) values.Add(entry["name"]?.Text ?? "", entry["value"]);
            Request(name.Text, values);
        }

        // Reset only after the loop, whose bound is this same count; the next cached event starts
        // again at index 0.
        Prefs.Set(LAST_EVENT_IN_CACHE_KEY, 0);
    }

    HttpReply Request(string path, JsonTree json)
    {
        // Login has no token to send yet. For other paths the two members are added to the tree
        // passed in, so a caller of TrackEvent sees them in its own eventParams.
        if (path != LoginPath) json.Add("access_token", _internalToken).Add("userId", _userId);
        // The path follows url directly, so url must bring its own trailing slash: game 7 logs in
        // at url + CreateAccount?game_id=7.
        return Http.Post($"{url}{path}?game_id={_gameId}", Encoding.UTF8.GetBytes(json.ToString()), new Headers { ["Content-Type"] = "application/json" });
    }
}
