namespace Brisvale.Game;

/// <summary>Fills the label on its object with a text of the current language.</summary>
public sealed class TMPLocalize : Behaviour, ILocalize
{
    public string sheetTitle = "";
    public string textKey = "";

    /// <summary>Shows with the next update.</summary>
    public void SetTextKey(string key, string sheet) => (textKey, sheetTitle) = (key, sheet);

    public void UpdateLocalizedText()
    {
        if (Host.Get<Label>() is { } label) label.Text = Language.Get(textKey, sheetTitle.Length > 0 ? sheetTitle : Constants.LOCALIZATION_SHEET_COMMON);
    }

    public void OnLanguageSwitch() => UpdateLocalizedText();

    protected override void OnFirstFrame() => UpdateLocalizedText();
}
