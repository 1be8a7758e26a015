namespace Brisvale.Engine;

/// <summary>Keeps the textures of these pictures on the graphics card while it lives, so that no frame waits for them.</summary>
public sealed class PicturesAtHand : Behaviour
{
    // Set by the template.
    public Sprite[] sprites = [];

    protected internal override void OnCreate()
    {
        foreach (var sprite in sprites)
        {
            sprite.Texture.Keepers++;
            if (!App.Current.Platform.IsQuiet) sprite.Texture.IdOn(App.Current.Platform.Graphics);
        }
    }

    protected internal override void OnDestroy()
    {
        foreach (var sprite in sprites) sprite.Texture.Keepers--;
    }
}
