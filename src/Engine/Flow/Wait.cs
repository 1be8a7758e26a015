namespace Brisvale.Engine;

/// <summary>Something that ends by itself, and that a routine can wait for.</summary>
interface IEnding
{
    /// <param name="token">Tells one run of a reused object from the next.</param>
    bool HasEnded(int token);
}

/// <summary>What a routine waits for before its next step. Every wait costs at least one frame.</summary>
public readonly struct Wait
{
    internal readonly Kind kind;
    internal readonly float seconds;
    internal readonly object? target;
    internal readonly int token;

    Wait(Kind kind, float seconds = 0, object? target = null, int token = 0)
    {
        this.kind = kind;
        this.seconds = seconds;
        this.target = target;
        this.token = token;
    }

    internal enum Kind
    {
        Frame,
        EndOfFrame,
        PhysicsStep,
        Seconds,
        RealSeconds,
        Until,
        While,
        Held,
        Routine,

        /// <summary>Looked at together with frame waits.</summary>
        Arrival,

        /// <summary>A tween or clip: looked at after these have moved.</summary>
        Move,
    }

    public static Wait Frame => default;

    /// <summary>The one wait that ends in the same frame, after the picture was drawn.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    public static Wait PhysicsStep => new(Kind.PhysicsStep);

    /// <summary>Game time.</summary>
    public static Wait Seconds(float s) => new(Kind.Seconds, s);

    public static Wait RealSeconds(float s) => new(Kind.RealSeconds, s);

    public static Wait Until(Func<bool> test) => new(Kind.Until, 0, test);

    public static Wait While(Func<bool> test) => new(Kind.While, 0, test);

    /// <summary>Until the test has been true in frames in a row that last longer than s together, and still is.</summary>
    public static Wait Held(Func<bool> test, float s) => new(Kind.Held, s, test);

    public static implicit operator Wait(Routine routine) => new(Kind.Routine, 0, routine);

    internal static Wait For(IEnding target, int token, Kind kind) => new(kind, 0, target, token);
}
