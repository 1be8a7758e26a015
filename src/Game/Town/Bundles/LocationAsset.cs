/*
 * Puts a blueprint copy under its own transform, where the child itself records that loading is
 * done.
 */
namespace Brisvale.Game;

/// <summary>Takes a copy of a template as its child.</summary>
public sealed class LocationAsset : BaseLocationAsset
{
    public string assetName = "";

    /// <summary>
    /// Any child counts as loaded, so a second copy isn't asked for.
    /// </summary>
    public override bool NeedLoad() => Transform.ChildCount == 0;

    public override void PutObject(EngineObject obj) => Clone(obj, Transform);

    public override void ClearObject()
    {
        if (Transform.Child(0) is { } child) Destroy(child.Host);
    }

    public override string GetFullPath() => $"Assets/Blueprints/Locations/{assetName}.blueprint";

    public override LoadAssetType GetLoadAssetType() => LoadAssetType.Holon;
}
