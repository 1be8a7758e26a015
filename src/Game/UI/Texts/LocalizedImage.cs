/*
 * Sets the picture's sprite from the entry for the current language on the first frame, and again
 * on a language switch if changeWhenSwitch is on.
 */
namespace Brisvale.Game;

/// <summary>A picture of its own for some languages.</summary>
public sealed class LocalizedImage : Behaviour, ILocalize
{
    public bool changeWhenSwitch;
    public Picture image;
    public List<LanguageIconSettings.LanguageIcon> icons = [];

    public void OnLanguageSwitch()
    {
        if (changeWhenSwitch) Show();
    }

    protected override void OnFirstFrame() => Show();

    void Show()
    {
        var code = Language.CurrentLanguage();
        // With no entry for the code, Find gives a default struct whose icon is null, so the
        // picture stays as it was.
        if (icons.Find(x => x.code == code).icon.OrNull() is not { } icon) return;
        image.Sprite = icon;
        image.NativeSize();
    }
}
