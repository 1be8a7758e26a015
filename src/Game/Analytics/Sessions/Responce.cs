// The game sends no session events: this is for a back office that wants them.
using System.Linq;

namespace Backoffice;

public enum Status
{
    OK = 0,
    ERROR = -1,
}

/// <summary>The answer to a pack: a list with an entry for each event.</summary>
public sealed class Responce
{
    public string message;
    public Status status = Status.ERROR;
    public List<EventInfo> info = [];

    public Responce(bool isRequestError, string message)
    {
        this.message = message;
        if (isRequestError || JsonTree.Parse(message) is not { IsList: true } list) return;
        status = Status.OK;
        foreach (var x in list.Items)
        {
            info.Add(new EventInfo(x["event_name"]?.Text ?? "", x["status"]?.Bool ?? false, x["client_ts"]?.Long ?? 0,
                [.. x["InvalidFields"]?.Items.Select(field => field.Text) ?? []], x["ErrorMessage"]?.Text ?? ""));
        }
    }
}

public sealed record EventInfo(string event_name, bool status, long client_ts, string[] InvalidFields, string ErrorMessage);
