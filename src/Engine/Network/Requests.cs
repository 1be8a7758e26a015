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

    // PERF: reports follow each other to one address, and reading that is a good part of what they cost their frame.
    (string Url, Uri? Address, string Fault) last = Check("");

    public int Count => open.Count;

    /// <summary>Grows with every request.</summary>
    public int Begun { get; private set; }

    public HttpReply Begin(string url, Func<Headers, byte[]?> write, Headers? headers, int most)
    {
        var reply = new HttpReply();
        open.Add(reply);
        Begun++;
        if (url != last.Url) last = Check(url);
        if (last.Address is not { } address)
        {
            reply.Arrive(HttpResult.Failure(last.Fault));
            return reply;
        }

        var own = headers is null ? [] : new Headers(headers);
        app.Platform.Http.Send(new HttpRequest(address, own, write) { Most = most, GivenUp = reply.GivenUp, Progressed = reply.Progressed }, reply.Arrive);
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

    /// <summary>The address, or why nothing may go there.</summary>
    static (string Url, Uri? Address, string Fault) Check(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            return (url, null, "That is no web address");
        if (address.Scheme == "http" && !IsNearby(address)) return (url, null, $"{address.Host} is outside the local network and needs https");
        return (url, address, "");
    }

    static bool IsNearby(Uri url)
    {
        if (url.IsLoopback) return true;
        if (!IPAddress.TryParse(url.DnsSafeHost, out var address)) return !url.Host.Contains('.') || url.Host.EndsWith(".local");
        if (address.AddressFamily == AddressFamily.InterNetworkV6) return address.IsIPv6LinkLocal || address.IsIPv6UniqueLocal;
        return address.GetAddressBytes() is [10, ..] or [172, >= 16 and <= 31, ..] or [192, 168, ..] or [169, 254, ..];
    }
}
