namespace Brisvale.Game;

/// <summary>The player's switches, name and language. It keeps nothing itself: each is read from its owner and written to it.</summary>
public sealed partial class UISettingsWindow : UIBaseWindow, ILocalize
{
    const string PUSH_ENABLE_TEXT_KEY = "SettingsWindow.PushEnabled";
    const string PUSH_DISABLED_TEXT_KEY = "SettingsWindow.PushDisabled";
    const string CHANGE_NAME_TEXT_KEY = "SettingsWindow.ChangeName";
    const int NameLimit = 15;
    const float CardGap = 12;

    // Set by the template.
    public Toggle _musicToggle;
    public Toggle _soundToggle;
    public Toggle _pushEnableToggle;
    public Label _pushEnableText;
    public Label _languageCodeTextElement;
    public SceneObject languageMenu;
    public UiRect languageCard;
    public UiRect playerCard;
    public Label nameText;
    public SceneObject changeNameButton;

    /// <summary>There only while a season with snow runs; the panel grows by its row.</summary>
    public Toggle snowToggle;

    public UiRect panel;
    public float snowRow;

    /// <summary>None when the window is shown without a game.</summary>
    static GameController? Game => GameController.Loaded;

    public override void OpenWindow()
    {
        base.OpenWindow();
        languageMenu.SetActive(false);
        if (AudioManager.Instance is { } audio)
        {
            _musicToggle.Value = audio.IsMusicOn();
            _soundToggle.Value = audio.IsSoundOn();
        }

        _pushEnableToggle.Value = GameController.PushEnabled;
        // The story asks for the name first.
        changeNameButton.SetActive(Game != null && Game.GetProgress().EverShowInputDialog);
        ShowSnow();
        ShowLanguages();
        ShowLinks();
        ShowTestButtons();
        OnLanguageSwitch();
    }

    /// <summary>As one of several pages it closes together with the others.</summary>
    public override void TryCloseWindowByEscapeButton()
    {
        if (languageMenu.Active) languageMenu.SetActive(false);
        else OnCloseButtonClick();
    }

    public void OnCloseButtonClick()
    {
        if (ParentWindow != null) SwitchWindow("");
        else CloseWindow();
    }

    public void OnLanguageSwitch()
    {
        _languageCodeTextElement.Text = Language.CurrentLanguage().ToString();
        UpdatePushText();
        UpdateGpButton();
        ShowPlayer();
    }

    public void OnSwitchMusic(bool value) => AudioManager.Instance?.SwitchMusic(value, fromMatch3: false);

    public void OnSwitchSound(bool value) => AudioManager.Instance?.SwitchSound(value, fromMatch3: false);

    public void OnSwitchPushEnable(bool isOn)
    {
        // Opening the window sets the switch, and that is no answer of the player's.
        if (isOn != GameController.PushEnabled) GameController.PushEnabled = isOn;
        UpdatePushText();
    }

    public void OnSwitchLanguage() => languageMenu.SetActive(true);

    public void OnAboutClick() => UIMainController.Instance.GetWindow<UIAboutPopup>("AboutPopup")?.OpenWindow();

    public void OnChangeNameButtonClick() => UIMainController.Instance.GetWindow<UIUserInputWindow>(UIConstants.POPUP_USER_INPUT)?.OpenPopup(
        OnNameChanged, new UserInputPopupParameters { Text = Language.Get(CHANGE_NAME_TEXT_KEY), CharacterLimit = NameLimit, InitialValue = PlayerName() });

    void ShowSnow()
    {
        var card = snowToggle.Transform.Parent!.Host;
        var snows = Game?.EventController.Runs<SnowPart>() == true;
        if (snows != card.Active) panel.Size += new Vector2(0, snows ? snowRow : -snowRow);
        card.SetActive(snows);
        if (snows) snowToggle.Value = UISnowTrigger.IsWanted;
    }

    /// <summary>With one language there is nothing to choose, and the player's card takes the place.</summary>
    void ShowLanguages()
    {
        var count = 0;
        foreach (var code in Language.Offered)
            if (Language.IsLanguageAvailable(code))
                count++;
        languageCard.Host.SetActive(count > 1);
        var fromTop = playerCard.AnchoredPosition.Y - languageCard.AnchoredPosition.Y;
        playerCard.Size = playerCard.Size with { Y = fromTop + (count > 1 ? -CardGap : languageCard.Size.Y) };
    }

    static string PlayerName() =>
        Game?.GetUserInput(Constants.USER_INPUT_NAME) is { Length: > 0 } name
            ? name
            : FacebookActions.Player?.FirstName ?? (GlobalStorageController.Instance.LocalStorage.Owner is not "" and var owner ? owner : Language.Get("UserInput.DefaultName", Constants.LOCALIZATION_SHEET_DIALOGUES));

    void OnNameChanged(PopupCallbackParameters parameters)
    {
        if (parameters is not { CallbackType: PopupCallbackType.Accepted, CustomData: string { Length: > 0 } name }) return;
        Game!.SetUserInput(Constants.USER_INPUT_NAME, name);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        UpdateNameText();
    }

    void UpdateNameText() => nameText.Text = Markup.Escape(PlayerName());

    void UpdatePushText() => _pushEnableText.Text = Language.Get(_pushEnableToggle.Value ? PUSH_ENABLE_TEXT_KEY : PUSH_DISABLED_TEXT_KEY);
}
