using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Brisvale.Desktop;

/// <summary>
/// The left mouse button as the X server reports it. raylib only tells whether it is down when a frame begins, and so it
/// misses a quick click during a slow frame.
/// </summary>
[SupportedOSPlatform("linux")]
sealed unsafe partial class RawButton : IDisposable
{
    const int AllMice = 1, GenericEvent = 35, Press = 15, Release = 16, Left = 1;

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int Device, Length;
        public byte* Bits;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public RawEvent* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct RawEvent
    {
        [FieldOffset(56)] public int Button;
    }

    nint display;

    public RawButton()
    {
        try
        {
            display = XOpenDisplay(0);
            if (display != 0) Listen();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            display = 0; // then very quick clicks are lost
        }
    }

    void Listen()
    {
        int major = 2, minor = 2; // before 2.1, who holds the pressed button is the only one to hear of its release
        if (XQueryExtension(display, "XInputExtension", out _, out _, out _) == 0 || XIQueryVersion(display, ref major, ref minor) != 0) return;
        var bits = stackalloc byte[4];
        foreach (var kind in (ReadOnlySpan<int>)[Press, Release]) bits[kind / 8] |= (byte)(1 << kind % 8);
        var mask = new EventMask { Device = AllMice, Length = 4, Bits = bits };
        XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        XFlush(display);
    }

    /// <summary>Whether the button went down, went up, since the last call; anywhere on the screen.</summary>
    public (bool Down, bool Up) Read()
    {
        bool down = false, up = false;
        while (display != 0 && XPending(display) > 0)
        {
            Event e;
            XNextEvent(display, &e);
            if (e.Type != GenericEvent || XGetEventData(display, &e) == 0) continue;
            if (e.Data->Button == Left) (down, up) = (down || e.Kind == Press, up || e.Kind == Release);
            XFreeEventData(display, &e);
        }
        return (down, up);
    }

    public void Dispose()
    {
        if (display != 0) XCloseDisplay(display);
        display = 0;
    }

    const string X11 = "libX11.so.6", Xi = "libXi.so.6";

    [LibraryImport(X11)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(X11)] private static partial int XCloseDisplay(nint display);
    [LibraryImport(X11)] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int code, out int firstEvent, out int firstError);
    [LibraryImport(X11)] private static partial int XFlush(nint display);
    [LibraryImport(X11)] private static partial int XPending(nint display);
    [LibraryImport(X11)] private static partial int XNextEvent(nint display, Event* e);
    [LibraryImport(X11)] private static partial int XGetEventData(nint display, Event* e);
    [LibraryImport(X11)] private static partial void XFreeEventData(nint display, Event* e);
    [LibraryImport(Xi)] private static partial int XIQueryVersion(nint display, ref int major, ref int minor);
    [LibraryImport(Xi)] private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
