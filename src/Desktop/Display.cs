using System.Runtime.InteropServices;

namespace Brisvale.Desktop;

/// <summary>The screen that the window needs. Raylib crashes where there is none.</summary>
static partial class Display
{
    public const string Missing = "There is no display: start the game from a desktop session, or in a virtual screen with: xvfb-run -a ./play (package xvfb)";

    /// <summary>The connection stays: a virtual screen that loses its last program begins anew, and the window would find none.</summary>
    public static bool IsThere() => XOpenDisplay(0) != 0;

    /// <param name="name">0 takes the one that the environment names.</param>
    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);
}
