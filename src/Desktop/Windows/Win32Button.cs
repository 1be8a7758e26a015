using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>Reads the messages to the game's window before raylib does, on the game's own thread.</summary>
[SupportedOSPlatform("windows")]
sealed unsafe partial class Win32Button : IRawButton
{
    const int Procedure = -4;
    const uint Destroyed = 0x82, Press = 0x201, Release = 0x202, CaptureChanged = 0x215;

    /// <summary>The procedure that had the window before, and goes on doing all the work.</summary>
    static nint raylibs;

    // Windows calls a function, which knows no object; the game has one window.
    static (nuint Mark, Vector2 Place) press, release;
    static nuint lastMark;
    static bool isDown;

    nuint read;

    public Win32Button()
    {
        var window = (nint)Raylib.GetWindowHandle();
        raylibs = SetWindowLongPtrW(window, Procedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Receive);
    }

    public (nuint Press, nuint Release) Read()
    {
        var since = read;
        read = lastMark;
        return (press.Mark > since ? press.Mark : 0, release.Mark > since ? release.Mark : 0);
    }

    public Vector2? PlaceOf(nuint mark) =>
        mark == 0 ? null : mark == press.Mark ? press.Place : mark == release.Mark ? release.Place : null;

    [UnmanagedCallersOnly]
    static nint Receive(nint window, uint message, nint keys, nint detail)
    {
        switch (message)
        {
            case Press:
                press = (++lastMark, Place(detail));
                isDown = true;
                break;
            case Release:
                release = (++lastMark, Place(detail));
                isDown = false;
                break;
            // Another window has taken the mouse, and will hear of the release in place of this one.
            case CaptureChanged when isDown && detail != window:
                isDown = false;
                CallWindowProcW(raylibs, window, Release, 0, 0);
                break;
            case Destroyed:
                SetWindowLongPtrW(window, Procedure, raylibs);
                break;
        }

        return CallWindowProcW(raylibs, window, message, keys, detail);
    }

    /// <summary>Both numbers can be negative: a drag may end outside the window.</summary>
    static Vector2 Place(nint detail) => new((short)detail, (short)(detail >> 16));

    [LibraryImport("user32")] private static partial nint SetWindowLongPtrW(nint window, int what, nint value); // 64-bit Windows only
    [LibraryImport("user32")] private static partial nint CallWindowProcW(nint procedure, nint window, uint message, nint keys, nint detail);
}
