using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class MipmapsTests
{
    [Theory]
    [InlineData(1, 1, new byte[] { 1, 2, 3, 4 }, new byte[0])]
    [InlineData(4, 2, new byte[] { 0, 10, 100, 100, 20, 30, 200, 200 }, new byte[] { 15, 150, 83 })]
    [InlineData(1, 4, new byte[] { 0, 10, 100, 200 }, new byte[] { 5, 150, 78 })]
    [InlineData(3, 1, new byte[] { 0, 10, 255 }, new byte[] { 5 })]
    [InlineData(2, 1, new byte[] { 200, 0, 0, 255, 0, 100, 0, 255 }, new byte[] { 100, 50, 0, 255 })]
    public void Smaller_sizes_follow_down_to_one_pixel(int width, int height, byte[] pixels, byte[] smaller) =>
        Assert.Equal([.. pixels, .. smaller], Mipmaps.Append(pixels, width, height));
}
