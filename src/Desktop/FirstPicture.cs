using System.IO;
using System.Threading;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>Stands in the window before anything else is loaded.</summary>
static unsafe class FirstPicture
{
    static readonly Color Ground = new(0x3D, 0x2F, 0x7C, 0xFF);

    static readonly Thread Reader = new(static () => image = Read("first-picture.qoi", ".qoi\0"u8));
    static Image image;

    /// <summary>Call it before the window is opened: the picture is read meanwhile.</summary>
    public static void Prepare()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Reader.Start();
    }

    public static void Draw()
    {
        Reader.Join();
        Texture2D title = Raylib.LoadTextureFromImage(image);
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Ground);
        var scale = Math.Min(1, Raylib.GetScreenWidth() * 0.8f / title.Width);
        var middle = new Vector2(Raylib.GetScreenWidth() - title.Width * scale, Raylib.GetScreenHeight() - title.Height * scale) / 2;
        Raylib.DrawTextureEx(title, middle, 0, scale, Color.White);
        Raylib.EndDrawing();
        Raylib.UnloadTexture(title);
        Raylib.UnloadImage(image);
    }

    public static void SetIcon()
    {
        Image icon = Read("icon.png", ".png\0"u8);
        Raylib.SetWindowIcon(icon);
        Raylib.UnloadImage(icon);
    }

    static Image Read(string file, ReadOnlySpan<byte> ending)
    {
        // Read in place: an embedded file lies in memory already.
        var data = (UnmanagedMemoryStream)typeof(FirstPicture).Assembly.GetManifestResourceStream(file)!;
        fixed (byte* type = ending) return Raylib.LoadImageFromMemory((sbyte*)type, data.PositionPointer, (int)data.Length);
    }

    /// <summary>Microseconds since 1970 at the start and now, and the most memory used, in KiB.</summary>
    public static void Tell(long start)
    {
        var now = DateTime.UtcNow.Ticks;
        var peak = System.Diagnostics.Process.GetCurrentProcess().PeakWorkingSet64 / 1024;
        Console.WriteLine($"first frame: {(start - DateTime.UnixEpoch.Ticks) / 10} {(now - DateTime.UnixEpoch.Ticks) / 10} {peak}");
    }
}
