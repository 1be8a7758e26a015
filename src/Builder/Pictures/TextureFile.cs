using System.IO;

namespace Brisvale.Builder;

/// <summary>
/// Writes a texture as the graphics card takes it, without a head and not compressed: it is read about twenty times as fast as
/// it could be unpacked. Behind it stand its smaller sizes, so that nobody has to compute them while the game starts.
/// </summary>
static class TextureFile
{
    public static void Write(string path, in TextureInfo info, byte[] pixels)
    {
        using var file = File.Create(path);
        var (width, height) = (info.Width, info.Height);
        file.Write(pixels);
        while (width > 1 || height > 1)
        {
            pixels = Half(pixels, width, height, info.Channels);
            (width, height) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
            file.Write(pixels);
        }
    }

    // Each pixel is the mean of four; a side of one pixel stays.
    static byte[] Half(byte[] from, int width, int height, int channels)
    {
        var (w, h) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
        int right = width > 1 ? channels : 0, down = height > 1 ? width * channels : 0;
        byte[] to = new byte[w * h * channels];
        for (int y = 0; y < h; y++)
        {
            for (int x = 0; x < w; x++)
            {
                int source = (2 * y * width + 2 * x) * channels, target = (y * w + x) * channels;
                for (int c = 0; c < channels; c++)
                    to[target + c] = (byte)((from[source + c] + from[source + c + right] + from[source + c + down] + from[source + c + right + down] + 2) / 4);
            }
        }
        return to;
    }
}
