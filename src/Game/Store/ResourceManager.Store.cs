namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static TextAsset? GetProductData() => BundleFirst<TextAsset>("QuenmoorStoreProductsData");

    /// <summary>The offers of a game without a server, in the form of a server's reply.</summary>
    public static TextAsset? GetSpecialOffersData() => BundleFirst<TextAsset>("SpecialOffers");

    public static StorePictures GetStorePictures() => BundleFirst<StorePictures>("StorePictures") ?? Essential<StorePictures>("StorePictures");

    public static LivesSettings GetLivesSettings() => Essential<LivesSettings>("LivesSettings");

    public static DailyDealsShopSettings GetDailyDealsShopSettings() => Essential<DailyDealsShopSettings>("DailyDealsShopSettings");
}
