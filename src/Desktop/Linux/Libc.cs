using System.IO;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Microsoft.Win32.SafeHandles;

namespace Brisvale.Desktop;

/// <summary>What the class library can't do with folders, threads and memory.</summary>
[SupportedOSPlatform("linux")]
static unsafe partial class Libc
{
    const int ReadOnlyNotInherited = 0x80000;
    const int AloneAtOnce = 2 | 4;
    const int Interrupted = 4;
    const int WouldBlock = 11;
    const int Invalid = 22;
    const int NotSupported = 95;
    const int ThreadTime = 3;

    /// <summary>False when another process has the lock. Some file systems know none; that counts as had.</summary>
    public static bool LockFolder(string folder)
    {
        var handle = open(folder, ReadOnlyNotInherited);
        return handle < 0 || flock(handle, AloneAtOnce) == 0 || Marshal.GetLastPInvokeError() != WouldBlock;
    }

    public static void FlushFolder(string folder)
    {
        using var handle = new SafeFileHandle(open(folder, ReadOnlyNotInherited), ownsHandle: true);
        if (!handle.IsInvalid) Flush(handle);
    }

    /// <summary>A full network home, a quota or a dying disk may refuse only now what it has taken before.</summary>
    /// <exception cref="IOException">Says what the disk said.</exception>
    public static void Flush(SafeFileHandle file)
    {
        while (fsync(file) != 0)
        {
            var error = Marshal.GetLastPInvokeError();
            // Some file systems know no flush.
            if (error is Invalid or NotSupported) return;
            if (error != Interrupted) throw new IOException(Marshal.GetPInvokeErrorMessage(error), error);
        }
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

    [LibraryImport("libc", SetLastError = true)]
    private static partial int fsync(SafeFileHandle file);

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, long* time);
}
