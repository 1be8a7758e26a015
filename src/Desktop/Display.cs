using System.Runtime.InteropServices;

namespace Brisvale.Desktop;

/// <summary>The screen that the window needs. Raylib crashes where there is none.</summary>
static partial class Display
{
    public const string Missing = "There is no display: start the game from a desktop session, or in a virtual screen with: xvfb-run -a ./play (package xvfb)";

    public static bool IsThere()
    {
        nint display = XOpenDisplay(0);
        if (display == 0) return false;
        _ = XCloseDisplay(display);
        return true;
    }

    /// <param name="name">0 takes the one that the environment names.</param>
    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
