/*
 * Steps a fixed scene in the game's engine and offers it to the bench as two rows, one that sends
 * its drawing and one that doesn't. Both rows work on the one Cascade in Shared, so the frame
 * count and the places of the sprites carry over from one row to the other. Its constructor turns
 * the quads of a Picture into sprites, particle effects and labels. Each Build is one Step, which
 * moves the scene, tells the Sender whether to pass drawing on, and then runs the App for a
 * sixtieth of a second.
 */
using System.Numerics;
using Brisvale.Desktop;
using Brisvale.Engine;

[assembly: System.Runtime.Versioning.SupportedOSPlatform("linux")]

namespace Bench.Draw;

/// <summary>A cascade, as the game draws it.</summary>
public sealed class GameCascade : IScene
{
    public string Name => "the game: cascade";
    public int Draws => Cascade.Shared.Draws;

    public void Build() => Cascade.Shared.Step(send: true);

    /// <summary>The step has sent everything already.</summary>
    public void Flush() { }
}

/// <summary>A frame of that cascade without OpenGL: the game's own share of it.</summary>
public sealed class GameCascadeNotSent : IScene
{
    public string Name => "the game: cascade, not sent";
    public int Draws => 0;
    public void Build() => Cascade.Shared.Step(send: false);
    public void Flush() { }
}

/// <summary>The bench's own picture as objects of the game: sprites whose upper ones move, particles that turn and fade, texts.</summary>
sealed class Cascade
{
    const int Sprites = 324, Particles = 500, EffectParticles = 10, FadeFrames = 32, Pixels = 70;
    const string Digits = "0123456789";

    public static readonly Cascade Shared = new();

    readonly App app;
    readonly Sender graphics = new();
    readonly List<Transform> chips = [];
    readonly List<(Particles View, Particle[] Start)> effects = [];
    readonly Dictionary<Rect, Sprite> parts = [];
    readonly Texture atlas = Atlas();
    int frame;

    /// <summary>
    /// The quads come in three runs: 324 for sprites, 500 for fifty effects of ten particles, the
    /// rest for labels of ten digits. That rest has to be a multiple of ten, else the last range
    /// throws.
    /// </summary>
    Cascade()
    {
        app = new App(new Platform { Graphics = graphics }, seed: 7);
        new SceneObject("camera").Add<Camera>().Size = 360f / Pixels;
        Quad[] quads = new Picture(true, 1).Quads;
        for (var i = 0; i < Sprites; i++) AddSprite(quads[i], i % 4);
        for (var i = Sprites; i < Sprites + Particles; i += EffectParticles) AddEffect(quads[i..(i + EffectParticles)]);
        var canvas = UiRect.Make("interface").Host.Add<Canvas>();
        canvas.Design = graphics.Screen;
        for (var i = Sprites + Particles; i < quads.Length; i += Digits.Length) AddText(quads[i..(i + Digits.Length)], canvas);
    }

    void AddSprite(in Quad quad, int layer)
    {
        var sprite = new SceneObject("sprite");
        sprite.Transform.Position = Place(quad);
        sprite.Transform.LocalScale = new Vector3(quad.Width / Pixels);
        var view = sprite.Add<SpriteView>();
        (view.Sprite, view.Order) = (Part(quad), layer);
        // Every fourth sprite has the highest order and moves, 81 of the 324.
        if (layer == 3) chips.Add(sprite.Transform);
    }

    void AddEffect(Quad[] quads)
    {
        var view = new SceneObject("effect").Add<Particles>();
        (view.Sprite, view.SortLayer, view.Max) = (Part(quads[0]), "Particles", EffectParticles);
        view.ColorOver = new Gradient(new(0, Rgba.White.WithAlpha(0)), new(1, Rgba.White));
        effects.Add((view, Array.ConvertAll(quads, quad =>
            new Particle { Position = Place(quad), Spin = 180, Size = new Vector3(quad.Width / Pixels), Color = Rgba.White, Life = FadeFrames / 60f })));
    }

    /// <summary>Real letters: they bring a second texture, and the shader for distance fields.</summary>
    void AddText(Quad[] quads, Canvas canvas)
    {
        var rect = UiRect.Make("text", canvas.Transform);
        // 7 and 10 are half of a digit's 14 by 20 cell, which leads from the first quad's centre
        // to the label's corner. A quad at 100, 50 gives 93, -40.
        rect.Place("top-left", pos: new Vector2(quads[0].X - 7, 10 - quads[0].Y), size: new Vector2(quads.Length * 14, 20));
        Font font = Assets.Load<Font>("nunito-black") ?? throw new FileNotFoundException($"There is no font in {ContentFiles.Folder}");
        var label = rect.Host.Add<Label>();
        (label.Font, label.Size, label.Text) = (font, 22, Digits);
    }

    /// <summary>
    /// Turns pixels with y downwards into units around the middle of a 1280 by 720 picture: 710,
    /// 290 becomes 1, 1.
    /// </summary>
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
        for (var i = 0; i < size * size; i++)
        {
            // Cells of 128 pixels, 16 to a row, take their colour from their number: cell 1 has
            // hue 47, so red 47, green 141 and blue 329 % 256 = 73.
            int column = i % size, row = i / size, hue = (column / 128 + row / 128 * 16) * 47;
            // A disc with a soft rim: full up to 54 pixels from the cell's centre, half at 58,
            // nothing from 62. The colours below are multiplied by it too.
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
        // They begin anew before they are over, so that no frame lacks them.
        if (frame % (FadeFrames - 1) == 0)
            foreach (var (view, start) in effects)
                view.SetAll(start);
        // Ten steps up and ten down in every twenty, so the chips swing about their places and
        // don't drift out of the picture.
        float step = ++frame % 20 < 10 ? 0.01f : -0.01f;
        foreach (Transform chip in chips) chip.LocalPosition += new Vector3(0, step, 0);
        // Has to be set before the step, as the Sender looks at it when a drawing begins.
        graphics.Off = !send;
        app.Step(1 / 60f);
    }
}
