namespace Brisvale.Engine;

/// <summary>Whole rows of one size of a texture, from the top; size 0 is the largest.</summary>
public readonly ref struct PixelRows(int size, int first, int width, int channels, ReadOnlySpan<byte> bytes)
{
    public readonly int Size = size, First = first, Width = width, Channels = channels;
    public readonly ReadOnlySpan<byte> Bytes = bytes;

    public int Count => Bytes.Length / (Width * Channels);
}

/// <summary>The drawing side of the window. Numbers name textures and targets; 0 is the screen.</summary>
public interface IGraphics
{
    /// <summary>Maker and name of the device.</summary>
    string Name => "None";

    /// <summary>Size in pixels.</summary>
    Vector2 Screen { get; }

    /// <summary>
    /// Makes room for a texture and its <see cref="Mipmaps"/>: four bytes a pixel, alpha multiplied in, or a single one for distance
    /// fields.
    /// </summary>
    int AddTexture(int width, int height, int channels);

    void Fill(int texture, in PixelRows rows);

    /// <summary>From now on the texture begins again beyond its edges; else its edge goes on.</summary>
    void Repeat(int texture) { }

    /// <summary>A picture to draw into, which also serves as a texture.</summary>
    int AddTarget(int width, int height);

    void Begin(int target, Rgba? clear);
    void Draw(in Batch batch);
    void End();

    /// <summary>What a target shows, in rows from the top with four bytes a pixel.</summary>
    byte[] Read(int target);

    void Free(int id);
}
