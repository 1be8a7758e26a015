namespace Brisvale.Game;

/// <summary>Pictures that belong together, such as those of one place in the town.</summary>
public sealed class SpriteAssetData : DataAsset
{
    public List<Sprite> m_Sprites = [];

    public void AddSprite(Sprite sprite) => m_Sprites.Add(sprite);

    /// <summary>None when it isn't among them.</summary>
    public Sprite? GetSprite(string name) => m_Sprites.Find(x => x.Name == name);
}
