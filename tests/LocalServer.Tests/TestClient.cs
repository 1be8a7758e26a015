using System.IO;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brisvale.LocalServer.Tests;

/// <summary>A device that sends its requests by hand, and waits for each reply.</summary>
sealed class TestClient(TestServer server)
{
    static readonly HttpClient Web = new();

    readonly HttpClient web = Web;

    public string Device { get; init; } = Guid.NewGuid().ToString("N");

    /// <summary>The address from which it calls, when it is another machine than the rest.</summary>
    public string Machine
    {
        init => web = new HttpClient(new SocketsHttpHandler
        {
            ConnectCallback = async (call, cancel) =>
            {
                var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
                socket.Bind(new IPEndPoint(IPAddress.Parse(value), 0));
                await socket.ConnectAsync(call.DnsEndPoint, cancel);
                return new NetworkStream(socket, ownsSocket: true);
            },
        });
    }

    public string Token { get; set; } = "";

    public string Session { get; private set; } = "";

    /// <summary>For friends.</summary>
    public string Code { get; private set; } = "";

    public string Person { get; private set; } = "";

    public string Name { get; private set; } = "";

    public string Password { get; private set; } = "";

    public string SocialToken { get; private set; } = "";

    public string AsPerson => $"Facebook {SocialToken};{Person}";

    /// <summary>The least of a save that the server takes.</summary>
    public static object State(string name = "", int fireworks = 0, long joined = 0, string division = "C1") =>
        new { progressData = new { FireBoostersScore = fireworks, LastShowGuyFawkesNightPopTime = joined, ContestDivision = division }, userData = new { userInputs = new[] { new { key = "name", name } } } };

    /// <summary>On the social network.</summary>
    public TestClient SignIn(string name, string password = "open sesame")
    {
        var data = Ask("../social/login", new { name, password, picture = "avatars/" + name });
        (Person, SocialToken, Name, Password) = ((string)data["id"]!, (string)data["token"]!, name, password);
        return this;
    }

    public TestClient LogIn()
    {
        var data = Ask("link.login", new { facebook = SocialToken, token = Token, device = Device });
        (Token, Session, Code) = ((string)data["token"]!, (string)data["session"]!, (string)data["inviteCode"]!);
        return this;
    }

    /// <summary>As a device whose player has signed out.</summary>
    public void LogInAlone() => Session = (string)Ask("link.login", new { token = Token, device = Device })["session"]!;

    /// <summary>Replaces whatever save the server has, and gives the new date.</summary>
    public long Save(object state)
    {
        var previous = long.Parse((string?)Ask("state.load")["date"] ?? "0");
        return long.Parse((string)Ask("state.save", new { state, previous })["date"]!);
    }

    /// <summary>The data of a reply that has to be "ok".</summary>
    public JsonNode Ask(string path, object? body = null, string? authorization = null)
    {
        var reply = Post(path, body, authorization);
        return (string?)reply["status"] == "ok" ? reply["data"]! : throw new InvalidOperationException($"{path}: {reply}");
    }

    /// <summary>The code of the reply; 0 when it is "ok".</summary>
    public int CodeOf(string path, object? body = null, string? authorization = null) => (int?)Post(path, body, authorization)["code"] ?? 0;

    /// <summary>Signed when it has a body, and in the session unless told otherwise. A text or bytes are sent as they are.</summary>
    public JsonNode Post(string path, object? body = null, string? authorization = null, string? signature = null)
    {
        var bytes = body as byte[] ?? Encoding.UTF8.GetBytes(body as string ?? JsonSerializer.Serialize(body ?? new { }));
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{server.Address}v2/{path}") { Content = new ByteArrayContent(bytes) };
        request.Headers.TryAddWithoutValidation("Authorization", authorization ?? "Session " + Session);
        if (body is not null) signature ??= Convert.ToBase64String(HMACSHA1.HashData(Encoding.UTF8.GetBytes(server.Settings.SigningKey), bytes));
        if (signature is { Length: > 0 }) request.Headers.Add("X-Signature", signature);
        // Lets the server refuse a large body before it is sent.
        request.Headers.ExpectContinue = bytes.Length > 100_000;
        using var response = web.Send(request);
        return JsonNode.Parse(response.Content.ReadAsStream())!;
    }

    /// <param name="path">From the server's address.</param>
    /// <param name="host">The name by which it is called, when it isn't the address.</param>
    /// <param name="origin">The page that asks, if one does.</param>
    public (int Status, string Text) Get(string path, string? host = null, string? origin = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, server.Address + path);
        request.Headers.Host = host;
        if (origin is not null) request.Headers.Add("Origin", origin);
        using var response = Web.Send(request);
        return ((int)response.StatusCode, new StreamReader(response.Content.ReadAsStream()).ReadToEnd());
    }
}
