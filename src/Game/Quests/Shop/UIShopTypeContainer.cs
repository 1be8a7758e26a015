/*
 * Runs the choice of a shelf. UpdateContainer makes the buttons and picks one; the button's
 * OnChoise comes back to OnChoiseShopType, which marks it and fills the panel with its items.
 */
using Shop;

namespace Brisvale.Game;

/// <summary>The shop's page of the journal: a button for each shelf, and the chosen shelf.</summary>
public sealed class UIShopTypeContainer : UIContainerWithPool<UIShopTypeObject, ShopType>
{
    // Set by the template.
    public UIScrollRectShop shopItemsPanel;
    public Label descriptionText;

    UIShopTypeObject? last;

    public override string GetKey(ShopType origin) => origin.shopType.ToString();

    public void UpdateContainer()
    {
        if (ShopController.Instance is not { } shop) return;
        foreach (var type in shop.shopItemsDictionary.Keys) Show(new ShopType(type)).parentContainer = this;
        // Choosing the last button again also redraws its cards, so changed statuses show.
        if (last != null) last.OnChoise();
        else UpdateContainerByDefault();
    }

    /// <summary>Chooses the first shelf.</summary>
    public void UpdateContainerByDefault()
    {
        if (FirstOrDefault().Value is { } first) first.OnChoise();
        else shopItemsPanel.ClearContainers();
    }

    public void OnChoiseShopType(ShopType type, UIShopTypeObject tab)
    {
        last = tab;
        Foreach(x => x.ShowChosen(x == tab));
        // Unlocks items whose conditions now hold before their cards are drawn; an unknown shelf
        // counts as empty.
        shopItemsPanel.CreateContainers(ShopController.Instance!.GetAndCheckShopItems(type.shopType) ?? []);
        descriptionText.Text = type.LocalizedShopTypeDescription;
    }
}
