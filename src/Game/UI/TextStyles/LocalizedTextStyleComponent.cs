namespace Brisvale.Game;

/// <summary>The same, and again when the language changes.</summary>
public sealed class LocalizedTextStyleComponent : TextStyleComponent, ILocalize
{
    public override string GetStyleFolder() => "TextStyles/StylesTemplates";

    public void OnLanguageSwitch() => ApplyStyle();
}
