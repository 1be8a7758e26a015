using System.IO;

namespace Brisvale.Engine;

/// <summary>The drawing side of the window. Numbers name textures and targets; 0 is the screen.</summary>
public interface IGraphics
{
    /// <summary>Size in pixels.</summary>
    Vector2 Screen { get; }

    /// <summary>
    /// Takes rows from the top: four bytes a pixel, alpha multiplied in, or a single one for distance fields. Its
    /// <see cref="Mipmaps"/> follow.
    /// </summary>
    int AddTexture(ReadOnlySpan<byte> pixels, int width, int height);

    /// <summary>The same from a file, with four bytes a pixel or one. Who draws for real reads it piece by piece.</summary>
    int AddTexture(Stream pixels, int width, int height)
    {
        var all = new byte[pixels.Length];
        pixels.ReadExactly(all);
        return AddTexture(all, width, height);
    }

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
