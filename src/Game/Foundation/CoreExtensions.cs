using System.IO;

namespace Brisvale.Game;

public static class CoreExtensions
{
    const int HR_ERROR_HANDLE_DISK_FULL = unchecked((int)0x80070027);
    const int HR_ERROR_DISK_FULL = unchecked((int)0x80070070);

    /// <summary>What Linux says for it, and where the player's share of the disk is used up.</summary>
    const int NoSpaceLeft = 28, QuotaExceeded = 122;

    public static bool IsDiskFull(this Exception e) => e is IOException { HResult: HR_ERROR_HANDLE_DISK_FULL or HR_ERROR_DISK_FULL or NoSpaceLeft or QuotaExceeded };
}
