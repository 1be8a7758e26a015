// The game sends no session events: this is for a back office that wants them.
using Backoffice.SessionEventParams;

namespace Backoffice;

/// <summary>A queue of session events for a back office of their own. The game doesn't feed one today.</summary>
public sealed class Analytics(IBackofficeStorage storage)
{
    readonly List<EventParams> events = [];
    readonly BackofficeSender sender = new();
    string sessionId = storage.LastSessionId;

    /// <summary>Keeps its packs in the player's folder.</summary>
    public Analytics() : this(new MobileBackofficeStorage(Files.Persistent)) { }

    public bool LogEnabled { get; set; }

    public string Url { get => sender.url; set => sender.url = value; }

    public string AuthorizationToken { get => sender.authorizationToken; set => sender.authorizationToken = value; }

    public bool IsEncrypt { get => storage.IsEncrypt; set => storage.IsEncrypt = value; }

    public void AddEvent(EventParams eventParams) => AddEvent(sessionId, eventParams);

    public void AddEvent(string session, EventParams eventParams)
    {
        eventParams.session_id = session;
        events.Add(eventParams);
        if (LogEnabled) storage.SaveLog(SerializeHelper.ToJson(eventParams));
    }

    /// <summary>The server has named the session: what has gathered is stored under it.</summary>
    public void UpdateSessionId(string newSessionId)
    {
        if (newSessionId is "" or BackofficeConstants.UNAUTH_SID) return;
        sessionId = newSessionId;
        SaveEvents();
    }

    public void SaveEvents()
    {
        storage.SaveEvents(events, sessionId);
        events.Clear();
    }

    public void ReadEvents() => storage.ReadEvents();

    /// <summary>A routine for each stored pack; the caller runs them.</summary>
    public List<Steps> GetPostSteppers(Action<Responce>? onPostCallback) => storage.GetPostSteppers(sender, onPostCallback);
}
