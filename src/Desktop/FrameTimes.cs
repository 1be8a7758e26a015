using System.Runtime.InteropServices;

namespace Brisvale.Desktop;

/// <summary>What each frame costs the game's own thread: processor time and memory. Waiting for the screen doesn't count.</summary>
sealed unsafe partial class FrameTimes
{
    /// <summary>Milliseconds; half of what a frame has at 60 a second.</summary>
    const float Slow = 8;
    const int ThreadTime = 3;

    readonly List<float> times = new(100_000);
    double began;
    long bytes;
    int quiet;

    public void Begin() => (began, bytes) = (Now(), GC.GetAllocatedBytesForCurrentThread());

    /// <summary>Names the frame when it was slow.</summary>
    public void End()
    {
        float time = (float)((Now() - began) * 1000);
        long taken = GC.GetAllocatedBytesForCurrentThread() - bytes;
        times.Add(time);
        if (taken == 0) quiet++;
        if (time >= Slow) Console.WriteLine($"{Clock.RealNow:f2} s: {time:f1} ms, {taken / 1024} KiB");
    }

    public void Tell()
    {
        times.Sort();
        Console.WriteLine($"{times.Count} frames: half of them below {times[times.Count / 2]:f2} ms, 99 % below {times[times.Count * 99 / 100]:f2} ms, " +
            $"at most {times[^1]:f1} ms; {quiet} without new memory; {GC.GetTotalMemory(true) / 1024 / 1024} MiB in use");
    }

    static double Now()
    {
        long* time = stackalloc long[2];
        _ = clock_gettime(ThreadTime, time);
        return time[0] + time[1] * 1e-9;
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, long* time);
}
