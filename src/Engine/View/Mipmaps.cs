using System.Buffers;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Brisvale.Engine;

/// <summary>
/// Hands a picture to the graphics card strip by strip, together with its smaller sizes: each half as wide and high as the one
/// before, down to a single pixel.
/// </summary>
// PERF: never left to the driver. It would draw into the texture, and without a graphics card it may take that for
// unfinished ever after: it then stops each frame that uses the texture, to wait for its other threads.
public sealed class Mipmaps : IDisposable
{
    /// <summary>Bytes that a smaller size gathers before they are handed on.</summary>
    const int Enough = 64 << 10;

    /// <summary><c>Strip</c> tells how many of its rows are gathered.</summary>
    sealed record Size(int Width, int Height, int Stride, int Strip, byte[] Rows)
    {
        /// <summary>Rows that the card has.</summary>
        public int Done { get; set; }

        /// <summary>Rows that wait for the next strip.</summary>
        public int Waiting { get; set; }
    }

    readonly IGraphics graphics;
    readonly int texture, channels;
    readonly List<Size> sizes = [];

    public Mipmaps(IGraphics graphics, int texture, int width, int height, int channels)
    {
        (this.graphics, this.texture, this.channels) = (graphics, texture, channels);
        sizes.Add(new Size(width, height, width * channels, 0, []));
        while (width > 1 || height > 1)
        {
            (width, height) = (Half(width), Half(height));
            int stride = width * channels, strip = Math.Min(height, Math.Max(Enough / stride & ~1, 2));
            sizes.Add(new Size(width, height, stride, strip, ArrayPool<byte>.Shared.Rent(strip * stride)));
        }
    }

    /// <summary>A side of the next smaller size.</summary>
    public static int Half(int side) => Math.Max(side / 2, 1);

    /// <summary>Brings a whole picture to the card, and tells its number there.</summary>
    public static int Upload(IGraphics graphics, ReadOnlySpan<byte> pixels, int width, int height)
    {
        int channels = pixels.Length / (width * height), id = graphics.AddTexture(width, height, channels);
        using var sizes = new Mipmaps(graphics, id, width, height, channels);
        sizes.Add(pixels);
        return id;
    }

    /// <summary>Takes the next rows of the picture, from the top: an even number, except at its lower edge.</summary>
    public void Add(ReadOnlySpan<byte> rows) => Add(0, rows);

    public void Dispose()
    {
        foreach (var size in sizes)
            if (size.Rows.Length > 0)
                ArrayPool<byte>.Shared.Return(size.Rows);
        sizes.Clear();
    }

    void Add(int level, ReadOnlySpan<byte> rows)
    {
        var size = sizes[level];
        graphics.Fill(texture, new PixelRows(level, size.Done, size.Width, channels, rows));
        size.Done += rows.Length / size.Stride;
        if (level + 1 == sizes.Count) return;

        var next = sizes[level + 1];
        var down = size.Height > 1 ? size.Stride : 0;
        for (; rows.Length >= size.Stride + down && next.Done + next.Waiting < next.Height; rows = rows[(size.Stride + down)..])
        {
            Shrink(rows, rows[down..], next.Rows.AsSpan(next.Waiting++ * next.Stride, next.Stride), size.Width > 1 ? channels : 0);
            if (next.Waiting < next.Strip && next.Done + next.Waiting < next.Height) continue;
            var full = next.Waiting;
            next.Waiting = 0;
            Add(level + 1, next.Rows.AsSpan(0, full * next.Stride));
        }
    }

    // Each pixel is the mean of four; a side of one pixel stays.
    void Shrink(ReadOnlySpan<byte> upper, ReadOnlySpan<byte> lower, Span<byte> to, int right)
    {
        var x = 0;
        if (channels == 4 && right > 0) x = ShrinkFast(upper, lower, to);
        for (; x < to.Length; x++)
        {
            var from = x / channels * 2 * channels + x % channels;
            to[x] = (byte)((upper[from] + upper[from + right] + lower[from] + lower[from + right] + 2) / 4);
        }
    }

    // PERF: two pixels at a time; a page of an atlas has a million of them.
    static int ShrinkFast(ReadOnlySpan<byte> upper, ReadOnlySpan<byte> lower, Span<byte> to)
    {
        var x = 0;
        for (; x + 8 <= to.Length; x += 8)
        {
            var (a, b) = Vector128.Widen(Vector128.Create(upper.Slice(2 * x, 16)));
            var (c, d) = Vector128.Widen(Vector128.Create(lower.Slice(2 * x, 16)));
            var (left, right) = (a + c, b + d);
            var sum = Vector128.Create(left.GetLower() + left.GetUpper(), right.GetLower() + right.GetUpper()) + Vector128.Create((ushort)2);
            MemoryMarshal.Write(to[x..], Vector128.Narrow(sum >>> 2, Vector128<ushort>.Zero).AsUInt64().ToScalar());
        }

        return x;
    }
}
