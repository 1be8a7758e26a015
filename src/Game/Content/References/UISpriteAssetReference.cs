/*
 * LoadObject needs a Picture on the same object; without one, or without a sprite for MainInfo, it
 * logs and changes nothing.
 */
namespace Brisvale.Game;

/// <summary>For the picture on its object.</summary>
public sealed class UISpriteAssetReference : BaseAssetReference
{
    public override void LoadObject()
    {
        if (Host.Get<Picture>() is not { } picture) Log.Error("image component is null", this);
        else if (GetAssetObject<Sprite>(MainInfo) is { } sprite) picture.Sprite = sprite;
        else Log.Error("sprite is null", this);
    }
}
