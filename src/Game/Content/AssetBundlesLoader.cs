namespace Brisvale.Game;

/// <summary>The settings below "SettingsBundles", taken from the built-in content.</summary>
public sealed partial class AssetBundlesLoader : TallowSingleton<AssetBundlesLoader>
{
    const string Settings = "SettingsBundles/";

    public static BoostersSettings? GetBoosterSettings(string? path, string assetName) => GetSettings<BoostersSettings>(path, assetName);

    public static DataAsset? GetDatacard(string? path, string assetName) => GetSettings<DataAsset>(path, assetName);

    public static TextAsset? GetSettingsXMLAsset(string? path, string assetName) => GetSettings<TextAsset>(path, assetName);

    /// <param name="path">A folder below the settings, or null.</param>
    /// <param name="assetName">Without extension.</param>
    static T? GetSettings<T>(string? path, string assetName) where T : EngineObject =>
        ResourceManager.GetResource<T>(path is null ? Settings + assetName : $"{Settings}{path}/{assetName}");
}
