/*
 * Assigns a loaded picture to a SpriteView together with the order and flips stored here.
 * PutObject finds or adds the view and keeps it in spriteRenderer, so that ClearObject can later
 * empty it and leave the view in place.
 */
namespace Brisvale.Game;

/// <summary>Takes a picture, and shows it as its template says.</summary>
public sealed class LocationSpriteAsset : BaseLocationAsset
{
    /// <summary>None is the one on its object, which is added if need be.</summary>
    public SpriteView? spriteRenderer;

    public string spriteAtlasName = "";
    public string spritePath = "";
    public int sortingOrder;
    public bool flipX, flipY;

    public override bool NeedLoad() => true;

    public override void PutObject(EngineObject obj)
    {
        // Anything but a Sprite, null included, is logged and leaves the current picture
        // unchanged.
        if (obj is not Sprite sprite)
        {
            Log.Error("sprite not found at path: " + spritePath, this);
            return;
        }

        if (spriteRenderer == null) spriteRenderer = Host.Get<SpriteView>() ?? Host.Add<SpriteView>();
        spriteRenderer.Sprite = sprite;
        FillSpriteRendererFields(spriteRenderer);
    }

    public void FillFieldsBySpriteRenderer(SpriteView view) => (sortingOrder, flipX, flipY) = (view.Order, view.FlipX, view.FlipY);

    public void FillSpriteRendererFields(SpriteView view) => (view.Order, view.FlipX, view.FlipY) = (sortingOrder, flipX, flipY);

    public override void ClearObject()
    {
        if (spriteRenderer != null) spriteRenderer.Sprite = null;
    }

    public override string GetFullPath() => spritePath;

    /// <summary>
    /// The whole path is the name here, whereas the base would cut off folders and extension.
    /// </summary>
    public override string GetAssetName() => spritePath;

    public override LoadAssetType GetLoadAssetType() => LoadAssetType.Sprite;
}
