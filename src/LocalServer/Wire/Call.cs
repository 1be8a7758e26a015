using System.Threading;

namespace Brisvale.LocalServer;

/// <summary>A request that has passed the gate.</summary>
public sealed record Call(Body Body)
{
    /// <summary>Of the machine that asks.</summary>
    public required string Network { get; init; }

    /// <summary>When nobody waits for the reply any more.</summary>
    public CancellationToken HungUp { get; init; }

    /// <summary>0 for a request that anybody may send, and for a person on the social network without an account.</summary>
    public long Account { get; init; }

    /// <summary>Empty unless a session was the proof.</summary>
    public string Session { get; init; } = "";

    /// <summary>Who it is on the social network; empty unless its token was the proof.</summary>
    public string Person { get; init; } = "";
}
