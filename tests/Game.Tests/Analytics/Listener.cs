using System.Text;

namespace Brisvale.Game.Tests;

/// <summary>A server that notes what it is sent, and answers as the test says.</summary>
sealed class Listener : IHttp
{
    public const string Address = "http://127.0.0.1:1/";

    public bool Online { get; set; } = true;

    /// <summary>Null for a server that is switched off.</summary>
    public Func<HttpRequest, string?> Answer { get; set; } = _ => """{"status":"ok"}""";

    /// <summary>Those that it answered.</summary>
    public List<(string Url, string Body, Headers Headers)> Heard { get; } = [];

    public void Send(HttpRequest request, Action<HttpResult> done)
    {
        if (Answer(request) is not { } text)
        {
            done(HttpResult.Failure("refused"));
            return;
        }

        Heard.Add((request.Url.ToString(), Encoding.UTF8.GetString(request.Body ?? []), request.Headers));
        done(new HttpResult(200, Encoding.UTF8.GetBytes(text)));
    }
}
