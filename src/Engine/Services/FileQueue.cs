using System.Collections.Concurrent;
using System.Threading.Tasks;

namespace Brisvale.Engine;

/// <summary>Writes files off the frame, one after the other. The end of the app waits for it.</summary>
sealed class FileQueue : Module
{
    readonly ConcurrentQueue<(Action<Exception?> Done, Exception? Error)> answers = new();
    Task last = Task.CompletedTask;

    /// <summary>Work that comes from now on is left undone.</summary>
    public bool IsClosed { get; set; }

    /// <summary>Files that couldn't be read, nor put aside. Who touches it has waited for the work before.</summary>
    public HashSet<string> Bad { get; } = [];

    /// <param name="work">Runs on another thread.</param>
    /// <param name="done">Hears on the main thread how it went; null means well.</param>
    public void Add(Action work, Action<Exception?> done) => last = last.ContinueWith(_ =>
    {
        Exception? error = null;
        try
        {
            if (!IsClosed) work();
        }
        catch (Exception e)
        {
            error = e;
        }

        answers.Enqueue((done, error));
    }, TaskScheduler.Default);

    /// <summary>Waits for what is under way, so that a reader finds it.</summary>
    public void Finish() => last.Wait();

    public override Phase[] Phases => [Phase.Arrive];

    public override void Run(Phase phase) => Answer();

    /// <summary>Waits for what is under way, and tells how it went.</summary>
    public void Flush()
    {
        Finish();
        Answer();
    }

    public override void Dispose() => Flush();

    void Answer()
    {
        while (answers.TryDequeue(out var answer)) answer.Done(answer.Error);
    }
}
