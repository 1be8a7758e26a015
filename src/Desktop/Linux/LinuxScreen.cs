/*
 * Keeps the screen from dimming while the game wants it, by asking the X server and the desktop's
 * screen saver service. Keep stores the wish and tells the server at once on the caller's thread,
 * then leaves the desktop to the thread pool. There FollowOnDesktop compares the latest wish with
 * the connection it has, and opens or closes it. The open connection itself stands for the request
 * to the desktop.
 */
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using System.Threading;

namespace Brisvale.Desktop;

/// <summary>
/// Tells the X server, and the desktop, which may count by itself how long nothing was pressed. Both forget it when the game is gone.
/// Where one of them can't be asked, the screen dims as ever.
/// </summary>
[SupportedOSPlatform("linux")]
static unsafe partial class LinuxScreen
{
    const byte Suspend = 5;

    /// <summary>
    /// Guards desktop only; server and extension are used by the callers of Keep without it.
    /// </summary>
    static readonly Lock Gate = new();
    /// <summary>
    /// Volatile because pool threads read what the caller of Keep wrote.
    /// </summary>
    static volatile bool isKept;
    /// <summary>
    /// 0 while there is no connection.
    /// </summary>
    static nint server, desktop;
    /// <summary>
    /// The extension's request code, given by the server; 0 when it is unknown, and then nothing is
    /// sent.
    /// </summary>
    static int extension;

    public static void Keep(bool keep)
    {
        // Must be set before the work is queued, or the pool thread could follow the old wish.
        isKept = keep;
        TellServer(keep);
        // It may take its time to answer.
        ThreadPool.QueueUserWorkItem(static _ => FollowOnDesktop());
    }

    static void TellServer(bool keep)
    {
        try
        {
            // Opened once and then kept, since the server drops the request with the connection.
            // If opening failed, the next call tries again.
            if (server == 0 && (server = XOpenDisplay(0)) != 0) _ = XQueryExtension(server, "MIT-SCREEN-SAVER", out extension, out _, out _);
            if (extension == 0) return;
            // By hand, because the library that has this request is missing on many machines.
            var request = _XGetRequest(server, (byte)extension, 8);
            // The library has filled in the code and the length; this byte names the request
            // within the extension, and the number at byte 4 is its argument.
            request[1] = Suspend;
            *(int*)(request + 4) = keep ? 1 : 0;
            // Without it the request could stay in the library's buffer.
            _ = XFlush(server);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { }
    }

    static void FollowOnDesktop()
    {
        lock (Gate)
        {
            // Work items may run late or in any order, so each goes by the wish of now. After a
            // quick Keep(true) and Keep(false), both may find false and no connection, and do
            // nothing.
            if (isKept == (desktop != 0)) return;
            try
            {
                if (isKept) AskDesktop();
                else LeaveDesktop();
            }
            catch (DllNotFoundException) { }
        }
    }

    static void AskDesktop()
    {
        // Without an address, the library would start a bus of its own.
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS"))) return;
        // A private connection, because LeaveDesktop closes it, which isn't allowed with a shared
        // one.
        desktop = dbus_bus_get_private(0, 0);
        if (desktop == 0) return;
        // Else the library may end the game with the bus.
        dbus_connection_set_exit_on_disconnect(desktop, 0);
        const string name = "org.freedesktop.ScreenSaver";
        var call = dbus_message_new_method_call(name, "/org/freedesktop/ScreenSaver", name, "Inhibit");
        // Room for the library's iterator, which must last until both arguments are appended.
        var arguments = stackalloc long[16];
        dbus_message_iter_init_append(call, arguments);
        // The order is the service's: first who asks, then why. These literals end with a zero
        // byte, as the library needs.
        fixed (byte* game = "Brisvale"u8, reason = "A game is played"u8)
        {
            _ = dbus_message_iter_append_basic(arguments, 's', &game);
            _ = dbus_message_iter_append_basic(arguments, 's', &reason);
        }

        // Sending only queues the message, and the flush writes it out. Nobody waits for the
        // reply.
        _ = dbus_connection_send(desktop, call, 0);
        dbus_connection_flush(desktop);
        dbus_message_unref(call);
    }

    /// <summary>
    /// Closing ends the request, so the number from the reply isn't needed. A private connection
    /// must be closed before its last reference is given up.
    /// </summary>
    static void LeaveDesktop()
    {
        dbus_connection_close(desktop);
        dbus_connection_unref(desktop);
        desktop = 0;
    }

    const string X11 = "libX11.so.6", DBus = "libdbus-1.so.3";

    [LibraryImport(X11)] private static partial nint XOpenDisplay(nint name);
    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int code, out int firstEvent, out int firstError);
    /// <summary>
    /// Gives a place in the connection's output buffer, to be filled before the next call on it.
    /// </summary>
    [LibraryImport(X11)] private static partial byte* _XGetRequest(nint display, byte extension, nuint length);
    [LibraryImport(X11)] private static partial int XFlush(nint display);
    [LibraryImport(DBus)] private static partial nint dbus_bus_get_private(int bus, nint error);
    [LibraryImport(DBus)] private static partial void dbus_connection_set_exit_on_disconnect(nint connection, int exits);
    [LibraryImport(DBus, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint dbus_message_new_method_call(string destination, string path, string type, string method);
    [LibraryImport(DBus)] private static partial void dbus_message_iter_init_append(nint message, long* iterator);
    [LibraryImport(DBus)] private static partial int dbus_message_iter_append_basic(long* iterator, int type, byte** value);
    [LibraryImport(DBus)] private static partial int dbus_connection_send(nint connection, nint message, nint serial);
    [LibraryImport(DBus)] private static partial void dbus_connection_flush(nint connection);
    [LibraryImport(DBus)] private static partial void dbus_connection_close(nint connection);
    [LibraryImport(DBus)] private static partial void dbus_connection_unref(nint connection);
    [LibraryImport(DBus)] private static partial void dbus_message_unref(nint message);
}
