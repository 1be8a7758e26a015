/*
 * Carries the shop's state between ShopController and the save: Update copies it out of the
 * controller, Apply writes it back. Entries are matched to items by key. Without a controller,
 * both leave everything as it is.
 */
using Shop;

namespace Brisvale.Game;

/// <summary>What the save keeps of the town's shop: the items that aren't locked.</summary>
public sealed class ShopData : BaseData
{
    public bool isAvailable;
    public bool isShopFUEWatched;
    public List<ShopItemData> shopItems = [];

    public override void Update()
    {
        if (ShopController.Instance is not { } shop) return;
        (isAvailable, isShopFUEWatched) = (shop.isAvailable, shop.isShopFUEWatched);
        shopItems.Clear();
        foreach (var item in shop.shopItems)
            if (item.status != Status.locked)
                shopItems.Add(new ShopItemData { key = item.key, status = item.status });
    }

    /// <summary>Nothing stays of the save that was played before.</summary>
    public override void Apply()
    {
        if (ShopController.Instance is not { } shop) return;
        (shop.isAvailable, shop.isShopFUEWatched) = (isAvailable, isShopFUEWatched);
        // Has to come before the loop: it returns each item to its serializedStatus, which items
        // without an entry keep, and would otherwise wipe the restored statuses.
        shop.ResetItems();
        foreach (var item in shop.shopItems)
            if (shopItems.Find(x => x.key == item.key) is { } saved)
                item.status = saved.status;
    }

    public sealed class ShopItemData
    {
        public string key = "";
        public Status status;
    }
}
