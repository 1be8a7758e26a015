using Shop;

namespace Brisvale.Game;

/// <summary>Through the journal to the shop, where the first item is bought.</summary>
public sealed class UIFUEObjectOpenShop : UIFUEObject
{
    static ShopController Store => ShopController.Instance!;

    static ShopItem Item => Store.shopItems[0];

    public override void OnOpen(UIGameFUEWindow fueWindow)
    {
        base.OnOpen(fueWindow);
        if (Store.shopItems.Count == 0 || Item.status == Status.bought) Close();
    }

    /// <summary>Who skips it isn't asked again at the next start.</summary>
    public override void OnClose() => Store.isShopFUEWatched = true;

    public void OnJournalAction()
    {
        Store.isAvailable = true;
        Store.UnlockShopItem(Item.key);
        OpenJournal();
        SwitchStage(1);
    }

    public void OnShopAction()
    {
        Journal.OpenShopTab(true);
        var shelves = Journal.shopTypeContainer;
        shelves.UpdateContainerByDefault();
        SwitchStage(2, () => shelves.shopItemsPanel.container.GetAllItems().GetValueOrDefault(Item.key)?.prices[0].Transform);
    }

    public void OnShopItemAction()
    {
        Close();
        Item.Buy(Item.prices[0]);
    }
}
