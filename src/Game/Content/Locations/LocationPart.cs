namespace Brisvale.Game;

/// <summary>The views of one part of the town whose pictures a bundle names.</summary>
public sealed class LocationPart
{
    public string bundleName = "";
    public List<LocationSpritesAtlas> atlases = [];
}

public sealed class LocationSpritesAtlas
{
    public string spriteAtlasName = "";
    public List<LocationSprites> assets = [];
}

public sealed class LocationSprites
{
    /// <summary>The picture's name in the atlas.</summary>
    public string spritePath = "";

    public List<SpriteView?> spriteRenderers = [];
}
