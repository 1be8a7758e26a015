using System.IO;
using System.Runtime.InteropServices;

namespace Brisvale.Desktop;

/// <summary>The folder with the player's files. Only one game runs on it: two would write over what the other has won.</summary>
static partial class DataFolder
{
    const int ReadOnlyNotInherited = 0x80000;
    const int AloneAtOnce = 2 | 4;
    const int WouldBlock = 11;

    public const UnixFileMode OnlyMe = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    public static string Usual =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "brisvale");

    /// <summary>False when another game has it. The claim ends with the process, however that ends, and leaves no file behind.</summary>
    public static bool Claim(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder, OnlyMe);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The game tells the player when its first save fails.
            return true;
        }

        int handle = open(folder, ReadOnlyNotInherited);
        // Some file systems know no locks; that is no reason not to play.
        return handle < 0 || flock(handle, AloneAtOnce) == 0 || Marshal.GetLastPInvokeError() != WouldBlock;
    }

    /// <summary>A new name is only safe from a power cut once its folder is on the disk.</summary>
    public static void Flush(string folder)
    {
        int handle = open(folder, ReadOnlyNotInherited);
        if (handle < 0) return;
        _ = fsync(handle);
        _ = close(handle);
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int open(string path, int flags);

    [LibraryImport("libc", SetLastError = true)]
    private static partial int flock(int handle, int operation);

    [LibraryImport("libc")]
    private static partial int fsync(int handle);

    [LibraryImport("libc")]
    private static partial int close(int handle);
}
