/*
 * Builds a button from a template for each offered language that is available, and marks the
 * current one. A click moves the mark at once and asks for the switch; the success event then
 * closes the menu, while the abort event puts the mark back. Both events are bound only while the
 * menu is enabled.
 */
namespace Brisvale.Game;

/// <summary>A button for each language that the game has texts in.</summary>
public sealed class UIChangeLanguageMenu : Behaviour
{
    // Set by the template.
    public UILanguageButton languageBtnTmplate;

    readonly Dictionary<LanguageCode, UILanguageButton> languageButtons = [];

    public void SwitchLanguage(LanguageCode code)
    {
        Mark(code);
        // On false the menu closes at once; otherwise it stays open until one of the two events
        // comes.
        if (!Language.SwitchLanguage(code, ignoreCurrent: false)) CloseWindow();
    }

    public void CloseWindow() => Host.SetActive(false);

    protected override void OnFirstFrame()
    {
        var icons = ResourceManager.GetLanguageIconSettings()?.icons ?? [];
        foreach (var code in Language.Offered)
        {
            if (!Language.IsLanguageAvailable(code)) continue;
            var made = languageButtons[code] = Clone(languageBtnTmplate, languageBtnTmplate.Transform.Parent);
            made.text.Text = code.ToString().Replace('_', ' ');
            made.icon.Sprite = icons.Find(x => x.code == code).icon;
            // Without a sprite the picture is switched off, and the button shows only its text.
            made.icon.Enabled = made.icon.Sprite != null;
            made.button.onClick.Add(() => SwitchLanguage(code), this);
        }

        languageBtnTmplate.Host.SetActive(false);
        Mark(Language.CurrentLanguage());
    }

    protected override void OnEnable()
    {
        Language.OnSuccessSwitch += OnSuccessSwitchLanguage;
        Language.OnAbortSwitch += OnAbortSwitchLanguage;
    }

    protected override void OnDisable()
    {
        Language.OnSuccessSwitch -= OnSuccessSwitchLanguage;
        Language.OnAbortSwitch -= OnAbortSwitchLanguage;
    }

    void OnSuccessSwitchLanguage()
    {
        Language.OnLanguageSwitch();
        CloseWindow();
    }

    /// <summary>
    /// The click has already marked the wanted language, so the mark returns to the one still in
    /// use.
    /// </summary>
    void OnAbortSwitchLanguage() => Mark(Language.CurrentLanguage());

    void Mark(LanguageCode chosen)
    {
        foreach (var (code, button) in languageButtons) button.toggle.SetActive(code == chosen);
    }
}
