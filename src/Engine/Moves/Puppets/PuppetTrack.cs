namespace Brisvale.Engine;

/// <summary>The motions of one puppet, one after the other, with waits between them.</summary>
sealed class PuppetTrack
{
    readonly Queue<Entry> queue = new();
    readonly Signal<string> completed;
    Entry? current;
    double last;

    /// <summary>Seconds since the entry before ended, while the next one waits.</summary>
    double waited;

    /// <summary>Grows with each Clear: then a handler has begun something new.</summary>
    int clears;

    public PuppetTrack(Signal<string> completed) => this.completed = completed;

    public float Speed { get; set; } = 1;

    /// <summary>What plays now.</summary>
    public string? Current => current?.Name;

    public bool IsIdle => current is null && queue.Count == 0;

    /// <summary>What is shown, also after it has ended; none is the rest pose.</summary>
    public PuppetMotion? Shown { get; private set; }

    /// <summary>Seconds into what is shown.</summary>
    public float Time { get; private set; }

    public void Queue(string name, PuppetMotion? motion, bool loop, float delay)
    {
        if (IsIdle) last = App.Current.Time.Now;
        queue.Enqueue(new Entry(name, motion, loop, delay));
    }

    public void Clear()
    {
        clears++;
        queue.Clear();
        current = null;
        waited = 0;
    }

    public void Rest() => (Shown, Time) = (null, 0);

    public void Advance()
    {
        var now = App.Current.Time.Now;
        var left = (now - last) * Speed;
        last = now;
        while (left >= 0 && Begin(ref left) && current is { } entry)
        {
            var rest = entry.Length - Time;
            if (left + Timing.Tolerance < rest)
            {
                Time += (float)left;
                return;
            }

            left = entry.Length > 0 ? Math.Max(0, left - rest) : -1;
            End(entry);
            var clearsBefore = clears;
            completed.Raise(entry.Name);
            // What a handler queued anew counts from now on.
            if (clears != clearsBefore) left = 0;
        }
    }

    /// <summary>Takes the next entry when its wait is over; false while nothing plays.</summary>
    bool Begin(ref double left)
    {
        if (current is not null) return true;
        if (!queue.TryPeek(out var next)) return false;
        var wait = next.Delay - waited;
        if (left + Timing.Tolerance < wait)
        {
            waited += left;
            return false;
        }

        left = Math.Max(0, left - Math.Max(0, wait));
        current = queue.Dequeue();
        waited = 0;
        if (next.Motion is not null) (Shown, Time) = (next.Motion, 0);
        return true;
    }

    void End(Entry entry)
    {
        // A loop goes on from its start until something waits behind it.
        if (entry.Loop && queue.Count == 0)
        {
            Time = 0;
            return;
        }

        if (entry.Motion is not null) Time = entry.Length;
        current = null;
    }

    readonly record struct Entry(string Name, PuppetMotion? Motion, bool Loop, float Delay)
    {
        public float Length => Motion is null ? 0 : Motion.length;
    }
}
