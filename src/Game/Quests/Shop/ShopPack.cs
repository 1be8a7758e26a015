/*
 * Groups shop items into a typed shelf, where they are found by key or by place.
 */
namespace Shop;

public enum ShopPackType
{
    Animals = 0,
    Buildings = 1,
    Skins = 2,
}

/// <summary>A shelf of the shop.</summary>
public sealed class ShopPack : DataAsset
{
    [Unique] public string key = "";
    public ShopPackType type;
    public List<ShopItem> shopItems = [];

    public int Length => shopItems.Count;

    public ShopItem? GetShopItem(string key) => shopItems.Find(x => x.key == key);

    /// <summary>
    /// Needs an index from 0 to Length - 1.
    /// </summary>
    public ShopItem GetShopItem(int index) => shopItems[index];
}
