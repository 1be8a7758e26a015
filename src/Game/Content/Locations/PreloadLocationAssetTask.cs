namespace Brisvale.Game;

/// <summary>For the bundle that is needed next: it is fetched afterwards, and nobody waits for it.</summary>
public sealed class PreloadLocationAssetTask(string bundleName) : EmptyLocationAssetTask(bundleName)
{
    public override void DoPostAction()
    {
        if (NeedsDownload()) AssetBundlesLoader.LoadAssetBundle(BundleName, necessaryLoad: false);
    }
}
