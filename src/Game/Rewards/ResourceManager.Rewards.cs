using Gifts;

namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static AllGiftsPacks GetAllGiftsPacks() => RewardSettings<AllGiftsPacks>("AllGiftsPacks");

    public static BagItemResource GetBagItemSettings() => Essential<BagItemResource>("Match3/BagItemResource");

    /// <summary>Settings that a download may replace. Without their file they are empty.</summary>
    static T RewardSettings<T>(string name) where T : DataAsset, new() => AssetBundlesLoader.GetDatacard(null, name) as T ?? new T();
}
