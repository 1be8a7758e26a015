namespace Brisvale.Engine;

/// <summary>A bundle on its way, from the cache or from a server. A routine can wait for it.</summary>
public sealed class BundleLoad : IEnding
{
    readonly HttpReply? reply;

    internal BundleLoad(Bundle cached) => (Bundle, Done) = (cached, true);

    /// <param name="reply">Under way.</param>
    /// <param name="keep">Gets the bytes when they are a bundle.</param>
    internal BundleLoad(HttpReply reply, Action<byte[]> keep)
    {
        this.reply = reply;
        reply.OnDone = answer => Finish(answer, keep);
    }

    /// <summary>From 0 to 1.</summary>
    public float Progress => reply?.Progress ?? 1;

    public bool Done { get; private set; }

    public bool Failed => Done && Bundle is null;

    /// <summary>Why it failed; else empty.</summary>
    public string Error { get; private set; } = "";

    /// <summary>The server's status; 0 without an answer, and from the cache.</summary>
    public long Code => reply?.Code ?? 0;

    public Bundle? Bundle { get; private set; }

    public static implicit operator Wait(BundleLoad load) => Wait.For(load, 0, Wait.Kind.Arrival);

    public void Abort() => reply?.Abort();

    bool IEnding.HasEnded(int token) => Done;

    void Finish(HttpReply answer, Action<byte[]> keep)
    {
        Done = true;
        if (answer.Failed || answer.Code is < 200 or > 299)
        {
            Error = answer.Failed ? answer.Error : $"status {answer.Code}";
            return;
        }

        var bytes = answer.Body.ToArray();
        Bundle = Bundle.From(bytes);
        if (Bundle is null) Error = "the answer is no whole bundle";
        else keep(bytes);
    }
}
