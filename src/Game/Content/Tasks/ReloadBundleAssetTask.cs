namespace Brisvale.Game;

/// <summary>Ends a bundle with all that was taken from it, and opens it anew.</summary>
public sealed class ReloadBundleAssetTask : BaseBundleAssetTask
{
    public ReloadBundleAssetTask(string bundleName) : base(bundleName) => AssetBundlesLoader.UnloadAssetBundle(bundleName, unloadAllLoadedObjects: true);

    public override void Do() => IsCompleted = Fetch();
}
