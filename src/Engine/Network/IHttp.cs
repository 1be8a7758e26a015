using System.Threading;

namespace Brisvale.Engine;

/// <summary>The machine's way into the network.</summary>
public interface IHttp
{
    /// <summary>Whether there is a network at all. Answers at once, without a request.</summary>
    bool Online { get; }

    /// <summary>Never blocks. Calls done once, on any thread.</summary>
    void Send(HttpRequest request, Action<HttpResult> done);
}

/// <summary>A GET when it has no body, else a POST.</summary>
/// <param name="url">Where it goes.</param>
/// <param name="headers">Those that are known already.</param>
/// <param name="write">Makes the body and may add headers: once, on the thread that first asks for either.</param>
public sealed class HttpRequest(Uri url, Headers headers, Func<Headers, byte[]?> write)
{
    readonly Lazy<(byte[]? Body, Headers Headers)> written = new(() => (write(headers), headers));

    public Uri Url => url;

    public byte[]? Body => written.Value.Body;

    public Headers Headers => written.Value.Headers;

    /// <summary>An answer with more bytes is none.</summary>
    public int Most { get; init; }

    /// <summary>Set when nobody waits for the answer any more.</summary>
    public CancellationToken GivenUp { get; init; }

    /// <summary>Hears, on any thread, that bytes have come: the share of the whole, 0 where the size is unknown.</summary>
    public Action<float>? Progressed { get; init; }
}

/// <summary>An answer with any status, or the reason why none came.</summary>
public readonly record struct HttpResult(int Code, byte[] Body, string? Error = null)
{
    public static HttpResult Failure(string error) => new(0, [], error);
}
