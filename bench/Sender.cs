using System.Numerics;
using Brisvale.Desktop;
using Brisvale.Engine;

namespace Bench.Draw;

/// <summary>Hands what the game draws to OpenGL, unless it is off.</summary>
sealed class Sender : IGraphics
{
    readonly RaylibGraphics raylib = new();
    bool sends;

    public bool Off = true;
    public int Calls => raylib.Calls;
    public Vector2 Screen => raylib.Screen;
    public int AddTexture(int width, int height, int channels) => raylib.AddTexture(width, height, channels);
    public void Fill(int texture, in PixelRows rows) => raylib.Fill(texture, rows);
    public int AddTarget(int width, int height) => raylib.AddTarget(width, height);
    public void Repeat(int texture) => raylib.Repeat(texture);
    public byte[] Read(int target) => raylib.Read(target);
    public void Free(int id) => raylib.Free(id);

    public void Begin(int target, Rgba? clear)
    {
        // What is drawn into a picture is kept for later frames.
        sends = !Off || target != 0;
        if (sends) raylib.Begin(target, clear);
    }

    public void Draw(in Batch batch)
    {
        if (sends) raylib.Draw(batch);
    }

    public void End()
    {
        if (sends) raylib.End();
    }
}
