namespace Brisvale.Game;

/// <summary>A task for the bundle of a part of the town.</summary>
public abstract class BaseLocationBundleAssetTask(string bundleName) : BaseBundleAssetTask(bundleName)
{
    List<LocationPart> _locationAssets = [];

    public void AddLocationAsset(LocationPart locationAsset) => _locationAssets.Add(locationAsset);

    /// <summary>In place of those that it had.</summary>
    public void AddLocationAssets(List<LocationPart> locationAssets) => _locationAssets = locationAssets;

    protected IEnumerable<LocationSpritesAtlas> Atlases()
    {
        foreach (var part in _locationAssets)
            foreach (var atlas in part.atlases)
                yield return atlas;
    }
}
