using System.Net;
using System.Net.Sockets;
using System.Threading;

namespace Brisvale.Engine;

/// <summary>The requests under way: hands out their answers on the main thread.</summary>
sealed class Requests(App app) : Module
{
    const double SilentSeconds = 30;

    readonly List<HttpReply> open = [];
    readonly List<HttpReply> answered = [];

    public int Count => open.Count;

    /// <summary>Grows with every request.</summary>
    public int Begun { get; private set; }

    public HttpReply Begin(string url, Func<Headers, byte[]?> write, Headers? headers)
    {
        var reply = new HttpReply();
        open.Add(reply);
        Begun++;
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            reply.Arrive(HttpResult.Failure("That is no web address"));
        }
        else if (address.Scheme == "http" && !IsNearby(address))
        {
            reply.Arrive(HttpResult.Failure($"{address.Host} is outside the local network and needs https"));
        }
        else
        {
            var request = new HttpRequest(address, new Headers(headers ?? []), write) { GivenUp = reply.GivenUp, Progressed = reply.Progressed };
            app.Platform.Http.Send(request, reply.Arrive);
        }

        return reply;
    }

    public override Phase[] Phases => [Phase.Arrive];

    public override void Run(Phase phase)
    {
        if (open.Count > 0) Answer();
    }

    /// <summary>Goes on answering without frames, until nothing is under way or the time is over.</summary>
    public void Linger(TimeSpan most) => SpinWait.SpinUntil(() =>
    {
        Answer();
        return open.Count == 0;
    }, most);

    public override void Dispose()
    {
        foreach (var reply in open) reply.Abort();
    }

    void Answer()
    {
        foreach (var reply in open)
        {
            reply.GiveUpAfter(SilentSeconds, Clock.RealNow);
            if (reply.HasArrived) answered.Add(reply);
        }

        // Picked out first: a request that one of these begins waits for the next frame.
        foreach (var reply in answered)
        {
            open.Remove(reply);
            try
            {
                reply.Finish();
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }

        answered.Clear();
    }

    static bool IsNearby(Uri url)
    {
        if (url.IsLoopback) return true;
        if (!IPAddress.TryParse(url.DnsSafeHost, out var address)) return !url.Host.Contains('.') || url.Host.EndsWith(".local");
        if (address.AddressFamily == AddressFamily.InterNetworkV6) return address.IsIPv6LinkLocal || address.IsIPv6UniqueLocal;
        return address.GetAddressBytes() is [10, ..] or [172, >= 16 and <= 31, ..] or [192, 168, ..] or [169, 254, ..];
    }
}
