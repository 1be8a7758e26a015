using System.Text;
using System.Threading;

namespace Brisvale.Engine;

/// <summary>A request under way, and later its answer. A routine can wait for it.</summary>
public sealed class HttpReply : IEnding
{
    readonly CancellationTokenSource givenUp = new();
    readonly Lock gate = new();
    HttpResult? arrived;
    volatile float progress;
    volatile bool moved = true;
    double lastMove;

    internal HttpReply() { }

    public bool Done { get; private set; }

    /// <summary>No answer came. A 404 or a 500 is an answer: look at <see cref="Code"/>.</summary>
    public bool Failed { get; private set; }

    /// <summary>Why no answer came; else empty.</summary>
    public string Error { get; private set; } = "";

    public long Code { get; private set; }

    public ReadOnlyMemory<byte> Body { get; private set; }

    public string Text => Encoding.UTF8.GetString(Body.Span);

    /// <summary>From 0 to 1.</summary>
    public float Progress => Done && !Failed ? 1 : progress;

    public Action<HttpReply>? OnDone { get; set; }

    internal CancellationToken GivenUp => givenUp.Token;

    internal bool HasArrived
    {
        get
        {
            lock (gate) return arrived is not null;
        }
    }

    public static implicit operator Wait(HttpReply reply) => Wait.For(reply, 0, Wait.Kind.Arrival);

    /// <summary>The request fails in the next frame, unless its answer is here already.</summary>
    public void Abort() => GiveUp("The request was aborted");

    bool IEnding.HasEnded(int token) => Done;

    /// <summary>From any thread; the first result counts.</summary>
    internal void Arrive(HttpResult result)
    {
        lock (gate) arrived ??= result;
    }

    internal void Progressed(float share) => (progress, moved) = (share, true);

    internal void GiveUpAfter(double silentSeconds, double now)
    {
        if (moved) (moved, lastMove) = (false, now);
        if (now - lastMove >= silentSeconds) GiveUp("The request timed out");
    }

    internal void Finish()
    {
        var result = arrived!.Value;
        (Done, Failed, Error, Code, Body) = (true, result.Error is not null, result.Error ?? "", result.Code, result.Body);
        OnDone?.Invoke(this);
    }

    void GiveUp(string why)
    {
        Arrive(HttpResult.Failure(why));
        _ = givenUp.CancelAsync();
    }
}
