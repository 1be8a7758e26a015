/*
 * Sets a text's font by the current language and leaves its material alone.
 */
namespace Brisvale.Game;

/// <summary>A font, and other ones for some languages.</summary>
public sealed class TextStyleLocalizedFontAsset : TextStyleBase
{
    public Font defaultFontAsset;
    public List<LanguageFontAsset> languageFontAssets = [];

    /// <summary>
    /// The default serves only languages without an entry; the first entry for a code wins.
    /// </summary>
    public Font GetFontAssetByLanguageCode(LanguageCode code) =>
        languageFontAssets.Find(x => x.languageCode == code) is { } own ? own.fontAsset : defaultFontAsset;

    public override void ApplyStyle(Label text) => text.Font = GetFontAssetByLanguageCode(Language.CurrentLanguage());

    public sealed class LanguageFontAsset
    {
        public LanguageCode languageCode;
        public Font fontAsset;
    }
}
