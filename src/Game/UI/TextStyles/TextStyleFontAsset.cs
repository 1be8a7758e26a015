namespace Brisvale.Game;

/// <summary>A font with its outline. One that comes with the downloads can have another in its place until they are there.</summary>
public sealed class TextStyleFontAsset : TextStyleBase
{
    public Font fontAsset;
    public Material? material;
    public bool usefallback;
    public Font? fallbackFontAsset;
    public Material? fallbackMaterial;

    public static bool IsFontBundlesLoaded() => AssetBundlesLoader.IsAssetBundleLoaded(Constants.COMMON_SETTINGS_BUNDLE_NAME);

    public static void ApplyFont(Label text, Font? font, Material? mat)
    {
        if (font == null) return;
        text.Font = TextStyleAtlassesSettings.CurrentAtlass ?? font;
        if (mat != null) text.FontMaterial = mat;
    }

    public override void ApplyStyle(Label text)
    {
        if (!usefallback || IsFontBundlesLoaded()) ApplyFont(text, fontAsset, material);
        else ApplyFont(text, fallbackFontAsset, fallbackMaterial);
    }
}
