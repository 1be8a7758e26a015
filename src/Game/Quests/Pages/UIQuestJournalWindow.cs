/*
 * Opens the journal and keeps its pages up to date. CreateWindow initialises the pages; OpenWindow
 * then refreshes them, sets the tab locks and opens the tab held in lastTab. That value is static
 * and shared with the tab methods, and UpdateQuests uses it to choose between the quest page and
 * the animal areas.
 */
using Shop;
using Training;

namespace Brisvale.Game;

/// <summary>The journal: a book with the quests of the day, the animal areas, the shop and the training.</summary>
public sealed partial class UIQuestJournalWindow : UIBaseJournalWindow, ILocalize
{
    // Set by the template.
    public UIQuestAnimalJournal animalJournal;
    public UIAnimalAreaContainer animalAreaContainer;
    public UIShopTypeContainer shopTypeContainer;
    public UITraingTypeContainer trainingTypeContainer;
    public UITrainingItemContainer trainingContainer;
    public UIJournalAlbum album;
    public UICurrencyController purse;
    public List<UIBaseJournalHelper> _questsHelpers = [];

    /// <summary>
    /// Set once the pages are initialised; until then a language switch must not touch the areas.
    /// </summary>
    bool init;

    /// <summary>What is started from the journal plays in the town, so the book has to go first.</summary>
    public static void CloseIfOpen()
    {
        if (UIMainController.HasInstance) UIMainController.Instance.CloseIfVisible(UIConstants.WINDOW_JOURNAL);
    }

    public override void OpenWindow()
    {
        base.OpenWindow();
        UnlockInput();
        album.Close();
        purse.ShowAmounts();
        UpdateQuests();
        UpdateShop();
        UpdateTraining();
        foreach (var helper in _questsHelpers) helper.UpdateConditions();
        // Has to come before OpenLastTab, which falls back to the quest tab if the remembered one
        // is locked.
        UpdateTabLocks();
        OpenLastTab();
    }

    public override void CloseWindow()
    {
        base.CloseWindow();
        if (UIGameWindow.Current is { } hud) hud.ShowHUD();
    }

    public override void TryCloseWindowByEscapeButton()
    {
        // Escape closes only the album if it is open; the next press reaches the window.
        if (album.IsOpen) album.Close();
        else base.TryCloseWindowByEscapeButton();
    }

    /// <summary>An animal area with nothing left to do gives way to one that has something.</summary>
    public void UpdateQuests()
    {
        if (lastTab == Tabs.Quest)
        {
            questJournal.UpdateQuests();
            return;
        }

        // An empty key means that no area is chosen, so there is nothing to rebuild.
        if (animalAreaContainer.currentKey == "") return;
        // A missing pack counts as one without available quests: null != true holds, and the
        // choice is dropped before the list is rebuilt.
        if (animalJournal.GetCurrentPack()?.AnyAvailableQuest() != true) animalAreaContainer.currentKey = "";
        animalAreaContainer.ClearContainer();
        animalAreaContainer.UpdateContainer();
    }

    public void UpdateShop()
    {
        if (ShopController.Instance is { } shop) shop.CheckShopItemsConditions();
        shopTypeContainer.UpdateContainer();
    }

    public void UpdateTraining()
    {
        if (TrainingController.Instance is { } training) training.CheckItemsConditions();
        trainingTypeContainer.UpdateContainer();
        trainingContainer.UpdateContainer();
    }

    public void UpdateAnimalArea() => animalAreaContainer.UpdateContainer();

    public void OnLanguageSwitch()
    {
        if (init && lastTab == Tabs.AnimalArea) UpdateAnimalArea();
    }

    protected override void CreateWindow()
    {
        questJournal.Init(this);
        animalJournal.Init(this);
        animalAreaContainer.Init();
        shopTypeContainer.Init();
        trainingContainer.Init();
        init = true;
        base.CreateWindow();
    }

    protected override void OnDestroy()
    {
        // Being static, the tab would outlive this window, and the next one would open there.
        lastTab = Tabs.Quest;
        base.OnDestroy();
    }
}
