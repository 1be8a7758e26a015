/*
 * Checks the chain of ever smaller pictures that Mipmaps.Upload sends to the card, down to a
 * single pixel. TextureKeeper collects the bytes of each size in Sizes, largest first. One theory
 * compares small pictures with results worked out by hand, the other recomputes each size of large
 * random pictures from the one before it.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class MipmapsTests
{
    readonly TextureKeeper card = new();

    /// <summary>
    /// In the 4 x 2 case the left block gives (0 + 10 + 20 + 30 + 2) / 4 = 15 and the right one
    /// 150, and these two give 83. The 3 x 1 case halves to one pixel, so its last column, 255, has
    /// no part in the result.
    /// </summary>
    [Theory]
    [InlineData(1, 1, new byte[] { 1, 2, 3, 4 }, new byte[0])]
    [InlineData(4, 2, new byte[] { 0, 10, 100, 100, 20, 30, 200, 200 }, new byte[] { 15, 150, 83 })]
    [InlineData(1, 4, new byte[] { 0, 10, 100, 200 }, new byte[] { 5, 150, 78 })]
    [InlineData(3, 1, new byte[] { 0, 10, 255 }, new byte[] { 5 })]
    [InlineData(2, 1, new byte[] { 200, 0, 0, 255, 0, 100, 0, 255 }, new byte[] { 100, 50, 0, 255 })]
    public void Smaller_sizes_follow_down_to_one_pixel(int width, int height, byte[] pixels, byte[] smaller)
    {
        Mipmaps.Upload(card, pixels, width, height);
        Assert.Equal([.. pixels, .. smaller], card.Sizes.SelectMany(size => size));
    }

    [Theory]
    [InlineData(2040, 333, 4)]
    [InlineData(37, 2041, 4)]
    [InlineData(501, 700, 1)]
    public void Each_pixel_of_a_smaller_size_is_the_mean_of_four_on_large_pictures_too(int width, int height, int channels)
    {
        var pixels = new byte[width * height * channels];
        new Random(5).NextBytes(pixels);
        Mipmaps.Upload(card, pixels, width, height);

        Assert.Equal(pixels, card.Sizes[0]);
        for (var size = 1; size < card.Sizes.Count; size++)
        {
            byte[] larger = card.Sizes[size - 1], smaller = card.Sizes[size];
            var (w, h) = (Mipmaps.Half(width), Mipmaps.Half(height));
            Assert.Equal(w * h * channels, smaller.Length);
            // Reads from the larger picture, since width and height change only at the end of the
            // round. The clamping counts the only row or column twice when a side is one pixel
            // long.
            int At(int x, int y, int c) => larger[(Math.Min(y, height - 1) * width + Math.Min(x, width - 1)) * channels + c];
            for (var i = 0; i < smaller.Length; i++)
            {
                int c = i % channels, x = i / channels % w * 2, y = i / channels / w * 2;
                // Adding 2 before the division rounds to the nearest number, halves upwards.
                var mean = (At(x, y, c) + At(x + 1, y, c) + At(x, y + 1, c) + At(x + 1, y + 1, c) + 2) / 4;
                if (smaller[i] != mean) Assert.Fail($"size {size}, {x / 2},{y / 2}: {smaller[i]} for {mean}");
            }
            (width, height) = (w, h);
        }
        Assert.Equal(channels, card.Sizes[^1].Length);
    }
}
