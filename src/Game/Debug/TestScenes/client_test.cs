using System.Text;

namespace Brisvale.Game;

/// <summary>Sends single requests to a server on this machine, as the game would, and tells the log how they went.</summary>
public sealed class client_test : Behaviour
{
    /// <summary>Asked when the game has no server of its own; ends with a slash.</summary>
    public string address = "http://127.0.0.1:5180/";

    /// <summary>Where plain requests go, and what the scene's button asks for there.</summary>
    public string urlGet = "http://127.0.0.1:8080/GET/", suffix_string_GET = "encode";

    /// <summary>The answer to the last login that went through. It holds the new account's token, so it is never logged.</summary>
    public string? suffix_string_POST_Returned { get; private set; }

    string Api => (GameServer.HasAddress ? ConstantsNetwork.GetBaseURL() : address) + ConstantsNetwork.NEW_API_REQUEST;

    public void OnGet() => CheckVersion(static () => { });

    public void OnPlainGet() => Run(GetStepper(suffix_string_GET, static (reply, error) => Log.Info(error ?? reply)));

    public Steps GetStepper(string getStr, Action<string, string?> callBack) => Send(urlGet + getStr, null, [], callBack);

    public void OnPost() => Run(PostStepper());

    /// <param name="callback">Called in every case.</param>
    public void CheckVersion(Action callback) => Request(ConstantsNetwork.VERSIONS, (reply, error) =>
    {
        var platform = ConstantsNetwork.GetPlatformType();
        var builds = JsonTree.Parse(reply)?["data"];
        if (error is not null) Log.Warning($"The versions don't come: {error}");
        else if (builds?[platform] is { IsNumber: true } newest && builds[platform + "Least"] is { IsNumber: true } least)
            Log.Info($"The newest build is {newest.Int}, the least {least.Int}, this one {ResourceManager.GetGeneralSettings().GetBuildNumber()}");
        else Log.Error($"The versions can't be read: {reply}");
        callback();
    });

    /// <param name="path">Of the server's requests.</param>
    /// <param name="callBack">Gets the answer, and the error or none.</param>
    public void Request(string path, Action<string, string?> callBack) => Run(Send(Api + path, null, [], callBack));

    /// <summary>Posts without a signature; no JSON is sent as an empty object.</summary>
    public void Request(string path, JsonTree? json, Action<string, string?> callBack) => Run(Send(Api + path, Body(json), [], callBack));

    static byte[] Body(JsonTree? json) => Encoding.UTF8.GetBytes(json?.ToString() ?? "{}");

    Steps PostStepper()
    {
        // The server lets in no game that doesn't name its device.
        var body = Body(new JsonTree().Add("device", Device.Id));
        var headers = new Headers { ["X-Signature"] = StringCipher.ComputeHmac(body, ConstantsNetwork.GetServerKeyBytes()) };
        return Send(Api + ConstantsNetwork.LINK_LOGIN, body, headers, (reply, error) =>
        {
            if (error is null) suffix_string_POST_Returned = reply;
            Log.Info(error is null ? $"The login's status is {JsonTree.Parse(reply)?["status"]?.Text}" : $"The login failed: {error}");
        });
    }

    static Steps Send(string url, byte[]? body, Headers headers, Action<string, string?> callBack)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var target) || !target.IsLoopback)
        {
            callBack("", $"{url} isn't on this machine");
            yield break;
        }

        Log.Info(body is null ? $"GET {url}" : $"POST {url} {Encoding.UTF8.GetString(body)}");
        if (body is not null) headers["Content-Type"] = "application/json";
        var reply = body is null ? Http.Get(url, headers) : Http.Post(url, body, headers);
        yield return reply;
        if (reply.Failed) callBack("", reply.Error);
        else callBack(reply.Text, reply.Code < 400 ? null : $"HTTP {reply.Code} {reply.Text}");
    }
}
