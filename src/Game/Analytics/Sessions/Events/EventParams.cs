// The game sends no session events: this is for a back office that wants them.
using Backoffice.SessionData;

namespace Backoffice.SessionEventParams;

/// <summary>An event of a session. Its public fields are the members of its JSON object.</summary>
public abstract class EventParams(string name)
{
    public string event_name = name;
    public string cluster_id = "0702_02_10_0_0";
    public string player_id = "";
    public long event_ts;
    public int event_order;

    /// <summary>Set by the queue.</summary>
    public string session_id = "";

    public int network_id;
    public long client_ts;
    public bool is_offline_action;
    public string log_source_id = "";
}

/// <summary>An event with a name and members of the caller's choice.</summary>
public sealed class CustomEventParams(string name) : EventParams(name)
{
    public CustomParamsSessionData customParams = new();
}
