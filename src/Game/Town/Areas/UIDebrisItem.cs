namespace Brisvale.Game;

/// <summary>A piece of the area's thing, in the bag.</summary>
public sealed class UIDebrisItem : Behaviour
{
    public Picture img;

    public void SetImage(Sprite? sprite) => img.Sprite = sprite;
}
