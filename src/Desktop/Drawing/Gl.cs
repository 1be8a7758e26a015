using System.Runtime.InteropServices;

namespace Brisvale.Desktop;

/// <summary>What raylib's layer over OpenGL can't do: to say how a texture is used before its pixels come, and to wait for the driver.</summary>
static unsafe class Gl
{
    const int Texture2D = 0x0DE1, UnsignedByte = 0x1401, Red = 0x1903, Rgba = 0x1908, R8 = 0x8229, Rgba8 = 0x8058, Vendor = 0x1F00, Renderer = 0x1F01;

    static readonly nint Library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "opengl32.dll" : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1");

    static readonly delegate* unmanaged<int, uint*, void> glGenTextures =
        (delegate* unmanaged<int, uint*, void>)NativeLibrary.GetExport(Library, nameof(glGenTextures));

    static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> glTexImage2D =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)NativeLibrary.GetExport(Library, nameof(glTexImage2D));

    static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> glTexSubImage2D =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)NativeLibrary.GetExport(Library, nameof(glTexSubImage2D));

    static readonly delegate* unmanaged<int, nint> glGetString = (delegate* unmanaged<int, nint>)NativeLibrary.GetExport(Library, nameof(glGetString));

    static readonly delegate* unmanaged<void> glFinish = (delegate* unmanaged<void>)NativeLibrary.GetExport(Library, nameof(glFinish));

    public static string DeviceName => $"{Text(Vendor)} {Text(Renderer)}";

    /// <summary>There is no graphics card: the processor draws.</summary>
    public static bool IsSoftware => Text(Renderer).StartsWith("llvmpipe");

    /// <summary>Returns when all that was sent is drawn.</summary>
    public static void Finish() => glFinish();

    public static uint AddTexture()
    {
        uint id;
        glGenTextures(1, &id);
        return id;
    }

    /// <summary>Makes room for one size of the enabled texture, with one byte or four for each pixel.</summary>
    public static void AddLevel(int level, int width, int height, int channels) =>
        glTexImage2D(Texture2D, level, channels == 1 ? R8 : Rgba8, width, height, 0, channels == 1 ? Red : Rgba, UnsignedByte, null);

    /// <summary>Hands rows of the enabled texture to the driver.</summary>
    public static void Upload(in PixelRows rows)
    {
        fixed (byte* data = rows.Bytes)
            glTexSubImage2D(Texture2D, rows.Size, 0, rows.First, rows.Width, rows.Count, rows.Channels == 1 ? Red : Rgba, UnsignedByte, data);
    }

    static string Text(int name) => Marshal.PtrToStringUTF8(glGetString(name)) ?? "";
}
