namespace Brisvale.Engine;

/// <summary>What happens at a time: by due time, then in the order in which the waits began.</summary>
sealed class DueQueue
{
    readonly PriorityQueue<Entry, (double Due, long Order)> queue = new();
    readonly List<(Entry Entry, double Due)> later = [];

    public void Add(in Entry entry, double due) => queue.Enqueue(entry, (due, entry.Order));

    public void Run(double now, long frame)
    {
        while (queue.TryPeek(out _, out var key) && key.Due <= now + Timing.Tolerance)
        {
            var entry = queue.Dequeue();
            if (entry.Target is not null)
            {
                Life.Doom(entry.Target);
                continue;
            }

            var routine = entry.Routine!;
            if (routine.ticket != entry.Ticket) continue;
            // Every wait costs a frame, and a doomed host does nothing by itself.
            if (entry.Frame == frame || routine.host.IsDoomed) later.Add((entry, key.Due));
            else routine.Step();
        }

        foreach (var (entry, due) in later) Add(entry, due);
        later.Clear();
    }

    public readonly record struct Entry(Routine? Routine, int Ticket, EngineObject? Target, long Frame, long Order);
}
