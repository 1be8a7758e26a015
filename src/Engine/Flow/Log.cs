/*
 * Hands each message to whoever listens on Written and counts the failures among them. The public
 * methods differ in kind and all pass through Write.
 */
namespace Brisvale.Engine;

public enum LogKind
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}

public readonly record struct LogLine(LogKind Kind, string Text, object? About);

public static class Log
{
    public static event Action<LogLine>? Written;

    public static bool On { get; set; } = true;

    /// <summary>Errors and exceptions since the start.</summary>
    public static int Errors { get; private set; }

    public static void Info(string text, object? about = null) => Write(LogKind.Log, text, about);

    public static void Warning(string text, object? about = null) => Write(LogKind.Warning, text, about);

    public static void Error(string text, object? about = null) => Write(LogKind.Error, text, about);

    /// <summary>
    /// An engine object is named in front of the exception, so the text alone tells whose it was.
    /// </summary>
    public static void Exception(Exception e, object? about = null) =>
        Write(LogKind.Exception, about is EngineObject x ? $"{x}: {e}" : e.ToString(), about);

    static void Write(LogKind kind, string text, object? about)
    {
        // Counted before On is looked at, so Errors grows even while nothing is passed on.
        if (kind is LogKind.Error or LogKind.Exception or LogKind.Assert) Errors++;
        if (On) Written?.Invoke(new LogLine(kind, text, about));
    }
}
