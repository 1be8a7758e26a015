using System.Numerics;
using Brisvale.Desktop;
using Brisvale.Engine;

namespace Bench.Draw;

/// <summary>The same picture as the game draws it.</summary>
public sealed class GameCascade : IScene
{
    public string Name => "the game: cascade";
    public int Draws => Cascade.Shared.Draws;

    public void Build() => Cascade.Shared.Step(send: true);

    /// <summary>The step has sent everything already.</summary>
    public void Flush() { }
}

/// <summary>The same frame without OpenGL: the game's own share of it.</summary>
public sealed class GameCascadeNotSent : IScene
{
    public string Name => "the game: cascade, not sent";
    public int Draws => 0;
    public void Build() => Cascade.Shared.Step(send: false);
    public void Flush() { }
}

/// <summary>The bench's own picture as objects of the game: sprites whose upper ones move, particles, letters.</summary>
sealed class Cascade
{
    const int Sprites = 324, Particles = 500, EffectParticles = 10, Pixels = 70;

    public static readonly Cascade Shared = new();

    readonly App app;
    readonly Sender graphics = new();
    readonly List<Transform> chips = [];
    readonly Dictionary<Rect, Sprite> parts = [];
    readonly Texture atlas = Atlas();
    int frame;

    Cascade()
    {
        app = new App(new Platform { Graphics = graphics }, seed: 7);
        new SceneObject("camera").Add<Camera>().Size = 360f / Pixels;
        Quad[] quads = new Picture(true, 1).Quads;
        for (int i = 0; i < Sprites; i++) AddSprite(quads[i], i % 4);
        for (int i = Sprites; i < Sprites + Particles; i += EffectParticles) AddEffect(quads.AsSpan(i, EffectParticles));
        AddText(quads.AsSpan(Sprites + Particles));
    }

    void AddSprite(in Quad quad, int layer)
    {
        var sprite = new SceneObject("sprite");
        sprite.Transform.Position = Place(quad);
        sprite.Transform.LocalScale = new Vector3(quad.Width / Pixels);
        var view = sprite.Add<SpriteView>();
        (view.Sprite, view.Order) = (Part(quad), layer);
        if (layer == 3) chips.Add(sprite.Transform);
    }

    void AddEffect(Span<Quad> quads)
    {
        var particles = new SceneObject("effect").Add<Particles>();
        (particles.Sprite, particles.SortLayer, particles.Max) = (Part(quads[0]), "Particles", EffectParticles);
        foreach (ref Quad quad in quads)
            particles.Emit(new Particle { Position = Place(quad), Spin = 180, Size = new Vector3(quad.Width / Pixels), Color = Rgba.White, Life = 1e9f });
    }

    void AddText(Span<Quad> quads)
    {
        var mesh = new Mesh();
        byte slot = mesh.Use(atlas);
        foreach (ref Quad quad in quads)
        {
            Vector3 middle = Place(quad);
            float width = quad.Width / Pixels, height = quad.Height / Pixels;
            mesh.Quad(new Rect(middle.X - width / 2, middle.Y - height / 2, width, height), Part(quad).Uv, new Vertex { Color = Ink.White, Slot = slot });
        }
        var view = new SceneObject("text").Add<MeshView>();
        (view.Mesh, view.SortLayer) = (mesh, "UI");
    }

    static Vector3 Place(in Quad quad) => new((quad.X - 640) / Pixels, (360 - quad.Y) / Pixels, 0);

    /// <summary>One for each part of the atlas, as the game's assets have it.</summary>
    Sprite Part(in Quad quad)
    {
        var area = new Rect(quad.U, quad.V, quad.USize, quad.VSize);
        if (parts.TryGetValue(area, out Sprite? known)) return known;
        return parts[area] = new Sprite(atlas, area, area.Size, new Rect(0, 0, area.Width, area.Height), new Vector2(0.5f), area.Width);
    }

    static Texture Atlas()
    {
        const int size = 2048;
        byte[] pixels = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            int column = i % size, row = i / size, hue = (column / 128 + row / 128 * 16) * 47;
            float alpha = Math.Clamp((62 - new Vector2(column % 128 - 63.5f, row % 128 - 63.5f).Length()) / 8, 0, 1);
            pixels[i * 4] = (byte)(hue % 256 * alpha);
            pixels[i * 4 + 1] = (byte)(hue * 3 % 256 * alpha);
            pixels[i * 4 + 2] = (byte)(hue * 7 % 256 * alpha);
            pixels[i * 4 + 3] = (byte)(255 * alpha);
        }
        return new Texture(size, size, pixels);
    }

    public int Draws => graphics.Calls;

    public void Step(bool send)
    {
        float step = ++frame % 20 < 10 ? 0.01f : -0.01f;
        foreach (Transform chip in chips) chip.LocalPosition += new Vector3(0, step, 0);
        graphics.Off = !send;
        app.Step(1 / 60f);
    }

    sealed class Sender : IGraphics
    {
        readonly RaylibGraphics raylib = new();

        public bool Off;
        public int Calls => raylib.Calls;
        public Vector2 Screen => raylib.Screen;
        public int AddTexture(ReadOnlySpan<byte> pixels, int width, int height) => raylib.AddTexture(pixels, width, height);
        public int AddTarget(int width, int height) => raylib.AddTarget(width, height);
        public byte[] Read(int target) => raylib.Read(target);
        public void Free(int id) => raylib.Free(id);

        public void Begin(int target, Rgba? clear)
        {
            if (!Off) raylib.Begin(target, clear);
        }

        public void Draw(in Batch batch)
        {
            if (!Off) raylib.Draw(batch);
        }

        public void End()
        {
            if (!Off) raylib.End();
        }
    }
}
