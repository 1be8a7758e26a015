namespace Brisvale.Game;

/// <summary>Lists the views of the town whose pictures come in bundles. The valley enters them as it is laid out.</summary>
public sealed class LocationAssetManager : TallowSingleton<LocationAssetManager>
{
    public List<LocationPart> locationParts = [];

    /// <summary>An empty one for a bundle that no part names.</summary>
    public LocationPart GetPart(string bundleName) => locationParts.Find(part => part.bundleName == bundleName) ?? new LocationPart();
}
