using System.Text;

namespace Brisvale.Game;

/// <summary>
/// Signs and posts the requests of <see cref="GameServer"/>. Each gets exactly one reply in a later frame: no answer, or one
/// that makes no sense, reads as a game error with code 0.
/// </summary>
public static class GameServerAPI
{
    public static void Post<T1, T2>(GameServerPostRequest<T1, T2> request, IGameServerCredentials? credentials, GameServerAuthType authType)
        where T1 : class where T2 : BaseServerResponce, new() => Send(request, credentials, authType, testServer: false);

    public static void PostTestData<T1, T2>(GameServerPostRequest<T1, T2> request, IGameServerCredentials? credentials, GameServerAuthType authType)
        where T1 : class where T2 : BaseServerResponce, new() => Send(request, credentials, authType, testServer: true);

    /// <summary>The reply that this text stands for; a failed one when it isn't of that shape.</summary>
    public static T Read<T>(string text) where T : BaseServerResponce, new() =>
        Json.ReadExactly<T>(text) ?? ReadRefusal<T>(text) ?? new T { status = "The answer makes no sense" };

    /// <summary>Its code counts, whatever stands in the place of the data.</summary>
    static T? ReadRefusal<T>(string text) where T : BaseServerResponce, new() =>
        Json.ReadExactly<BaseServerResponce>(text) is { IsOk: false, status: not null } refusal
            ? new T { status = refusal.status, code = refusal.code, gameErrorMessage = refusal.gameErrorMessage }
            : null;

    static void Send<T1, T2>(GameServerPostRequest<T1, T2> request, IGameServerCredentials? credentials, GameServerAuthType authType, bool testServer)
        where T1 : class where T2 : BaseServerResponce, new()
    {
        var body = BodyOf(request.postData);
        var key = request.postData is null ? null : ConstantsNetwork.GetServerKeyBytes();
        var build = ResourceManager.GetGeneralSettings().GetBuildNumber();
        var authorization = credentials?.GetAuthorizationString(authType);
        Http.Post(ConstantsNetwork.UrlOf(request.path, testServer), Write).OnDone =
            reply => request.callback?.Invoke(reply.Failed ? new T2 { status = reply.Error, NoAnswer = true } : Read<T2>(reply.Text));

        // PERF: off the frame.
        byte[] Write(Headers headers)
        {
            headers["pkg"] = ConstantsNetwork.PACKAGE;
            headers["buildNumber"] = build.ToString();
            if (authorization is not null) headers["Authorization"] = authorization;
            headers["Content-Type"] = "application/json";
            var bytes = body();
            if (key is not null) headers["X-Signature"] = StringCipher.ComputeHmac(bytes, key);
            return bytes;
        }
    }

    /// <summary>It is asked off the frame, so whatever may still change is written now.</summary>
    static Func<byte[]> BodyOf(object? data)
    {
        if (data is Func<JsonTree> later) return () => Encoding.UTF8.GetBytes(later().ToString());
        var bytes = data is SaveRequest save ? save.ToBytes() : Encoding.UTF8.GetBytes(data?.ToString() ?? "{}");
        return () => bytes;
    }
}
