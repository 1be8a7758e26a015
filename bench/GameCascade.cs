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

/// <summary>81 cells of four sprites, 500 particles, 200 letters, all in motion.</summary>
sealed class Cascade
{
    const int Side = 9, Layers = 4, Effects = 50, EffectParticles = 10, Letters = 200;

    public static readonly Cascade Shared = new();

    readonly App app;
    readonly Sender graphics = new();
    readonly List<Transform> chips = [];

    Cascade()
    {
        app = new App(new Platform { Graphics = graphics }, seed: 7);
        new SceneObject("camera").Add<Camera>();
        Texture atlas = Atlas();
        for (int cell = 0; cell < Side * Side; cell++)
            for (int layer = 0; layer < Layers; layer++)
            {
                var chip = new SceneObject("chip");
                chip.Transform.Position = new Vector3(cell % Side - 4, cell / Side - 4, 0);
                chip.Transform.LocalScale = new Vector3(1 - 0.1f * layer);
                var view = chip.Add<SpriteView>();
                (view.Sprite, view.Order) = (Part(atlas, layer * 7 + cell % 6), layer);
                if (layer == Layers - 1) chips.Add(chip.Transform);
            }
        for (int i = 0; i < Effects; i++)
        {
            var effect = new SceneObject("effect");
            effect.Transform.Position = new Vector3(i % 10 - 4.5f, i / 10 * 2 - 4, 0);
            var particles = effect.Add<Particles>();
            (particles.Sprite, particles.SortLayer, particles.Max, particles.Gravity) = (Part(atlas, 40 + i % 8), "Particles", EffectParticles, 0.1f);
            for (int n = 0; n < EffectParticles; n++)
                particles.Emit(new Particle { Position = effect.Transform.Position + new Vector3(n * 0.1f - 0.5f, 0, 0), Spin = 180, Size = new Vector3(0.3f), Color = Rgba.White, Life = 1e9f });
        }
        Write(atlas);
    }

    void Write(Texture atlas)
    {
        var mesh = new Mesh();
        byte slot = mesh.Use(atlas);
        for (int i = 0; i < Letters; i++)
            mesh.Quad(new Rect(i % 50 * 0.2f, i / 50 * 0.3f, 0.2f, 0.28f), Part(atlas, 60 + i % 60).Uv, new Vertex { Color = Ink.White, Slot = slot });
        var text = new SceneObject("text");
        text.Transform.Position = new Vector3(-8, 3, 0);
        var view = text.Add<MeshView>();
        (view.Mesh, view.SortLayer) = (mesh, "UI");
    }

    static Sprite Part(Texture atlas, int index)
    {
        var area = new Rect(index % 16 * 128, index / 16 * 128, 128, 128);
        return new Sprite(atlas, area, area.Size, new Rect(0, 0, 128, 128), new Vector2(0.5f), 128);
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
        foreach (Transform chip in chips)
        {
            Vector3 at = chip.LocalPosition;
            chip.LocalPosition = at with { Y = at.Y < -4.5f ? 4.5f : at.Y - 0.05f };
        }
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
