/*
 * Walks each atlas entry of the parts it was given and empties the views that still exist, then
 * closes the bundle and completes within the same call.
 */
namespace Brisvale.Game;

/// <summary>Takes the pictures from the views and closes the bundle.</summary>
public sealed class UnloadLocationAssetTask(string bundleName) : BaseLocationBundleAssetTask(bundleName)
{
    public override void Do()
    {
        foreach (var atlas in Atlases())
            foreach (var entry in atlas.assets)
                foreach (var view in entry.spriteRenderers)
                    if (view != null)
                        view.Sprite = null;
        // Objects already loaded aren't unloaded along with the bundle, so a picture still held
        // elsewhere isn't taken away here.
        AssetBundlesLoader.UnloadAssetBundle(BundleName, unloadAllLoadedObjects: false);
        IsCompleted = true;
    }
}
