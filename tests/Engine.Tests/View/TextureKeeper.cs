/*
 * Puts the rows that arrive for a texture together again, one array for each size, and asserts
 * that they come in order without gaps. AddTexture forgets the sizes of the texture before, while
 * Held goes on counting.
 */
using Xunit;

namespace Brisvale.Engine.Tests;

/// <summary>A graphics card that keeps the pixels of each size of the last texture.</summary>
sealed class TextureKeeper : IGraphics
{
    public readonly List<byte[]> Sizes = [];

    public Vector2 Screen { get; init; } = new(1280, 720);

    /// <summary>How many textures are there.</summary>
    public int Held { get; private set; }

    public int AddTexture(int width, int height, int channels)
    {
        Sizes.Clear();
        return ++Held;
    }

    public void Fill(int texture, in PixelRows rows)
    {
        if (rows.Size == Sizes.Count) Sizes.Add([]);
        // The first row of a delivery must follow the bytes already there: row 10 of a picture 4
        // wide with 4 channels needs 160 of them.
        Assert.Equal(Sizes[rows.Size].Length, rows.First * rows.Width * rows.Channels);
        Sizes[rows.Size] = [.. Sizes[rows.Size], .. rows.Bytes];
    }

    public void Free(int id) => Held--;
    public int AddTarget(int width, int height) => throw new NotSupportedException();
    public void Begin(int target, Rgba? clear) { }
    public void Draw(in Batch batch) { }
    public void End() { }
    public byte[] Read(int target) => throw new NotSupportedException();
}
