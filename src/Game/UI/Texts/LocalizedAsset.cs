namespace Brisvale.Game;

/// <summary>Swaps the texture of a picture for the one of that name in the current language, where there is one.</summary>
public sealed class LocalizedAsset : Behaviour, ILocalize
{
    // Set by the template.
    public Picture localizeTarget;

    public void LocalizeAsset()
    {
        if (localizeTarget.Texture is { } shown && Language.GetAsset(System.IO.Path.GetFileName(shown.Name)) is { } own) localizeTarget.Texture = own;
    }

    public void OnLanguageSwitch() => LocalizeAsset();

    protected override void OnCreate() => LocalizeAsset();
}
