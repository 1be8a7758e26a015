namespace Brisvale.Engine;

/// <summary>
/// Requests that never block. Each is answered exactly once, at the beginning of a later frame. Plain HTTP goes only to this
/// machine and its local network.
/// </summary>
public static class Http
{
    const int LargestReply = 8 << 20;
    const int LargestPack = 256 << 20;

    /// <summary>Whether there is a network at all; it says nothing about any server.</summary>
    public static bool Online => App.Current.Platform.Http.Online;

    /// <summary>Requests that have no answer yet.</summary>
    public static int Open => App.Current.Requests.Count;

    /// <param name="url">The address.</param>
    /// <param name="headers">None without it.</param>
    /// <param name="isPack">Only content is large. From any other answer, so much would stop the game while it is read.</param>
    public static HttpReply Get(string url, Headers? headers = null, bool isPack = false) =>
        App.Current.Requests.Begin(url, static _ => null, headers, isPack ? LargestPack : LargestReply);

    public static HttpReply Post(string url, ReadOnlyMemory<byte> body, Headers? headers = null)
    {
        var bytes = body.ToArray();
        return Post(url, _ => bytes, headers);
    }

    /// <summary>Sends a body that is written off the frame. Who writes it may add headers, and touches nothing that still changes.</summary>
    public static HttpReply Post(string url, Func<Headers, byte[]> write, Headers? headers = null) => App.Current.Requests.Begin(url, write, headers, LargestReply);
}
