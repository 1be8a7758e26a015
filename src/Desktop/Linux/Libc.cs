using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Brisvale.Desktop;

/// <summary>What the class library can't do with folders, threads and memory.</summary>
[SupportedOSPlatform("linux")]
static unsafe partial class Libc
{
    const int ReadOnlyNotInherited = 0x80000;
    const int AloneAtOnce = 2 | 4;
    const int WouldBlock = 11;
    const int ThreadTime = 3;

    /// <summary>False when another process has the lock. Some file systems know none; that counts as had.</summary>
    public static bool LockFolder(string folder)
    {
        var handle = open(folder, ReadOnlyNotInherited);
        return handle < 0 || flock(handle, AloneAtOnce) == 0 || Marshal.GetLastPInvokeError() != WouldBlock;
    }

    public static void FlushFolder(string folder)
    {
        var handle = open(folder, ReadOnlyNotInherited);
        if (handle < 0) return;
        _ = fsync(handle);
        _ = close(handle);
    }

    /// <summary>Seconds for which this thread has had a processor.</summary>
    public static double ThreadSeconds()
    {
        var time = stackalloc long[2];
        _ = clock_gettime(ThreadTime, time);
        return time[0] + time[1] * 1e-9;
    }

    /// <summary>Hands the free parts of the native heap back to the system.</summary>
    public static void TrimHeap() => _ = malloc_trim(0);

    [LibraryImport("libc")]
    private static partial int malloc_trim(nuint spare);

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int open(string path, int flags);

    [LibraryImport("libc", SetLastError = true)]
    private static partial int flock(int handle, int operation);

    [LibraryImport("libc")]
    private static partial int fsync(int handle);

    [LibraryImport("libc")]
    private static partial int close(int handle);

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, long* time);
}
