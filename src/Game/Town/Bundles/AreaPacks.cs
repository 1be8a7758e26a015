namespace Brisvale.Game;

/// <summary>The three packs that an area's art comes in. They count as the story's locations do, from 1.</summary>
public readonly record struct AreaPacks(AreaType Area)
{
    public const string Scenery = "Assets/Art/Locations/Scenery";

    /// <summary>In each of the three, the list of its buildings' pictures.</summary>
    public const string AtlasPath = AssetBundlesLoader.LocationAtlases + "/" + Atlas;

    const string Atlas = "Buildings";

    /// <summary>What the story doesn't change: scenery, clouds and houses.</summary>
    public string Land => $"location_{Location}";

    /// <summary>The buildings as the player finds them.</summary>
    public string Before => $"loc{Location}def";

    /// <summary>All their later stages and looks.</summary>
    public string Mended => $"loc{Location}rep";

    /// <summary>The picture behind its levels. It is in none of the three, but in "textures".</summary>
    public string LevelBackground => $"scenery/level-area{(int)Area}";

    int Location => (int)Area + 1;

    public TownScenery GetScenery() => AssetBundlesLoader.FindOrCopy<TownScenery>(Land, Scenery) ?? new TownScenery();

    /// <summary>Which views take which picture from which pack. Until then they show the built-in ones.</summary>
    /// <param name="buildings">All of the area, as their template makes them.</param>
    public List<LocationPart> GetParts(SceneObject buildings)
    {
        var views = new List<SpriteView>();
        buildings.FindAll(views, inactive: true);
        return [PartOf(Land, views), PartOf(Before, views), PartOf(Mended, views)];
    }

    static LocationPart PartOf(string pack, List<SpriteView> views)
    {
        var part = new LocationPart { bundleName = pack };
        if (Assets.Load<SpriteAssetData>(AssetBundlesLoader.BuiltInCopy(pack, AtlasPath)) is not { } builtIn) return part;
        var pictures = builtIn.m_Sprites.ConvertAll(picture => new LocationSprites
        {
            spritePath = picture.Name,
            spriteRenderers = [.. views.FindAll(view => ReferenceEquals(view.Sprite, picture))],
        });
        part.atlases.Add(new LocationSpritesAtlas { spriteAtlasName = Atlas, assets = pictures });
        return part;
    }
}
