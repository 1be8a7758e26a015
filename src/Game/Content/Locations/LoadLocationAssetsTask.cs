namespace Brisvale.Game;

/// <summary>
/// Fetches the bundle and gives its pictures to the views. What is missing is logged and left out. Nobody waits for a newer
/// version of one that ships with the game: its pictures take their places when they come.
/// </summary>
public sealed class LoadLocationAssetsTask(string bundleName) : BaseLocationBundleAssetTask(bundleName)
{
    public override bool IsLoadingScreenRequeired() => !AssetBundlesLoader.IsShipped(BundleName) && NeedsDownload();

    public override void Do()
    {
        if (IsCompleted || !AssetBundlesLoader.IsShipped(BundleName) && !Fetch()) return;
        IsCompleted = true;
        PutAll();
        AssetBundlesLoader.Refresh(BundleName, PutAll);
    }

    void PutAll()
    {
        foreach (var wanted in Atlases())
            if (AssetBundlesLoader.GetLocationAtlasAsset<SpriteAssetData>(BundleName, wanted.spriteAtlasName) is { } atlas)
                PutHolons(wanted, atlas);
    }

    void PutHolons(LocationSpritesAtlas wanted, SpriteAssetData atlas)
    {
        foreach (var entry in wanted.assets)
        {
            var sprite = atlas.GetSprite(entry.spritePath);
            if (sprite == null || entry.spriteRenderers.Exists(static view => view == null))
                Log.Error($"{BundleName}/{wanted.spriteAtlasName}/{entry.spritePath} is null");
            foreach (var view in entry.spriteRenderers)
                if (sprite != null && view != null)
                    view.Sprite = sprite;
        }
    }
}
