namespace Brisvale.Game;

public static class PictureExtensions
{
    /// <summary>Without a sprite the picture hides: it would be a white rectangle.</summary>
    public static void Show(this Picture picture, Sprite? sprite)
    {
        picture.Sprite = sprite;
        picture.Enabled = sprite != null;
    }
}
