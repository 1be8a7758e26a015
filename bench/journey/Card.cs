using System.Numerics;
using Raylib_cs;

namespace Bench.Journey;

/// <summary>The game's own drawing in a window, with a count of what it brings to the graphics card.</summary>
sealed class Card : IGraphics
{
    readonly RaylibGraphics raylib;
    readonly Dictionary<int, int> sizes = [];
    bool sends;

    public Card(int width = 1280, int height = 720)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(width, height, "journey");
        raylib = new RaylibGraphics();
        raylib.Warm();
    }

    /// <summary>Bytes of all textures that were ever added.</summary>
    public long Uploaded { get; private set; }

    /// <summary>Sizes of those that were added since the last picture was shown.</summary>
    public string Newest { get; private set; } = "";

    /// <summary>Bytes of those that are there now.</summary>
    public long Held => sizes.Values.Sum(size => (long)size);

    /// <summary>The screen isn't drawn, since that takes long in software; textures come and go all the same, and targets are drawn into.</summary>
    public bool Skips { get; set; }

    public Vector2 Screen => raylib.Screen;

    public int AddTexture(int width, int height, int channels)
    {
        int id = raylib.AddTexture(width, height, channels);
        Newest = $"{Newest} {width}x{height}";
        Uploaded += sizes[id] = width * height * channels * 4 / 3;
        return id;
    }

    public void Fill(int texture, in PixelRows rows) => raylib.Fill(texture, rows);

    public void Free(int id)
    {
        sizes.Remove(id);
        raylib.Free(id);
    }

    public void Begin(int target, Rgba? clear)
    {
        sends = !Skips || target != 0;
        raylib.Begin(target, sends ? clear : null);
    }

    public void Draw(in Batch batch)
    {
        if (sends) raylib.Draw(batch);
    }

    public void Show()
    {
        Newest = "";
        // Else the driver would keep what was drawn into targets, and all textures of it.
        if (!Skips || Clock.Frame % 10 == 0) Raylib.SwapScreenBuffer();
    }

    public int AddTarget(int width, int height) => raylib.AddTarget(width, height);
    public void Repeat(int texture) => raylib.Repeat(texture);
    public void End() => raylib.End();
    public byte[] Read(int target) => raylib.Read(target);
}
