/*
 * Offers to skip the running timer of one quest for a price. OpenPopup stores the quest, fills the
 * texts and starts timerUpdater, whose callback UpdateTimer keeps the seconds and the price in
 * step with the quest. The accept button either skips the timer and answers the opener, or leads
 * to the bank.
 */
namespace Brisvale.Game;

/// <summary>Offers to end a quest's timer for coins.</summary>
public sealed class UISpeedUpPopup : UIPopupWindow
{
    // Set by the template.
    public Label titleTextElement;
    public Label descriptionTextElement;
    public Label timerTextElement;
    public Label buttonTextElement;
    public Label skipPriceTextElement;
    public UIUpdater timerUpdater;
    public Transform characterImageRoot;

    Quest _targetQuest = null!;
    SceneObject? _goCharacterImage;
    int shownSeconds;

    /// <summary>With the quest's own texts where it has some.</summary>
    public void OpenPopup(Action<PopupCallbackParameters>? callback, Quest quest) =>
        OpenPopup(callback, quest, TextFor(quest, "Title"), TextFor(quest, "Text"), Common("ButtonText"));

    public void OpenPopup(Action<PopupCallbackParameters>? callback, Quest quest, string titleText, string descriptionText, string buttonText)
    {
        OpenPopup(callback, queue: false);
        // Must be set before UpdateTimer and UpdateCharacterImage run, as both read the quest from
        // this field.
        _targetQuest = quest;
        titleTextElement.Text = titleText;
        descriptionTextElement.Text = descriptionText;
        buttonTextElement.Text = buttonText;
        // No count of zero or more equals -1, so the UpdateTimer call below fills the labels even
        // if the previous opening ended on the same number of seconds.
        shownSeconds = -1;
        timerUpdater.StartUpdater(UpdateTimer, 0);
        UpdateTimer();
        UpdateCharacterImage();
    }

    public void OnAcceptButtonClick()
    {
        if (!IsWindowVisible()) return;
        // Only a successful skip is answered; when SkipTimer returns false, the bank opens and the
        // callback gets no answer from here.
        if (_targetQuest.SkipTimer()) Answer(PopupCallbackType.Accepted);
        else UIBankShopPopup.Open("journal", "speed_up");
    }

    /// <summary>When the time is up there is nothing left to offer, and the popup goes.</summary>
    public void UpdateTimer()
    {
        if (_targetQuest.Duration == 0) TryCloseWindowByEscapeButton();
        // The updater may call many times within one second; the labels are rewritten only when
        // the number changes.
        if (shownSeconds == _targetQuest.GetRemainingTime()) return;
        shownSeconds = _targetQuest.GetRemainingTime();
        if (shownSeconds > 0) timerTextElement.Text = TextUtils.SecondsToText(shownSeconds);
        skipPriceTextElement.Text = TextUtils.WithThousands(_targetQuest.GetSkipPrice());
    }

    public void UpdateCharacterImage()
    {
        // The old portrait goes first, so a quest without a character, or whose character has no
        // portrait, shows none instead of the previous quest's.
        RemovePreviousCharacterImage();
        if (_targetQuest.SpeedupCharacter != "" && UICharacterDialogueWindow.GetPortrait(_targetQuest.SpeedupCharacter) is { } portrait)
            _goCharacterImage = Clone(portrait, characterImageRoot);
    }

    public void RemovePreviousCharacterImage()
    {
        if (_goCharacterImage != null) Destroy(_goCharacterImage);
        _goCharacterImage = null;
    }

    static string Common(string what) => Language.Get("SpeedUpPopup." + what, Constants.LOCALIZATION_SHEET_COMMON);

    static string TextFor(Quest quest, string what)
    {
        var key = $"{quest.Id}.SpeedUpPopup.{what}";
        // Chosen for each text separately: a quest with its own "Title" but no "Text" shows its
        // own title above the common description.
        return Language.Has(key, Constants.LOCALIZATION_SHEET_QUESTS) ? Language.Get(key, Constants.LOCALIZATION_SHEET_QUESTS) : Common(what);
    }
}
