using Brisvale.Game;

namespace Shop;

/// <summary>The asset "ShopSettings": the shop's shelves, and when it opens.</summary>
public sealed class ShopPacksStorage : DataAsset
{
    public string shopFUEName = "open_shop";
    [Names(typeof(Quest))] public string questIDToUnlockShop = "";

    /// <summary>While it is off, the journal leaves the shop's tab as its template has it.</summary>
    public bool isOn;

    /// <summary>One of each type.</summary>
    public List<ShopPack> packs = [];

    public int Length => packs.Count;

    public List<ShopPack> GetAllShopPacks() => packs;

    public ShopPack? GetShopPack(string key) => packs.Find(x => x.key == key);

    public ShopPack GetShopPack(int index) => packs[index];

    public ShopPack? GetShopPack(ShopPackType type) => packs.Find(x => x.type == type);

    public List<ShopPack> GetShopPacks(ShopPackType type) => packs.FindAll(x => x.type == type);
}
