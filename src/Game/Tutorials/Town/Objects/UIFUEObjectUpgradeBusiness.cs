/*
 * Leads from the journal to a business's slot, then to its upgrade button, and ends by adding
 * progress through play.
 */
using Business;

namespace Brisvale.Game;

/// <summary>Through the journal into the level that enlarges a business.</summary>
public sealed class UIFUEObjectUpgradeBusiness : UIFUEObject
{
    /// <summary>Empty is the first one.</summary>
    public string itemName = "";

    static BuildManager Manager => GameController.Instance!.BuildManager;

    /// <summary>
    /// With no items, the empty name itself is looked up, which avoids indexing an empty list.
    /// </summary>
    UISlot? Slot => BusinessStore.Instance?.GetSlotByName(itemName != "" || Manager.items.Count == 0 ? itemName : Manager.items[0].name);

    public void OnOpenJournal()
    {
        OpenJournal();
        Journal.OpenBusinessTab(true);
        // Set at the first click, so a skip at a later stage still counts as watched.
        Manager.upgradeFUEWatched = true;
        SwitchStage(1, () => Slot?.Transform);
    }

    public void OnShowUpgradeProgress() => SwitchStage(2, () => Slot?.playUpgradeButton.Transform);

    public void OnPlayAction()
    {
        Close();
        Slot?.item.IncreaseProgressByPlay();
    }
}
