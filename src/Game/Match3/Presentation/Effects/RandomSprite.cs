namespace Match3Engine;

/// <summary>Shows one of several pictures, drawn by chance.</summary>
public sealed class RandomSprite : Behaviour
{
    // Set by the template.
    public Sprite[] sprites = [];

    protected override void OnFirstFrame()
    {
        if (sprites.Length > 0 && Host.Get<SpriteView>() is { } view) view.Sprite = sprites[Rand.Looks.Int(0, sprites.Length)];
        Destroy(this);
    }
}
