using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Threading;

namespace Brisvale.Desktop;

/// <summary>The folder with the player's files. Only one game runs on it: two would write over what the other has won.</summary>
static class DataFolder
{
    static Mutex? claim;

    public static string Usual =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "brisvale");

    /// <summary>For this user alone; on Windows the user's own folders are that already.</summary>
    public static void Create(string folder)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
        else Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    /// <summary>False when another game has it. The claim ends with the process, however that ends, and leaves no file behind.</summary>
    public static bool Claim(string folder)
    {
        try
        {
            Create(folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The game tells the player when its first save fails.
            return true;
        }

        return OperatingSystem.IsLinux() ? Libc.LockFolder(folder) : ClaimByName(folder);
    }

    /// <summary>A new name is only safe from a power cut once its folder is on the disk.</summary>
    public static void Flush(string folder)
    {
        if (OperatingSystem.IsLinux()) Libc.FlushFolder(folder);
    }

    public static void Flush(FileStream file)
    {
        // On Linux, .NET doesn't say when this fails.
        file.Flush(flushToDisk: !OperatingSystem.IsLinux());
        if (OperatingSystem.IsLinux()) Libc.Flush(file.SafeFileHandle);
    }

    static bool ClaimByName(string folder)
    {
        var path = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)).ToUpperInvariant();
        claim = new Mutex(initiallyOwned: false, "Brisvale-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(path))), out var first);
        if (!first) claim.Dispose();
        return first;
    }
}
