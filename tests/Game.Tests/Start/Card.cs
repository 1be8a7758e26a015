namespace Brisvale.Game.Tests;

/// <summary>Makes the game draw, as it does in a window.</summary>
sealed class Card(Vector2 screen) : IGraphics
{
    int last;

    public Vector2 Screen { get; set; } = screen;

    /// <summary>Width and height of each texture that came.</summary>
    public List<string> Added { get; } = [];

    public int AddTexture(int width, int height, int channels)
    {
        Added.Add($"{width} x {height}");
        return ++last;
    }

    public void Fill(int texture, in PixelRows rows) { }
    public int AddTarget(int width, int height) => ++last;
    public void Begin(int target, Rgba? clear) { }
    public void Draw(in Batch batch) { }
    public void End() { }
    public void Free(int id) { }
    public byte[] Read(int target) => [];
}
