/*
 * Keeps one card per item key and shows those of the chosen shelf. UpdateContainer hides all
 * cards, then brings back and redraws the ones it needs; cards report back through OnChoise to
 * change the description.
 */
using Shop;

namespace Brisvale.Game;

/// <summary>The cards of all shelves; those of the chosen one are shown.</summary>
public sealed class UIShopItemContainer : UIContainer<UIShopItem, ShopItem>
{
    // Set by the template.
    public Label descriptionText;

    public override string GetKey(ShopItem origin) => origin.key;

    public void UpdateContainer(List<ShopItem> items, int pageSize)
    {
        Foreach(x => x.Host.SetActive(false));
        for (var i = 0; i < items.Count; i++)
        {
            var card = Show(items[i]);
            card.Host.SetActive(true);
            card.parentContainer = this;
            // Gives the place within the page: with pageSize 3, item 4 gets place 1.
            card.SetBackAndUpdate(i % pageSize);
        }

        descriptionText.Text = items.Count > 0 ? items[0].LocalizedShopItemDescription : "";
    }

    public void OnChoise(UIShopItem card) => Describe(card.Origin);

    public void Describe(ShopItem item) => descriptionText.Text = item.LocalizedShopItemDescription;
}
