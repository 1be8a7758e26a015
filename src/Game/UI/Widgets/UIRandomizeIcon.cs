namespace Brisvale.Game;

/// <summary>Has the picture on its object show one of several sprites.</summary>
public sealed class UIRandomizeIcon : Behaviour
{
    public Sprite[] sprites = [];

    protected override void OnFirstFrame()
    {
        if (Host.Get<Picture>() is { } image && sprites.Length > 0) image.Sprite = sprites[Rand.Looks.Int(0, sprites.Length)];
    }
}
