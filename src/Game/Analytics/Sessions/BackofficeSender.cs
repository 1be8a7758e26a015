// The game sends no session events: this is for a back office that wants them.
using System.Text;

namespace Backoffice;

/// <summary>Posts one pack of session events.</summary>
public sealed class BackofficeSender
{
    public string url = "";
    public string authorizationToken = "";

    public Steps PostStepper(string request, Action<Responce>? callback)
    {
        var reply = Http.Post(url, Encoding.UTF8.GetBytes(request), new Headers
        {
            ["authorization"] = "Bearer " + authorizationToken,
            ["Accept"] = "application/json, text/plain, */*",
            ["Content-type"] = "application/json",
        });
        yield return reply;
        callback?.Invoke(new Responce(reply.Failed || reply.Code >= 400, reply.Text));
    }
}
