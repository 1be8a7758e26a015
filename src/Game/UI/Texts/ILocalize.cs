namespace Brisvale.Game;

/// <summary>Shows texts or pictures that depend on the language.</summary>
public interface ILocalize
{
    void OnLanguageSwitch();
}
