using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>Opens raylib's window. Where that fails, raylib logs why, goes on and crashes; so the program ends at that line.</summary>
static unsafe class Display
{
    const string Missing = "There is no display: start the game from a desktop session, or in a virtual screen with: xvfb-run -a ./play (package xvfb)";

    // Other lines are only news, like a monitor that doesn't tell its size.
    static readonly string[] Failures = ["GLX", "OpenGL", "Failed to create", "Failed to initialize"];

    public static void Open(int width, int height, string title)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&EndAtFailure);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void EndAtFailure(int level, sbyte* format, sbyte* values)
    {
        var line = Logging.GetLogMessage((nint)format, (nint)values);
        if (!Array.Exists(Failures, line.Contains)) return;
        Console.Error.WriteLine(line.EndsWith("initialize GLFW")
            ? Missing
            : $"The window can't be opened; the game needs a graphics driver with OpenGL 3.3. {line}");
        Environment.Exit(1);
    }
}
