namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static AreaUnlockSettings? GetAreaUnlockSettings() => GetResource<AreaUnlockSettings>("AreaUnlockSettings");

    /// <summary>Which level gives which piece of an area's thing.</summary>
    public static DebrisDataBase? GetDebrisDataBase() => GetResource<DebrisDataBase>("Match3/DebrisDataBase");

    public static SceneObject? GetNavigationPoints() => BundleFirst<SceneObject>(Constants.PATH_TO_NAVIGATIONPATH);

    public static LocationBuildingsCloudSettings? GetLocationBuildingCloudSettings() =>
        GetResource<LocationBuildingsCloudSettings>("LocationBuildingCloudSettings");

    /// <summary>As the bundle "textures" has it, else the built-in one.</summary>
    public static Texture? GetGroundTexture(string name) =>
        (HasTextures ? AssetBundlesLoader.GetTextureAsset(Bundle.Pictures + name) : null) ?? Assets.Load<Texture>(name);

    /// <summary>As the bundle "textures" has it, else the built-in one.</summary>
    public static Sprite? GetLevelBackground(AreaType area)
    {
        var name = new AreaPacks(area).LevelBackground;
        return (HasTextures ? AssetBundlesLoader.GetSpriteAsset(Bundle.Pictures + name) : null) ?? GetResource<Sprite>(name);
    }

    static bool HasTextures => AssetBundlesLoader.IsAssetBundleLoaded(Constants.TEXTURES_BUNDLE_NAME);
}
