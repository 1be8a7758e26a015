/*
 * Carries out requests on pool threads and hands each outcome to the caller's callback as a
 * result, even when the exchange throws. Send wraps Exchange, which builds the message, waits for
 * the headers and then reads the body in pieces, so that the size limit and the progress work
 * while bytes still arrive. All instances share one client, made at first use.
 */
using System.IO;
using System.Net.Http;
using System.Net.NetworkInformation;
using System.Threading;
using System.Threading.Tasks;

namespace Brisvale.Engine;

/// <summary>Requests over the machine's real network.</summary>
public sealed class NetworkHttp : IHttp
{
    const int LookAgainMilliseconds = 1000;

    // A redirect could lead the credentials to another host, or from https to plain http.
    static readonly Lazy<HttpClient> Client = new(() =>
        new HttpClient(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false }) { Timeout = Timeout.InfiniteTimeSpan });

    static readonly HttpResult TooLarge = HttpResult.Failure("The answer is too large");

    bool online;
    /// <summary>
    /// Starts at 0, so the first question asks the system.
    /// </summary>
    long lookAgain;

    /// <summary>The game's server runs on this machine, so it needs no network to be reached.</summary>
    public bool LoopbackIsEnough { get; init; }

    public bool Online
    {
        get
        {
            if (LoopbackIsEnough) return true;
            // PERF: asking the system reads several files, and some ask in every frame.
            if (Environment.TickCount64 >= lookAgain)
                (online, lookAgain) = (NetworkInterface.GetIsNetworkAvailable(), Environment.TickCount64 + LookAgainMilliseconds);
            return online;
        }
    }

    public void Send(HttpRequest request, Action<HttpResult> done) => Task.Run(async () =>
    {
        HttpResult result;
        try
        {
            result = await Exchange(request);
        }
        catch (Exception e)
        {
            // Also catches a cancelled request and a body writer that throws, so the caller still
            // gets its answer.
            result = HttpResult.Failure(e.Message);
        }

        // Outside the try, so an exception from the callback can't lead to a second call.
        done(result);
    });

    static async Task<HttpResult> Exchange(HttpRequest request)
    {
        using var message = MessageOf(request);
        // Returns once the headers are here; by default the client would buffer the whole body
        // before its size could be checked.
        using var response = await Client.Value.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, request.GivenUp);
        await using var stream = await response.Content.ReadAsStreamAsync(request.GivenUp);
        var size = response.Content.Headers.ContentLength;
        // An unknown size is null and compares as false; the loop below then keeps the limit.
        if (size > request.Most) return TooLarge;
        var body = new MemoryStream();
        var piece = new byte[16384];
        for (int count; (count = await stream.ReadAsync(piece, request.GivenUp)) > 0;)
        {
            // Checked before writing, so the buffer never grows past the limit.
            if (body.Length + count > request.Most) return TooLarge;
            body.Write(piece, 0, count);
            request.Progressed?.Invoke(size > 0 ? (float)body.Length / size.Value : 0);
        }

        return new HttpResult((int)response.StatusCode, body.ToArray());
    }

    static HttpRequestMessage MessageOf(HttpRequest request)
    {
        // The first look at Body runs the writer here, on the pool thread; headers it adds are
        // seen by the loop below.
        var message = new HttpRequestMessage(request.Body is null ? HttpMethod.Get : HttpMethod.Post, request.Url);
        if (request.Body is not null) message.Content = new ByteArrayContent(request.Body);
        foreach (var (name, value) in request.Headers)
        {
            if (value.AsSpan().ContainsAny('\r', '\n')) throw new FormatException($"The header {name} has a line break");
            // Headers that describe the content, such as Content-Type, are refused by the message
            // and go to its content; without a body they are dropped.
            if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
        }

        return message;
    }
}
