namespace Brisvale.Game;

/// <summary>Shows a sprite at its own size, with its pivot on the anchor. The rectangle's pivot is its lower left corner.</summary>
public sealed class UIImageWithAnchor : Behaviour
{
    // Set by the template.
    public bool ignoreX;
    public bool ignoreY;

    public void SetSprite(Sprite sprite)
    {
        var picture = Host.Get<Picture>()!;
        picture.Sprite = sprite;
        picture.NativeSize();
        var rect = picture.UiRect;
        var at = -sprite.Pivot * rect.Size;
        rect.AnchoredPosition = new Vector2(
            ignoreX ? rect.AnchoredPosition.X : rect.LocalScale.X < 0 ? -at.X : at.X,
            ignoreY ? rect.AnchoredPosition.Y : rect.LocalScale.Y < 0 ? -at.Y : at.Y);
    }
}
