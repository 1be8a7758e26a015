/*
 * Checks that pixels survive being written to a file and read back, plain or condensed, and that
 * faulty files are refused. Paint makes repeatable pixels, PixelFile writes them to a temporary
 * file, and Upload streams that file to a TextureKeeper, whose Sizes and Held show what arrived.
 * Dispose deletes the file.
 */
using System.IO;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class PixelFileTests : IDisposable
{
    readonly string path = Path.GetTempFileName();
    readonly TextureKeeper card = new();

    public void Dispose() => File.Delete(path);

    [Theory]
    [InlineData(2040, 300, 4, false)]
    [InlineData(2040, 300, 4, true)]
    [InlineData(1, 1, 4, false)]
    [InlineData(333, 1001, 1, false)]
    public void A_texture_comes_back_pixel_by_pixel(int width, int height, int channels, bool condensed)
    {
        var info = new TextureInfo("x", width, height, channels);
        var pixels = Paint(info);
        PixelFile.Write(path, info, pixels);
        if (condensed)
        {
            var plain = path + ".plain";
            // Condense reads one path and writes another, so the plain file moves aside and the
            // condensed one takes the path that the checks below read.
            File.Move(path, plain);
            PixelFile.Condense(plain, path);
            File.Delete(plain);
        }

        Assert.Equal(pixels, PixelFile.Read(File.ReadAllBytes(path), info));
        Upload(info);
        Assert.Equal(pixels, card.Sizes[0]);
    }

    [Theory]
    [InlineData("cut", "it is cut short")]
    [InlineData("changed", "it is damaged")]
    [InlineData("empty", "it isn't a texture")]
    public void A_faulty_file_is_refused_and_leaves_nothing_on_the_card(string fault, string message)
    {
        var info = new TextureInfo("x", 600, 400, 4);
        PixelFile.Write(path, info, Paint(info));
        var file = File.ReadAllBytes(path);
        // Flips a single bit in the middle, which leaves the length as it was.
        if (fault == "changed") file[file.Length / 2] ^= 4;
        File.WriteAllBytes(path, fault == "cut" ? file[..^5] : fault == "empty" ? [] : file);

        Assert.Equal(message, Assert.Throws<InvalidDataException>(() => Upload(info)).Message);
        // A texture that was added before the fault was found must have been freed again, as Held
        // counts additions less removals.
        Assert.Equal(0, card.Held);
    }

    void Upload(TextureInfo info)
    {
        using var file = File.OpenRead(path);
        PixelFile.Upload(file, info, card);
    }

    // Soft areas with some noise, as painted pictures have them.
    static byte[] Paint(TextureInfo info)
    {
        var pixels = new byte[info.Width * info.Height * info.Channels];
        new Random(3).NextBytes(pixels);
        // The base rises by one every 900 bytes and the noise adds 0 to 3, so byte 1800 is between
        // 2 and 5. Past 255 the cast starts again from 0.
        for (var i = 0; i < pixels.Length; i++) pixels[i] = (byte)(i / 900 + pixels[i] % 4);
        return pixels;
    }
}
