// The game sends no session events: this is for a back office that wants them.
namespace Brisvale.Game;

/// <summary>The events of one session. That session authorises their upload, also when a newer one has begun.</summary>
public sealed class GameServerOfflineEventsPack(string sessionId = "") : IGameServerCredentials
{
    public string SessionId { get; set; } = sessionId;

    public List<GameServerOfflineEvent> List { get; } = [];

    public bool IsEmpty => List.Count == 0;

    public void AddEvent(GameServerOfflineEventType type, bool isOnlineEvent, long customTime, JsonTree? rest) =>
        List.Add(new GameServerOfflineEvent(type, isOnlineEvent, customTime, rest));

    /// <summary>After an upload that failed.</summary>
    public void ResetSentEvents() => List.ForEach(x => x.Status = GameServerOfflineEventStatus.Waiting);

    /// <summary>After one that arrived.</summary>
    public void RemoveSentEvents() => List.RemoveAll(x => x.Status == GameServerOfflineEventStatus.Sent);

    public bool IsAuthorized(GameServerAuthType authType) => Session(authType) is not ("" or Constants.UNAUTHORIZED_SESSION);

    public string GetAuthorizationString(GameServerAuthType authType) => "Session " + Session(authType);

    string Session(GameServerAuthType authType) =>
        authType == GameServerAuthType.Session ? SessionId : throw new NotImplementedException("Auth not implemented");
}
