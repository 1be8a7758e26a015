using System.Diagnostics;

namespace Brisvale.Desktop;

/// <summary>What each frame costs the game's own thread: processor time and memory. Waiting for the screen doesn't count.</summary>
/// <param name="tellSlow">Names each slow frame at once.</param>
public sealed class FrameTimes(bool tellSlow)
{
    /// <summary>Milliseconds; half of what a frame has at 60 a second.</summary>
    const float Slow = 8;

    readonly List<float> times = new(100_000);
    double began;
    long before, bytes;
    int quiet, collections;

    public void Begin() => (began, before, collections) = (Now(), GC.GetAllocatedBytesForCurrentThread(), GC.CollectionCount(0));

    public void End()
    {
        var time = (float)((Now() - began) * 1000);
        var taken = GC.GetAllocatedBytesForCurrentThread() - before;
        times.Add(time);
        bytes += taken;
        if (taken == 0) quiet++;
        if (tellSlow && time >= Slow)
            Console.WriteLine($"{Clock.RealNow:f2} s: {time:f1} ms, {taken / 1024} KiB{(GC.CollectionCount(0) > collections ? ", memory collected" : "")}");
    }

    public string Report()
    {
        times.Sort();
        return $"{times.Count} frames, half of them below {times[times.Count / 2]:f2} ms, 99 % below {times[times.Count * 99 / 100]:f2} ms, " +
            $"the worst {times[^1]:f1} ms; " +
            $"{bytes / 1024} KiB of new memory, {quiet} frames without any; {GC.GetTotalMemory(true) / 1024} KiB in use";
    }

    // Elsewhere the clock on the wall has to do.
    static double Now() => OperatingSystem.IsLinux() ? Libc.ThreadSeconds() : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
}
