namespace Brisvale.Engine;

/// <summary>A texture that cameras draw into.</summary>
public sealed class RenderTarget(int width, int height) : EngineObject
{
    public readonly int Width = width, Height = height;

    int id;
    Texture? texture;

    public Texture Texture => texture ??= new Texture(Width, Height, Id);

    internal int Id => id != 0 ? id : id = App.Current.Platform.Graphics.AddTarget(Width, Height);

    /// <summary>That size or a little more: with a side that is a power of two, a driver may have to compile its shaders anew.</summary>
    public static Vector2 Fit(Vector2 size) => new(Side((int)size.X), Side((int)size.Y));

    // By two, so that its middle stays where it is on the pixels.
    static int Side(int pixels) => int.IsPow2(pixels) ? pixels + 2 : pixels;

    /// <summary>For drawing into it without a camera, at once; the caller ends the painter.</summary>
    /// <param name="seen">The part of the plane that fills it.</param>
    /// <param name="background">Where nothing is drawn.</param>
    public Painter Begin(Rect seen, Rgba background)
    {
        Painter painter = App.Current.Views.Painter;
        painter.Begin(Id, new Vector2(Width, Height), background);
        painter.Look(Matrix4x4.CreateTranslation(new Vector3(-seen.Center, 0)) * Matrix4x4.CreateScale(2 / seen.Width, 2 / seen.Height, 1));
        return painter;
    }

    /// <summary>Gives its memory back; it is empty when drawn into again.</summary>
    public void Free()
    {
        if (id != 0) App.Current.Platform.Graphics.Free(id);
        (id, texture) = (0, null);
    }
}
