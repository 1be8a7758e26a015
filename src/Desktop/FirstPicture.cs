using System.IO;
using Raylib_cs;

namespace Brisvale.Desktop;

/// <summary>Stands in the window before anything else is loaded.</summary>
static unsafe class FirstPicture
{
    static readonly Color Ground = new(0x3D, 0x2F, 0x7C, 0xFF);

    public static void Draw()
    {
        Texture2D title = Load("first-picture.qoi");
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Ground);
        float scale = Math.Min(1, Raylib.GetScreenWidth() * 0.8f / title.Width);
        var middle = new Vector2(Raylib.GetScreenWidth() - title.Width * scale, Raylib.GetScreenHeight() - title.Height * scale) / 2;
        Raylib.DrawTextureEx(title, middle, 0, scale, Color.White);
        Raylib.EndDrawing();
        Raylib.UnloadTexture(title);
    }

    static Texture2D Load(string file)
    {
        // Read in place: an embedded file lies in memory already.
        var data = (UnmanagedMemoryStream)typeof(FirstPicture).Assembly.GetManifestResourceStream(file)!;
        Image image;
        fixed (byte* type = ".qoi\0"u8) image = Raylib.LoadImageFromMemory((sbyte*)type, data.PositionPointer, (int)data.Length);
        Texture2D texture = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        return texture;
    }

    /// <summary>Microseconds since 1970 at the start and now, and the most memory used, in KiB.</summary>
    public static void Tell(long start)
    {
        long now = DateTime.UtcNow.Ticks;
        string peak = "0";
        foreach (string line in File.ReadLines("/proc/self/status"))
            if (line.StartsWith("VmHWM:")) peak = line.Split(' ', StringSplitOptions.RemoveEmptyEntries)[^2];
        Console.WriteLine($"first frame: {(start - DateTime.UnixEpoch.Ticks) / 10} {(now - DateTime.UnixEpoch.Ticks) / 10} {peak}");
    }
}
