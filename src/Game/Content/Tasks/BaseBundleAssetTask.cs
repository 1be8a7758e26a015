namespace Brisvale.Game;

/// <summary>One bundle's share of a loading.</summary>
public abstract class BaseBundleAssetTask(string bundleName)
{
    public string BundleName { get; } = bundleName;

    public bool IsCompleted { get; protected set; }

    /// <summary>Whether the player will have to wait for a download.</summary>
    public virtual bool IsLoadingScreenRequeired() => false;

    /// <summary>Starts it or brings it on; called until it is complete.</summary>
    public abstract void Do();

    /// <summary>Once, when all tasks of the loading are complete.</summary>
    public virtual void DoPostAction() { }

    /// <summary>Whether the bundle is listed and has to come from the server.</summary>
    protected bool NeedsDownload() => AssetBundlesLoader.IsServerContainsBundle(BundleName) && !AssetBundlesLoader.IsBundleCached(BundleName);

    /// <summary>Asks for the bundle; true when there is nothing more to wait for.</summary>
    protected bool Fetch()
    {
        if (!AssetBundlesLoader.IsUpToDate(BundleName)) AssetBundlesLoader.LoadAssetBundle(BundleName, necessaryLoad: true);
        return AssetBundlesLoader.IsSettled(BundleName) || !AssetBundlesLoader.IsServerContainsBundle(BundleName);
    }
}
