/*
 * Draws one quest group as a journal row. SetQuestGroup stores the group, then UpdateCurrentQuest
 * picks its quest and redraws stages, buttons and title. The buttons follow the quest's state: a
 * price or the free button while it is Available, a countdown with a skip price while its timer
 * runs, and the free button again afterwards. Clicks go on to the journal through questsContainer,
 * so that has to be set before a button is pressed.
 */
namespace Brisvale.Game;

/// <summary>A row of the journal. It stands for a group of quests and shows the one whose turn it is.</summary>
public partial class UIQuestElement : Behaviour
{
    // Set by the template.
    public Picture questImage;
    public Label questTitle;
    public Transform buttonPanel;

    /// <summary>Holds the price buttons.</summary>
    public SceneObject goCompleteButton;

    /// <summary>Copied for each currency of a price.</summary>
    public UICurrencyItem templateSimpleButton;

    /// <summary>Starts a quest that is free, and finishes one whose timer doesn't run.</summary>
    public SceneObject goFinishZeroQuest;

    public Label questButtonTextElement;
    public UICurrencyItem finishCoinsButton;
    public SceneObject goTimer;
    public Label timerTextElement;
    public UIUpdater timerUpdater;
    public SceneObject goStages;
    public Slider stagesSlider;
    public Label stagesTextElement;

    /// <summary>
    /// Keyed by currency type. Buttons are hidden rather than destroyed, so a row clones the
    /// template once per currency.
    /// </summary>
    readonly Dictionary<int, UICurrencyItem> _uiCurrencys = [];
    QuestGroup _questGroup = null!;
    /// <summary>
    /// The seconds last written to the label. -1 stands for nothing written yet, so the next
    /// UpdateTimer writes even if the time has not moved.
    /// </summary>
    int shownSeconds = -1;

    public Quest? Quest { get; private set; }

    internal UIQuestsContainer questsContainer { get; set; } = null!;

    public UIQuestJournal ParentWindow => questsContainer.ParentJournal;

    public QuestGroup GetQuestGroup() => _questGroup;

    public void SetQuestGroup(QuestGroup group)
    {
        _questGroup = group;
        ResetLooks();
        UpdateCurrentQuest();
    }

    public void UpdateCurrentQuest()
    {
        // When the group offers nothing, the previous quest stays, so Quest can be one that is
        // already over.
        if (_questGroup.GetAvalailableQuest() is { } current && current != Quest) SetQuest(current);
        UpdateStages();
        UpdateElement();
    }

    public void SetQuest(Quest quest)
    {
        Quest = quest;
        Host.Name = quest.Id;
        questImage.Show(StoryPictures.QuestIcon(quest));
    }

    public void UpdateElement()
    {
        UpdateButtons();
        UpdateTexts();
    }

    public void UpdateTexts()
    {
        if (Quest != null) questTitle.Text = Quest.LocalizedTitle;
    }

    public void UpdateButtons()
    {
        buttonPanel.LocalScale = Vector3.One;
        buttonPanel.Host.SetActive(Quest is not { IsClosing: true });
        // For a quest that is missing or not open, everything below stays as it was last drawn.
        if (Quest is not { IsOpen: true } quest) return;
        var waits = quest.Status == Quest.State.Available;
        var runs = !waits && IsQuestInProgress();
        ShowPrice(waits ? quest.PriceCurrency : []);
        // Available with a price of 500: hidden, the price button starts it. Available with an
        // empty price: shown as "Start". Started: hidden while the timer runs, then shown as
        // "Finish".
        goFinishZeroQuest.SetActive(waits ? quest.PriceCurrency.Count == 0 : !runs);
        questButtonTextElement.Text = Language.Get(waits ? "Start" : "Finish", JournalController.Sheet);
        finishCoinsButton.Host.SetActive(runs);
        goTimer.SetActive(runs);
        shownSeconds = -1;
        if (!runs)
        {
            timerUpdater.StopUpdater();
            return;
        }

        timerUpdater.StartUpdater(UpdateTimer, 0);
        // Fills in time and skip price now instead of at the updater's first call.
        UpdateTimer();
    }

    public void UpdateStages()
    {
        goStages.SetActive(!_questGroup.IsSingleQuestGroup());
        var (done, all) = (_questGroup.GetCompletedGuestsCount(), _questGroup.GetGuestsCount());
        stagesSlider.Max = all;
        stagesSlider.Value = done;
        stagesTextElement.Text = $"{done}/{all}";
    }

    public void UpdateTimer()
    {
        // Once the time is up, the redraw of a still open quest finds no running timer, stops the
        // updater and shows the finish button.
        if (!IsQuestInProgress())
        {
            UpdateElement();
            return;
        }

        // The updater may call several times within a second; texts, and with them the skip price,
        // are rebuilt only when the second changes.
        if (shownSeconds == GetSecondsLeft()) return;
        shownSeconds = GetSecondsLeft();
        timerTextElement.Text = TextUtils.SecondsToText(shownSeconds);
        finishCoinsButton.SetText(TextUtils.WithThousands(GetSkipPrice()));
    }

    /// <summary>Whether the row is done with once its quest has started.</summary>
    public bool ShouldHideQuestElement() => Quest!.DurationTotal == 0 && _questGroup.GetGuestsCount() - _questGroup.GetCompletedGuestsCount() <= 1;

    /// <summary>
    /// Like the other members that read Quest!, it throws if no quest has been set.
    /// </summary>
    public bool IsQuestInProgress() => Quest!.TimerActive;

    public bool IsQuestWithTimer() => Quest!.Duration > 0;

    public int GetQuestFullTime() => Quest!.Duration;

    public int GetSecondsLeft() => Quest!.GetRemainingTime();

    public int GetSkipPrice() => Quest!.GetSkipPrice();

    public void OnButtonCompleteClick() => ParentWindow.OnButtonComplete(this);

    public void OnSpeedUpButtonClick() => ParentWindow.OnSpeedUpButton(this);

    public void OnButtonFinishClick() => ParentWindow.OnButtonFinish(this);

    /// <summary>The button without a price.</summary>
    public void OnZeroButtonClick()
    {
        if (Quest!.Status == Quest.State.Available) OnButtonCompleteClick();
        else OnButtonFinishClick();
    }

    void ShowPrice(Dictionary<int, int> price)
    {
        // All are hidden first, so a currency missing from the new price disappears. After {1:
        // 500, 2: 20}, a price of {2: 30} hides button 1 and reuses button 2.
        foreach (var button in _uiCurrencys.Values) button.Host.SetActive(false);
        foreach (var (type, amount) in price)
        {
            if (!_uiCurrencys.TryGetValue(type, out var button))
                button = _uiCurrencys[type] = Clone(templateSimpleButton, templateSimpleButton.Transform.Parent);
            button.Host.SetActive(true);
            // Done for each in turn, so reused buttons follow the order of this price and not that
            // in which they were cloned.
            button.Transform.ToFront();
            button.SetType((SoftCurrencyType)type);
            button.SetText(TextUtils.WithThousands(amount));
        }
    }
}
