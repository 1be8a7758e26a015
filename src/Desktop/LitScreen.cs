using System.Runtime.InteropServices;

namespace Brisvale.Desktop;

/// <summary>Whoever thinks about a move presses nothing, and the system would take them for gone.</summary>
static partial class LitScreen
{
    const uint Lasting = 0x80000000, Display = 2;

    static bool isKept;

    /// <summary>Kept, the screen neither dims nor goes dark; else the player's own settings hold.</summary>
    public static void Keep(bool keep)
    {
        if (keep == isKept) return;
        isKept = keep;
        if (OperatingSystem.IsWindows()) _ = SetThreadExecutionState(keep ? Lasting | Display : Lasting);
        if (OperatingSystem.IsLinux()) LinuxScreen.Keep(keep);
    }

    [LibraryImport("kernel32")] private static partial uint SetThreadExecutionState(uint state);
}
