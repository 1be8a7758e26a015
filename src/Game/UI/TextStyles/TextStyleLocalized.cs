/*
 * Picks the list of styles for the current language and applies it to a text in order, so a later
 * style overrides an earlier one that sets the same property.
 */
namespace Brisvale.Game;

/// <summary>Several styles, and other ones for some languages.</summary>
public sealed class TextStyleLocalized : TextStyleBase
{
    public TextStyleBase[] defaultTextStyles = [];
    public List<LanguageTextStyles> languageTextStyles = [];

    /// <summary>
    /// A language's own list replaces the defaults entirely, even when it is empty.
    /// </summary>
    public TextStyleBase[] GetTextStylesByLanguageCode(LanguageCode code) =>
        languageTextStyles.Find(x => x.languageCode == code)?.textStyles ?? defaultTextStyles;

    public override void ApplyStyle(Label text)
    {
        foreach (var style in GetTextStylesByLanguageCode(Language.CurrentLanguage()))
            if (style != null)
                style.ApplyStyle(text);
    }

    public sealed class LanguageTextStyles
    {
        public LanguageCode languageCode;
        public TextStyleBase[] textStyles = [];
    }
}
