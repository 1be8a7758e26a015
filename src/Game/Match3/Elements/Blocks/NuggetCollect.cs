namespace Match3Engine;

/// <summary>A piece of gold on its way to the goal.</summary>
public sealed class NuggetCollect : Behaviour
{
    // Set by the template.
    public Sprite[] nuggetSprites = [];
    public SpriteView sr;

    public void SetSkin(int skinId) => sr.Sprite = nuggetSprites[skinId];
}
