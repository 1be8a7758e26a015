namespace Brisvale.Engine;

/// <summary>A texture that cameras draw into.</summary>
public sealed class RenderTarget(int width, int height) : EngineObject
{
    public readonly int Width = width, Height = height;

    int id;
    Texture? texture;

    public Texture Texture => texture ??= new Texture(Width, Height, Id);

    internal int Id => id != 0 ? id : id = App.Current.Platform.Graphics.AddTarget(Width, Height);

    /// <summary>Gives its memory back; it is empty when drawn into again.</summary>
    public void Free()
    {
        if (id != 0) App.Current.Platform.Graphics.Free(id);
        (id, texture) = (0, null);
    }
}
