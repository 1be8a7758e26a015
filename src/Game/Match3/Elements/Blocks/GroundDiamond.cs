namespace Match3Engine;

/// <summary>A diamond on its way to the goal.</summary>
public sealed class GroundDiamond : Behaviour
{
    // Set by the template.
    public Sprite[] diamondSprites = [];
    public SpriteView sr;

    public void SetSkin(int skinId) => sr.Sprite = diamondSprites[skinId];
}
