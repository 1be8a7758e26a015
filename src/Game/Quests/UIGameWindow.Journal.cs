using Shop;

namespace Brisvale.Game;

/// <summary>The buttons of the town's HUD that open the journal at a tab.</summary>
public sealed partial class UIGameWindow
{
    // Set by the template.
    public UIQuestNotification questNotification;

    public void OpenQuests() => OpenJournalAt(UIQuestJournalWindow.Tabs.Quest);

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
        UIMainController.Instance.GetWindow<UIQuestJournalWindow>(UIConstants.WINDOW_JOURNAL)?.SetLastTab((int)tab);
        ForceOpenJournal();
    }
}
