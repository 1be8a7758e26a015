/*
 * Typed ways to the town's settings: each method fixes the asset type that GetSettings looks for
 * and passes on the name, and the result may be null.
 */
using BuildingSettingsSpace;
using Business;
using Passers;

namespace Brisvale.Game;

public sealed partial class AssetBundlesLoader
{
    public static BuildingsSettings? GetBuildingSettings(string? path, string assetName) => GetSettings<BuildingsSettings>(path, assetName);

    public static BusinessSettings? GetBusinessPackSettingsAsset(string? path, string assetName) => GetSettings<BusinessSettings>(path, assetName);

    /// <summary>
    /// The folder is fixed here, so callers give only the name.
    /// </summary>
    public static PassersDataBase? GetPasserDataBase(string assetName) => GetSettings<PassersDataBase>(PassersDataBase.Folder, assetName);

    public static LevelMapSettings? GetLevelMapSettings(string? path, string assetName) => GetSettings<LevelMapSettings>(path, assetName);
}
