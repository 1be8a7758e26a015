namespace Brisvale.Engine;

/// <summary>Keeps the textures of these pictures on the graphics card while it lives, so that no frame waits for them.</summary>
public sealed class PicturesAtHand : Behaviour
{
    // Set by the template.
    public Sprite[] sprites = [];

    readonly PictureStock stock = new();

    protected internal override void OnCreate()
    {
        foreach (var sprite in sprites) stock.Add(sprite);
    }

    protected internal override void OnDestroy() => stock.Clear();
}
