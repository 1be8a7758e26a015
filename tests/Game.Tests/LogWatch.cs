namespace Brisvale.Game.Tests;

/// <summary>Keeps lines of the log until it is disposed: the errors, unless it is told which.</summary>
sealed class LogWatch : IDisposable
{
    readonly Predicate<LogLine> counts;

    public LogWatch(Predicate<LogLine>? counts = null)
    {
        this.counts = counts ?? IsError;
        Log.Written += Hear;
    }

    public List<string> Lines { get; } = [];

    public static bool IsError(LogLine line) => line.Kind is LogKind.Error or LogKind.Exception;

    public override string ToString() => string.Join(" | ", Lines);

    public void Dispose() => Log.Written -= Hear;

    void Hear(LogLine line)
    {
        if (counts(line)) Lines.Add(line.Text);
    }
}
