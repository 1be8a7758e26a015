/*
 * Gives typed access to four kinds of settings, each through the shared GetSettings, whose result
 * may be null.
 */
using Shop;
using Training;

namespace Brisvale.Game;

public sealed partial class AssetBundlesLoader
{
    public static ShopPacksStorage? GetShopSettings(string? path, string assetName) => GetSettings<ShopPacksStorage>(path, assetName);

    public static TrainingSettings? GetTrainingSettings(string? path, string assetName) => GetSettings<TrainingSettings>(path, assetName);

    public static EventPackSettings? GetEventPackSettingsAsset(string? path, string assetName) => GetSettings<EventPackSettings>(path, assetName);

    /// <summary>
    /// The one of the four that passes mayStayLocal, so the same path and name needn't be treated
    /// as for the others.
    /// </summary>
    public static QuestsDatabase? GetQuestsDatabase(string? path, string assetName) => GetSettings<QuestsDatabase>(path, assetName, mayStayLocal: true);
}
