using System.Collections.Concurrent;
using System.Threading.Tasks;

namespace Brisvale.Engine;

/// <summary>Writes files off the frame, one after the other. The end of the app waits for it.</summary>
sealed class FileQueue : Module
{
    readonly ConcurrentQueue<(Action<Exception?> Done, Exception? Error)> answers = new();
    Task last = Task.CompletedTask;

    /// <param name="work">Runs on another thread.</param>
    /// <param name="done">Hears on the main thread how it went; null means well.</param>
    public void Add(Action work, Action<Exception?> done) => last = last.ContinueWith(_ =>
    {
        Exception? error = null;
        try
        {
            work();
        }
        catch (Exception e)
        {
            error = e;
        }

        answers.Enqueue((done, error));
    }, TaskScheduler.Default);

    /// <summary>Waits for what is under way, so that a reader finds it.</summary>
    public void Finish() => last.Wait();

    public override void Run(Phase phase)
    {
        if (phase == Phase.Arrive) Answer();
    }

    public override void Dispose()
    {
        Finish();
        Answer();
    }

    void Answer()
    {
        while (answers.TryDequeue(out var answer)) answer.Done(answer.Error);
    }
}
