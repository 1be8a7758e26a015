namespace Brisvale.Game;

/// <summary>The page with the quests of the day. It carries out what their buttons ask for.</summary>
public class UIQuestJournal : Behaviour
{
    // Set by the template.
    public UIQuestsContainer questsContainer;
    public UIProgressBar dailyQuestProgress;
    public Label DayNumberText;
    public SceneObject playButtonPart;
    public List<UIAdditionalMatch3Button> match3Buttons = [];
    public Label? progressText;
    public UIChapterPage? chapterPage;

    /// <summary>Prices fly from there; without one, from the town's HUD.</summary>
    public UICurrencyController? purse;

    // Unfinished quests at the last refresh; 0 before the first one.
    int _prevQuestsDifference;

    public UIBaseJournalWindow parentWindow { get; private set; } = null!;

    public virtual void Init(UIBaseJournalWindow window)
    {
        parentWindow = window;
        questsContainer.Init(this);
    }

    public virtual void SetActive(bool active)
    {
        playButtonPart.SetActive(active);
        foreach (var button in match3Buttons)
        {
            button.OnClick -= OnPlayButtonClick;
            if (active) button.OnClick += OnPlayButtonClick;
        }
    }

    public virtual void ClearAllQuests() => questsContainer.RemoveAllQuests();

    public virtual BaseQuestPack? GetCurrentPack() => QuestSystem.Instance?.GetCurrentDay();

    public virtual void UpdateQuests()
    {
        var pack = GetCurrentPack();
        questsContainer.SetQuestPack(pack);
        if (pack is null)
        {
            DayNumberText.Text = "";
            ShowProgress(0, 0, animate: false);
            return;
        }

        DayNumberText.Text = Language.Get("Day." + pack.GetTextId(), Constants.LOCALIZATION_SHEET_QUESTS);
        if (chapterPage != null && pack is Day day) chapterPage.Show(day);
        var (done, total) = (pack.GetCompletedQuestsCount(), pack.GetTotalQuestsCount());
        var animate = PreviosQuestCompleted(total - done);
        questsContainer.UpdateAllTexts();
        questsContainer.AddAvalailableQuests(animate);
        questsContainer.RemoveCompletedQuests();
        ShowProgress(done, total, animate);
    }

    /// <summary>Whether the number of unfinished quests has changed since it was asked last.</summary>
    public virtual bool PreviosQuestCompleted(int needQuests)
    {
        var changed = _prevQuestsDifference != 0 && _prevQuestsDifference != needQuests;
        _prevQuestsDifference = needQuests;
        return changed;
    }

    /// <summary>The counter's icon from which that currency flies.</summary>
    public virtual Picture? GetCurrencyIcon(SoftCurrencyType type)
    {
        var bar = purse != null ? purse : UIGameWindow.Current?.currencyController;
        return bar != null ? bar.GetCurrencyItem(type).GetIcon() : null;
    }

    /// <summary>Starts the quest, once its price has flown to it.</summary>
    public virtual void OnButtonComplete(UIQuestElement element)
    {
        if (!TakesPresses || element.Quest is not { } quest) return;
        if (!quest.IsOffered)
        {
            // Its season has ended while the book was open.
            UpdateQuests();
            if (purse != null) purse.ShowAmounts();
            return;
        }

        if (quest.MissingCurrency() is { } missing)
        {
            UINotEnoughKeysWindow.Open(missing, quest.AreaThatPays(missing));
            return;
        }

        QuestSystem.Instance!.Promise(quest);
        parentWindow.BlockInput();
        if (element.ShouldHideQuestElement()) element.PlayStartQuestAnimation(() => StartQuest(quest));
        else element.PlayFlyingCurrency(() => StartQuest(quest));
    }

    public virtual void OnSpeedUpButton(UIQuestElement element)
    {
        if (!TakesPresses || element.Quest is not { } quest) return;
        if (!quest.SkipTimer())
        {
            UIBankShopPopup.Open("journal", "speed_up");
            return;
        }

        element.UpdateElement();
        parentWindow.CloseWindow();
    }

    public virtual void OnButtonFinish(UIQuestElement element)
    {
        if (!TakesPresses || element.Quest is not { Status: Quest.State.Building } quest) return;
        parentWindow.CloseWindow();
        quest.Complete();
        QuestSystem.Instance!.SaveProgress();
    }

    public virtual void OnPlayButtonClick()
    {
        if (parentWindow.IsWindowVisible()) parentWindow.CloseWindow();
    }

    /// <summary>The buttons of a window that closes can still be hit.</summary>
    bool TakesPresses => parentWindow.IsWindowVisible() && !parentWindow.IsInputBlocked;

    void StartQuest(Quest quest)
    {
        parentWindow.UnlockInput();
        if (parentWindow.IsWindowVisible()) parentWindow.CloseWindow();
        // While the price flew, another save may have been taken over.
        if (QuestSystem.Instance!.GetQuestByName(quest.Id) == quest) QuestSystem.Instance.KeepPromise();
    }

    void ShowProgress(int done, int total, bool animate)
    {
        dailyQuestProgress.SetData(Math.Max(1, total), done, Math.Max(0, done - 1), animate);
        if (progressText != null) progressText.Text = total == 0 ? "" : $"{done}/{total}";
    }
}
