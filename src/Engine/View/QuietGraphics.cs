/*
 * Numbers textures and targets alike and keeps their sizes, so that Read can return zeroed pixels
 * of matching length.
 */
namespace Brisvale.Engine;

/// <summary>Draws nothing, and counts what it was given.</summary>
public sealed class QuietGraphics : IGraphics
{
    readonly Dictionary<int, (int Width, int Height)> sizes = [];
    int last;

    public Vector2 Screen { get; set; } = new(1280, 720);
    public int Calls { get; private set; }

    public int AddTexture(int width, int height, int channels) => AddTarget(width, height);
    public void Fill(int texture, in PixelRows rows) { }

    public int AddTarget(int width, int height)
    {
        // Raised first, so numbers begin at 1 and 0 is left for the screen.
        sizes[++last] = (width, height);
        return last;
    }

    public void Begin(int target, Rgba? clear) { }
    public void Draw(in Batch batch) => Calls++;
    public void End() { }
    public void Free(int id) => sizes.Remove(id);

    public byte[] Read(int target)
    {
        // A freed number throws here, as its size is gone.
        var (width, height) = target == 0 ? ((int)Screen.X, (int)Screen.Y) : sizes[target];
        return new byte[width * height * 4];
    }
}
