using Shop;
using Training;

namespace Brisvale.Game;

/// <summary>The tabs at the book's edge. Their toggles call the same operations as the story and the tutorials.</summary>
public sealed partial class UIQuestJournalWindow
{
    public enum Tabs
    {
        Quest = 0,
        AnimalArea = 1,
        Business = 2,
        Shop = 3,
        Training = 4,
    }

    // Set by the template.
    public Toggle _journalQuestsTab;
    public Toggle _journalAnimalAreaTab;
    public Toggle _journalBusinessTab;
    public Toggle _journalShopTab;
    public Toggle _journalTrainingTab;
    public SceneObject _journal;
    public SceneObject _areas;
    public SceneObject _business;
    public SceneObject _shop;
    public SceneObject _training;
    public Padlock shopLock;
    public Padlock trainingLock;

    // By tab: whether its page is shown.
    readonly bool[] shown = [true, false, false, false, false];

    /// <summary>The book opens there again.</summary>
    public static Tabs lastTab { get; private set; }

    /// <summary>True when that changed the toggle, which then tells its listeners.</summary>
    public static bool SwitchToggle(Toggle toggle, bool value)
    {
        if (toggle.Value == value) return false;
        toggle.Value = value;
        return true;
    }

    public void SetLastTab(int tab) => lastTab = (Tabs)tab;

    /// <summary>For tutorials that point at it.</summary>
    public UiRect JournalBusinessTab() => (UiRect)_journalBusinessTab.Transform;

    public void OpenQuestTab(bool open)
    {
        if (!Switch(Tabs.Quest, open)) return;
        _journal.SetActive(open);
        questJournal.SetActive(open);
        if (open) questJournal.UpdateQuests();
    }

    public void OpenAnimalAreaTab(bool open)
    {
        if (!Switch(Tabs.AnimalArea, open)) return;
        _areas.SetActive(open);
        if (open) UpdateAnimalArea();
        animalJournal.SetActive(open);
    }

    public void OpenBusinessTab(bool open)
    {
        if (Switch(Tabs.Business, open)) _business.SetActive(open);
    }

    public void OpenShopTab(bool open)
    {
        if (!Switch(Tabs.Shop, open)) return;
        _shop.SetActive(open);
        if (open) UpdateShop();
    }

    public void OpenTrainingTab(bool open)
    {
        if (Switch(Tabs.Training, open)) _training.SetActive(open);
    }

    public void OpenLastTab()
    {
        // Another save may have come in which that tab is still locked.
        var tab = ToggleOf(lastTab).Interactable ? lastTab : Tabs.Quest;
        ToggleOf(tab).Value = true;
        lastTab = tab;
        if (tab == Tabs.Quest) questJournal.SetActive(true);
        UpdateHelpers();
    }

    void UpdateHelpers()
    {
        foreach (var helper in _questsHelpers) helper.UpdateHelper();
    }

    /// <summary>True when the tab's page is to be shown or hidden now.</summary>
    bool Switch(Tabs tab, bool open)
    {
        if (SwitchToggle(ToggleOf(tab), open) || shown[(int)tab] == open) return false;
        shown[(int)tab] = open;
        if (open)
        {
            // The toggles of a closed window don't switch each other off.
            foreach (var other in Enum.GetValues<Tabs>())
                if (other != tab)
                    ToggleOf(other).Value = false;
            album.Close();
            if (IsWindowCompletelyOpen() && AudioManager.Instance is { } audio) audio.PlayUISound(UIJournalAlbum.PageSound);
        }

        lastTab = tab;
        // They lie beside the pages, so they don't go with them.
        if (open) UpdateHelpers();
        return true;
    }

    void UpdateTabLocks()
    {
        _journalBusinessTab.Interactable = Business.BuildManager.Current is { available: true };
        _journalBusinessTab.Host.SetActive(_journalBusinessTab.Interactable);
        if (ShopController.Instance is { isOn: true } shop)
        {
            _journalShopTab.Interactable = shop.isAvailable;
            shopLock.Show(!shop.isAvailable, Padlock.AfterQuest(shop.shopPacksStorage.questIDToUnlockShop));
        }

        if (TrainingController.Instance is { isOn: true } training)
        {
            _journalTrainingTab.Interactable = training.isAvailable;
            trainingLock.Show(!training.isAvailable, Padlock.AfterQuest(training.settings.questIDToUnlockTraining));
        }
    }

    Toggle ToggleOf(Tabs tab) => tab switch
    {
        Tabs.AnimalArea => _journalAnimalAreaTab,
        Tabs.Business => _journalBusinessTab,
        Tabs.Shop => _journalShopTab,
        Tabs.Training => _journalTrainingTab,
        _ => _journalQuestsTab,
    };
}
