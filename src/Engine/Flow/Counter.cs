namespace Brisvale.Engine;

/// <summary>How many keep something busy. Whoever takes it gives it back, at the latest with its own end.</summary>
public sealed class Counter
{
    internal int generation;

    public int Value { get; internal set; }

    /// <summary>Called when the last hold was given back.</summary>
    public Action? Freed { get; set; }

    public static implicit operator int(Counter c) => c.Value;

    /// <summary>Adds 1 until the hold is disposed or its owner destroyed; for one that is gone already it adds nothing.</summary>
    public Hold Take(Component owner)
    {
        if (owner.gone) return default;
        Value++;
        return HoldToken.Take(this, owner);
    }

    /// <summary>Back to 0; holds that are still open count no more.</summary>
    public void Reset()
    {
        Value = 0;
        generation++;
    }

    public override string ToString() => Value.ToString();
}

/// <summary>Gives back once, however often it is copied or disposed. The default one holds nothing.</summary>
public readonly struct Hold : IDisposable
{
    readonly HoldToken? token;
    readonly int version;

    internal Hold(HoldToken token)
    {
        this.token = token;
        version = token.version;
    }

    public bool Open => token is not null && token.version == version;

    public void Dispose()
    {
        if (Open) token!.Release();
    }
}

// PERF: reused, because every chip that falls takes one.
sealed class HoldToken
{
    static readonly Stack<HoldToken> Free = new();

    internal int version;
    Counter counter = null!;
    int generation;
    Component owner = null!;
    HoldToken? next;
    HoldToken? previous;

    public static Hold Take(Counter counter, Component owner)
    {
        if (!Free.TryPop(out var token)) token = new HoldToken();
        token.counter = counter;
        token.generation = counter.generation;
        token.owner = owner;
        token.next = owner.holds;
        if (token.next is not null) token.next.previous = token;
        owner.holds = token;
        return new Hold(token);
    }

    public static void ReleaseAll(Component owner)
    {
        while (owner.holds is { } token) token.Release();
    }

    public void Release()
    {
        version++;
        var freed = generation == counter.generation && --counter.Value == 0 ? counter.Freed : null;
        if (previous is not null) previous.next = next;
        else owner.holds = next;
        if (next is not null) next.previous = previous;
        next = previous = null;
        // What waits here for its next use must not keep a whole level alive.
        (owner, counter) = (null!, null!);
        Free.Push(this);
        freed?.Invoke();
    }
}
