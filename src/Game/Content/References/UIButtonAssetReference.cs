namespace Brisvale.Game;

/// <summary>For the states of the button on its object; one that names nothing stays as it is.</summary>
public sealed class UIButtonAssetReference : BaseAssetReference
{
    // Set by the template.
    public RefInfo HighLightedSpriteInfo, PressedSpriteInfo, DisabledSpriteInfo;

    public override void LoadObject()
    {
        if (Host.Get<Button>() is not { } button)
        {
            Log.Error("button component is null", this);
            return;
        }

        button.highlighted = GetAssetObject<Sprite>(HighLightedSpriteInfo) ?? button.highlighted;
        button.pressed = GetAssetObject<Sprite>(PressedSpriteInfo) ?? button.pressed;
        button.disabled = GetAssetObject<Sprite>(DisabledSpriteInfo) ?? button.disabled;
    }
}
