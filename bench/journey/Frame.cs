using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;

namespace Bench.Journey;

/// <summary>What a frame, or several, took of the game's thread. Times are milliseconds.</summary>
/// <remarks>Only <c>Cpu</c> is processor time; the others go by the wall clock.</remarks>
readonly record struct Frame(double Cpu, double Compiling, double Collecting, double Wall, long Bytes)
{
    const int ThreadTime = 3;

    public static unsafe Frame SoFar
    {
        get
        {
            long* time = stackalloc long[2];
            _ = clock_gettime(ThreadTime, time);
            return new Frame(time[0] * 1e3 + time[1] / 1e6, JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds,
                GC.GetTotalPauseDuration().TotalMilliseconds, Stopwatch.GetTimestamp() * 1e3 / Stopwatch.Frequency, GC.GetAllocatedBytesForCurrentThread());
        }
    }

    public static Frame operator -(Frame a, Frame b) =>
        new(a.Cpu - b.Cpu, a.Compiling - b.Compiling, a.Collecting - b.Collecting, a.Wall - b.Wall, a.Bytes - b.Bytes);

    public override string ToString() =>
        $"{Cpu:f1} ms (compiling {Compiling:f1}, collecting {Collecting:f1} up to generation {GC.GetGCMemoryInfo().Generation}), {Bytes / 1024} KiB";

    [DllImport("libc")]
    static extern unsafe int clock_gettime(int clock, long* secondsAndNanoseconds);
}
