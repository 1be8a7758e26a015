using System.IO;

namespace Brisvale.Engine;

/// <summary>
/// A picture for the graphics card, with rows from the top. Four bytes a pixel have the alpha multiplied in; a single one is
/// the distance field of letters.
/// </summary>
public sealed class Texture : EngineObject
{
    public readonly int Width, Height;

    readonly string? path;
    readonly TextureInfo info;
    byte[]? pixels;
    readonly bool isTarget;
    int id;

    public Texture(int width, int height, byte[] pixels)
    {
        if (pixels.Length != width * height * 4 && pixels.Length != width * height)
            throw new ArgumentException($"{pixels.Length} bytes for {width} x {height} pixels");
        (Width, Height, this.pixels) = (width, height, pixels);
    }

    /// <summary>What a render target shows.</summary>
    internal Texture(int width, int height, int id) => (Width, Height, this.id, isTarget) = (width, height, id, true);

    /// <summary>A built texture, read when it is first drawn.</summary>
    internal Texture(in TextureInfo info, string path) => (Width, Height, this.info, this.path) = (info.Width, info.Height, info, path);

    /// <summary>For plain areas.</summary>
    public static readonly Texture White = Plain(255);

    /// <summary>Each byte of it is this one. Its side is no power of two: a driver may compile its shaders anew for such textures.</summary>
    public static Texture Plain(byte value)
    {
        var pixels = new byte[3 * 3 * 4];
        Array.Fill(pixels, value);
        return new Texture(3, 3, pixels);
    }

    /// <summary>Beyond its edges it begins again. Set it before it is first drawn.</summary>
    public bool Repeats { get; set; }

    // PERF: it is read in another way than the rest. A driver may compile the shader anew for each way to mix such textures in a draw call.
    internal bool IsDrawnAlone => Repeats || isTarget;

    /// <summary>It takes memory on the graphics card.</summary>
    public bool IsUploaded => id != 0;

    /// <summary>Drawn since somebody last set it to false.</summary>
    internal bool Used { get; set; }

    /// <summary>Reads a downloaded PNG or JPEG; none for anything else, or for a picture of absurd size.</summary>
    public static Texture? From(ReadOnlySpan<byte> file) => PictureFiles.Read(file);

    /// <summary>The picture as a PNG file. Ask before it is first drawn: from then on only the graphics card has it.</summary>
    public byte[] Png() => PictureFiles.Png(Width, Height, pixels ?? throw new InvalidOperationException("The texture has no pixels of its own."));

    /// <summary>How many want it to stay on the graphics card, drawn or not.</summary>
    internal int Keepers { get; set; }

    /// <summary>Its number on the graphics card. The first call uploads it: make it while loading, not in play.</summary>
    public int IdOn(IGraphics graphics)
    {
        Used = true;
        if (pixels != null)
        {
            id = Mipmaps.Upload(graphics, pixels, Width, Height);
            pixels = null;
            if (Repeats) graphics.Repeat(id);
        }
        else if (id == 0 && path != null)
        {
            id = Upload(graphics, path);
            if (Repeats) graphics.Repeat(id);
        }
        return id;
    }

    /// <summary>Gives a built texture's memory back. When it is drawn again, it is read again.</summary>
    internal void Release(IGraphics graphics)
    {
        if (path == null || id == 0) return;
        graphics.Free(id);
        id = 0;
    }

    int Upload(IGraphics graphics, string path)
    {
        try
        {
            using var pixels = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
            return PixelFile.Upload(pixels, info, graphics);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be read: {e.Message}");
            App.Current.Assets.DoWithout(this, info.File);
            return Plain(0).IdOn(graphics);
        }
    }
}
