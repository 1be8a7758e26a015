using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using System.Threading;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>Asks the X server, which tells of the button anywhere on the screen. The mark of a press or release is its time.</summary>
[SupportedOSPlatform("linux")]
sealed unsafe partial class X11Button : IRawButton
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
        [FieldOffset(40)] public nuint Time;
        [FieldOffset(56)] public int Button;
    }

    readonly nint display;
    readonly Lock gate = new();

    /// <summary>The latest press and the latest release whose places on the screen are known.</summary>
    readonly (nuint Time, Vector2 Place)[] located = new (nuint, Vector2)[2];

    public X11Button()
    {
        try
        {
            display = Listen();
            var second = Listen();
            if (second != 0) new Thread(() => Locate(second)) { IsBackground = true, Name = "Places of clicks" }.Start();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            display = 0; // then very quick clicks are lost
        }
    }

    public (nuint Press, nuint Release) Read()
    {
        nuint press = 0, release = 0;
        while (display != 0 && XPending(display) > 0)
        {
            var (kind, time) = Next(display);
            if (kind == Press) press = time;
            if (kind == Release) release = time;
        }
        return (press, release);
    }

    public Vector2? PlaceOf(nuint mark)
    {
        lock (gate)
        {
            foreach (var known in located)
                if (mark != 0 && known.Time == mark)
                    return known.Place - Raylib.GetWindowPosition();
        }

        return null;
    }

    /// <summary>A connection that hears of the buttons, for as long as the game runs; 0 without an X server.</summary>
    static nint Listen()
    {
        var display = XOpenDisplay(0);
        if (display == 0) return 0;
        int major = 2, minor = 2; // before 2.1, who holds the pressed button is the only one to hear of its release
        if (XQueryExtension(display, "XInputExtension", out _, out _, out _) == 0 || XIQueryVersion(display, ref major, ref minor) != 0) return display;
        var bits = stackalloc byte[4];
        foreach (var kind in (ReadOnlySpan<int>)[Press, Release]) bits[kind / 8] |= (byte)(1 << kind % 8);
        var mask = new EventMask { Device = AllMice, Length = 4, Bits = bits };
        XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        XFlush(display);
        return display;
    }

    /// <summary>These events have no place, so it asks for the pointer's as soon as one comes, however long the frame takes.</summary>
    void Locate(nint display)
    {
        while (true)
        {
            var (kind, time) = Next(display);
            if (kind is not (Press or Release)) continue;
            if (XQueryPointer(display, XDefaultRootWindow(display), out _, out _, out var x, out var y, out _, out _, out _) == 0) continue;
            lock (gate) located[kind - Press] = (time, new Vector2(x, y));
        }
    }

    /// <summary>Waits for an event; its kind is 0 when it isn't about the left button.</summary>
    static (int Kind, nuint Time) Next(nint display)
    {
        Event e;
        XNextEvent(display, &e);
        if (e.Type != GenericEvent || XGetEventData(display, &e) == 0) return default;
        var told = e.Data->Button == Left ? (e.Kind, e.Data->Time) : default;
        XFreeEventData(display, &e);
        return told;
    }

    const string X11 = "libX11.so.6", Xi = "libXi.so.6";

    [LibraryImport(X11)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(X11)] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int code, out int firstEvent, out int firstError);
    [LibraryImport(X11)]
    private static partial int XQueryPointer(
        nint display, nint window, out nint root, out nint child, out int x, out int y, out int windowX, out int windowY, out uint buttons);
    [LibraryImport(X11)] private static partial int XFlush(nint display);
    [LibraryImport(X11)] private static partial int XPending(nint display);
    [LibraryImport(X11)] private static partial int XNextEvent(nint display, Event* e);
    [LibraryImport(X11)] private static partial int XGetEventData(nint display, Event* e);
    [LibraryImport(X11)] private static partial void XFreeEventData(nint display, Event* e);
    [LibraryImport(Xi)] private static partial int XIQueryVersion(nint display, ref int major, ref int minor);
    [LibraryImport(Xi)] private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
