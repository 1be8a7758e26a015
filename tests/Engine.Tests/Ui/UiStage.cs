namespace Brisvale.Engine.Tests;

/// <summary>A headless app of 1920 x 1080 pixels with one canvas, so that pixels are canvas units.</summary>
sealed class UiStage : IDisposable
{
    public UiStage()
    {
        App = App.Headless(seed: 7);
        Graphics.Screen = new Vector2(1920, 1080);
        Root = UiRect.Make("root");
        Canvas = Root.Host.Add<Canvas>();
    }

    public App App { get; }

    public UiRect Root { get; }

    public Canvas Canvas { get; }

    public QuietGraphics Graphics => (QuietGraphics)App.Platform.Graphics;

    /// <summary>Every letter is half as wide as high; a line is 1.2 times its size. "AV" stand 0.1 closer.</summary>
    public static Font Font()
    {
        var letters = new List<Glyph>();
        for (var c = ' '; c <= '~'; c++) letters.Add(new Glyph(c, 0.5f, c == ' ' ? default : new Vector4(0, 0, 0.5f, 0.7f), new Vector4(0, 0, 1, 1)));
        var info = new FontInfo
        {
            Texture = new TextureInfo("", 1, 1, 1),
            Ascent = 0.9f,
            Descent = 0.3f,
            LineHeight = 1.2f,
            CapHeight = 0.7f,
            Reach = 0.2f,
            Glyphs = [.. letters],
            Pairs = [FontInfo.Pair('A', 'V')],
            Shifts = [-0.1f],
        };
        return new Font("test", info, Texture.White);
    }

    public UiRect Box(string name, float x, float y, float width, float height, Transform? parent = null)
    {
        var rect = UiRect.Make(name, parent == null ? Root : parent);
        rect.Place("center", pos: new Vector2(x, y), size: new Vector2(width, height));
        return rect;
    }

    public void Step() => App.Step(1 / 60f);

    /// <summary>Presses and releases at a point, measured from the middle of the screen.</summary>
    public void Click(float x, float y)
    {
        App.Input.Press(new Vector2(960 + x, 540 + y));
        Step();
        App.Input.Release();
        Step();
    }

    public void Dispose() => App.Dispose();
}
