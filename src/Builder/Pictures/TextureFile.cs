using System.IO;

namespace Brisvale.Builder;

/// <summary>
/// Writes a texture as the graphics card takes it, without a head and not compressed: it is read about twenty times as fast as
/// it could be unpacked. Behind it stand its smaller sizes, so that nobody has to compute them while the game starts.
/// </summary>
static class TextureFile
{
    public static void Write(string path, in TextureInfo info, byte[] pixels) => File.WriteAllBytes(path, Mipmaps.Append(pixels, info.Width, info.Height));
}
