namespace Brisvale.Game;

/// <summary>The languages whose letters our fonts lack. Their fonts come with the language pack.</summary>
public sealed class TextStyleAtlassesSettings : DataAsset
{
    public List<TextStyleAtlass> atlasses = [];

    /// <summary>The font of the current language, when it has one of its own and that is loaded.</summary>
    public static Font? CurrentAtlass => Of(Language.CurrentLanguage())?.asset;

    public static bool NeedToLoadAtlasses(LanguageCode code) => Of(code) != null;

    public static void TryLoadAtlasses(LanguageCode code) => Of(code)?.LoadAtlass();

    static TextStyleAtlass? Of(LanguageCode code) =>
        AssetBundlesLoader.GetSettings<TextStyleAtlassesSettings>(null, nameof(TextStyleAtlassesSettings))?.atlasses.Find(x => x.code == code);
}

public sealed class TextStyleAtlass
{
    public LanguageCode code;

    /// <summary>The name of the font.</summary>
    public string atlassPath = "";

    public string atlassBundle = Constants.ADDITIVE_LANGUAGES_BUNDLE_NAME;

    public Font? asset { get; private set; }

    public void LoadAtlass() => asset = AssetBundlesLoader.Find<Font>(atlassBundle, atlassPath) ?? Assets.Load<Font>(atlassPath);
}
