namespace Brisvale.Game;

/// <summary>What the save keeps of the inbox.</summary>
public sealed class RequestData : BaseData
{
    public List<SRequest> requests = [];

    /// <summary>Friends who came by the player's code and whose gift has been here; each leaves one only.</summary>
    public List<long> thankedGuests = [];

    /// <summary>The tickets of the friends' lives that this record has had, the newest last.</summary>
    public List<string> receivedLives = [];

    public override void Update()
    {
        if (RequestsManager.Instance is { } manager) requests = manager.requestsToSave;
    }

    public override void Apply()
    {
        if (RequestsManager.Instance is not { } manager) return;
        manager.requestsToSave = requests;
        manager.FillRequests();
    }

    public struct SRequest
    {
        public string id;
        public string firstName;
        public string pictureURL;
        public RequestInfo.RequestType requestType;
        public int index;
        public string pack;
        public long UserId;
        public string GameName;
    }
}
