namespace Brisvale.Engine;

/// <summary>
/// A picture for the graphics card, with rows from the top. Four bytes a pixel have the alpha multiplied in; a single one is
/// the distance field of letters.
/// </summary>
public sealed class Texture : EngineObject
{
    public readonly int Width, Height;

    byte[]? pixels;
    int id;

    public Texture(int width, int height, byte[] pixels)
    {
        if (pixels.Length != width * height * 4 && pixels.Length != width * height) throw new ArgumentException($"{pixels.Length} bytes for {width} x {height} pixels");
        (Width, Height, this.pixels) = (width, height, pixels);
    }

    /// <summary>What a render target shows.</summary>
    internal Texture(int width, int height, int id) => (Width, Height, this.id) = (width, height, id);

    /// <summary>One white pixel, for plain areas.</summary>
    public static readonly Texture White = new(1, 1, [255, 255, 255, 255]);

    /// <summary>Its number on the graphics card. The first call uploads it: make it while loading, not in play.</summary>
    public int IdOn(IGraphics graphics)
    {
        if (pixels != null)
        {
            id = graphics.AddTexture(pixels, Width, Height);
            pixels = null;
        }
        return id;
    }
}
