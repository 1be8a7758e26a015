using System.Linq;
using System.Text;
using Brisvale.Builder.Roaming;
using Line = Brisvale.Builder.Roaming.Line;

namespace Brisvale.Builder.Households;

/// <summary>Leads a game to the server that it names, as far as the line is sound.</summary>
sealed class Wire : IHttp
{
    readonly (HomeServer Server, Line Line)[] ends;

    readonly List<(double Due, Action Arrive)> late = [];

    public Wire(IEnumerable<HomeServer> servers) => ends = [.. servers.Select(server => (server, new Line(server.World)))];

    public Trouble Trouble { get; set; }

    /// <summary>Seconds until a reply arrives.</summary>
    public Func<float> Delay { get; set; } = static () => 0;

    public bool IsWaiting => late.Count > 0;

    /// <summary>The device has lost its power: whatever its game still does reaches nobody.</summary>
    public Func<bool> IsDead { get; set; } = static () => false;

    /// <summary>The requests of this run that have been sent.</summary>
    public int Sent { get; private set; }

    public bool Online => Trouble != Trouble.NoNetwork;

    public void Send(HttpRequest request, Action<HttpResult> done)
    {
        Sent++;
        if (Delay() is > 0 and var delay)
        {
            var whole = done;
            done = result => late.Add((Clock.Now + delay, () => whole(result)));
        }

        // What was handed to the disk before is there, or the power has failed over it.
        Files.FinishWriting();
        var (server, line) = Array.Find(ends, end => !end.Server.IsOver && request.Url.AbsoluteUri.StartsWith(end.Server.Address, StringComparison.Ordinal));
        if (server is null || IsDead())
        {
            done(HttpResult.Failure("nobody answers there"));
            return;
        }

        line.Trouble = Trouble;
        if (Trouble == Trouble.None && request.Url.AbsolutePath == "/social/login") done(SignIn(request, server));
        else line.Send(Redirect(request, server), done);
    }

    /// <summary>In each frame.</summary>
    public void Deliver()
    {
        foreach (var reply in late.FindAll(static x => x.Due <= Clock.Now))
        {
            late.Remove(reply);
            reply.Arrive();
        }
    }

    /// <summary>The game has ended, and hears nothing more.</summary>
    public void HangUp() => late.Clear();

    static HttpResult SignIn(HttpRequest request, HomeServer server)
    {
        var name = JsonTree.Parse(Encoding.UTF8.GetString(request.Body!))!["name"]!.Text;
        return new HttpResult(200, Encoding.UTF8.GetBytes(new JsonTree().Add("status", "ok").Add("data", server.SignIn(name)).ToString()));
    }

    /// <summary>To where the server really listens.</summary>
    static HttpRequest Redirect(HttpRequest request, HomeServer server)
    {
        var (body, headers) = (request.Body, request.Headers);
        var url = new Uri(server.World.Address + request.Url.AbsoluteUri[server.Address.Length..]);
        return new HttpRequest(url, headers, _ => body) { Most = request.Most, GivenUp = request.GivenUp, Progressed = request.Progressed };
    }
}
