namespace Brisvale.Game;

/// <summary>Gives a style to its texts, and again when the language changes.</summary>
public sealed class LocalizedTextStyleComponent : TextStyleComponent, ILocalize
{
    public override string GetStyleFolder() => Constants.PATH_TO_TEXT_STYLES_TEMPLATES;

    public void OnLanguageSwitch() => ApplyStyle();
}
