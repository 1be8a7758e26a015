namespace Brisvale.Game;

/// <summary>A task for the bundle of a part of the town.</summary>
public abstract class BaseLocationBundleAssetTask(string bundleName) : BaseBundleAssetTask(bundleName)
{
    readonly List<LocationPart> _locationAssets = [];

    public void AddLocationAsset(LocationPart locationAsset) => _locationAssets.Add(locationAsset);

    protected IEnumerable<LocationSpritesAtlas> Atlases()
    {
        foreach (var part in _locationAssets)
            foreach (var atlas in part.atlases)
                yield return atlas;
    }
}
