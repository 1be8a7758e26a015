namespace Brisvale.Engine;

/// <summary>The smaller sizes of a picture, each half as wide and high as the one before, down to a single pixel.</summary>
// PERF: never left to the driver. It would draw into the texture, and without a graphics card it may take that for
// unfinished ever after: it then stops each frame that uses the texture, to wait for its other threads.
public static class Mipmaps
{
    /// <summary>The picture with its smaller sizes behind it, as <see cref="IGraphics"/> takes them.</summary>
    public static byte[] Append(ReadOnlySpan<byte> pixels, int width, int height)
    {
        int channels = pixels.Length / (width * height), length = pixels.Length;
        for (var (w, h) = (width, height); w > 1 || h > 1; (w, h) = (Half(w), Half(h))) length += Half(w) * Half(h) * channels;

        byte[] all = new byte[length];
        pixels.CopyTo(all);
        for (Span<byte> rest = all; width > 1 || height > 1; (width, height) = (Half(width), Half(height)))
        {
            Span<byte> next = rest[(width * height * channels)..];
            Shrink(rest, next, width, height, channels);
            rest = next;
        }
        return all;
    }

    /// <summary>A side of the next smaller size.</summary>
    public static int Half(int side) => Math.Max(side / 2, 1);

    // Each pixel is the mean of four; a side of one pixel stays.
    static void Shrink(ReadOnlySpan<byte> from, Span<byte> to, int width, int height, int channels)
    {
        var (w, h) = (Half(width), Half(height));
        int right = width > 1 ? channels : 0, down = height > 1 ? width * channels : 0;
        for (int y = 0; y < h; y++)
        {
            for (int x = 0; x < w; x++)
            {
                int source = (2 * y * width + 2 * x) * channels, target = (y * w + x) * channels;
                for (int c = 0; c < channels; c++)
                    to[target + c] = (byte)((from[source + c] + from[source + c + right] + from[source + c + down] + from[source + c + right + down] + 2) / 4);
            }
        }
    }
}
