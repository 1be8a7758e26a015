namespace Brisvale.Engine;

/// <summary>One run of a clip. A routine that waits for it goes on when that run ends, is stopped or replaced, or has looped once.</summary>
public readonly struct ClipRun
{
    readonly ClipState? state;
    readonly int number;

    internal ClipRun(ClipState state, int number) => (this.state, this.number) = (state, number);

    /// <summary>False when there was no such clip; waiting for it costs one frame.</summary>
    public bool Started => state is not null;

    public float Length => state is null ? 0 : state.Length;

    public static implicit operator Wait(ClipRun run) =>
        run.state is null ? Wait.Frame : Wait.For(run.state, run.number, Wait.Kind.Move);
}
