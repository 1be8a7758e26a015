namespace Brisvale.Game;

/// <summary>Brings a bundle up to date.</summary>
public class LoadInitialBundleTask(string bundleName) : BaseBundleAssetTask(bundleName)
{
    public override bool IsLoadingScreenRequeired() => NeedsDownload();

    public override void Do() => IsCompleted = Fetch();
}
