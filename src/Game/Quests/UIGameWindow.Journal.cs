using Shop;

namespace Brisvale.Game;

/// <summary>The buttons of the town's HUD that open the journal at a tab.</summary>
public sealed partial class UIGameWindow
{
    // Set by the template.
    public UIQuestNotification questNotification;

    static UIQuestJournalWindow? Journal => UIMainController.Instance.GetWindow<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL);

    public void OnShopButtonClick() => OpenJournalAt(UIQuestJournalWindow.Tabs.Shop);

    public void OnAnimalAreasButtonClick() => OpenJournalAt(UIQuestJournalWindow.Tabs.AnimalArea);

    /// <summary>They come with their features, which the story opens.</summary>
    public void UpdateJournalButtons()
    {
        shopButton.SetActive(ShopController.Instance is { isAvailable: true });
        UpdateMatch3Button();
    }

    void OpenJournalAt(UIQuestJournalWindow.Tabs tab)
    {
        Journal?.SetLastTab((int)tab);
        ForceOpenJournal();
    }
}
