namespace Brisvale.Game;

/// <summary>For a bundle that isn't needed yet.</summary>
public class EmptyLocationAssetTask(string bundleName) : BaseLocationBundleAssetTask(bundleName)
{
    public override void Do() => IsCompleted = true;
}
