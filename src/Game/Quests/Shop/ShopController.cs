using Brisvale.Game;

namespace Shop;

/// <summary>The town's shop: which of its items are locked, for sale and bought.</summary>
public sealed class ShopController : TallowSingleton<ShopController>
{
    /// <summary>Its tab may be used.</summary>
    public bool isAvailable;

    public bool isShopFUEWatched;

    // The item that is being tried on in the town, and the window that asks about it.
    BuildingShopItem? pending;
    UICustomizeBuildingShopWindow? asking;

    public ShopPacksStorage shopPacksStorage { get; private set; } = null!;

    public bool isOn => shopPacksStorage.isOn;

    /// <summary>Shelf by shelf.</summary>
    public List<ShopItem> shopItems { get; } = [];

    public OrderedDictionary<ShopPackType, List<ShopItem>> shopItemsDictionary { get; } = [];

    public bool IsPurchasePending => pending != null;

    /// <summary>Null when there is no such shelf.</summary>
    public List<ShopItem>? GetShopItems(ShopPackType shopType) => shopItemsDictionary.GetValueOrDefault(shopType);

    public List<ShopItem>? GetAndCheckShopItems(ShopPackType shopType)
    {
        CheckShopItemsConditions();
        return GetShopItems(shopType);
    }

    /// <summary>Opens the locked items whose conditions hold.</summary>
    public void CheckShopItemsConditions()
    {
        foreach (var item in shopItems)
            if (item.status == Status.locked && item.conditions.TrueForAll(x => x.Holds()))
                item.status = Status.unlocked;
    }

    public void BuyShopItem(string key) => SetShopItemStatus(key, Status.bought);

    /// <summary>What is bought stays so.</summary>
    public void UnlockShopItem(string key)
    {
        if (Find(key) is { status: Status.locked } item) item.status = Status.unlocked;
    }

    public void SetShopItemStatus(string key, Status status)
    {
        if (Find(key) is { } item) item.status = status;
    }

    /// <summary>As for a new player.</summary>
    public void ResetItems()
    {
        EndPurchase();
        foreach (var item in shopItems) item.status = item.serializedStatus;
    }

    /// <summary>Buys the guest once more whose scene was cut off, if the price is still there.</summary>
    public void FetchGuest()
    {
        var progress = StorageController.Instance!.Progress;
        var guest = Find(progress.BegunGuest);
        progress.BegunGuest = "";
        if (guest?.prices.Find(x => GameController.Instance!.HasCurrencyAmount(x.value, x.currencyType)) is { } price) guest.Buy(price);
    }

    /// <summary>The item is bought if the player accepts it before the running cutscene ends.</summary>
    public void AwaitChoice(BuildingShopItem item)
    {
        EndPurchase();
        pending = item;
        asking = UIMainController.Instance.GetWindow<UICustomizeBuildingShopWindow>(UIConstants.WINDOW_CUSTOMIZE_BUILDING_SHOP);
        if (asking != null) asking.OnChoise += OnChoise;
        ActionManager.OnQueueFinished += EndPurchase;
    }

    protected override void Init()
    {
        shopPacksStorage = AssetBundlesLoader.GetShopSettings(null, "ShopSettings") ?? new ShopPacksStorage();
        foreach (var pack in shopPacksStorage.packs)
        {
            if (shopItemsDictionary.TryAdd(pack.type, [.. pack.shopItems])) shopItems.AddRange(pack.shopItems);
            else Log.Error($"ShopSettings: the second pack of type {pack.type} is skipped", this);
        }

        ResetItems();
    }

    protected override void OnDestroy()
    {
        EndPurchase();
        base.OnDestroy();
    }

    ShopItem? Find(string key) => shopItems.Find(x => x.key == key);

    void OnChoise(PopupCallbackType type)
    {
        var item = pending;
        EndPurchase();
        if (item != null) item.OnChoise(type);
    }

    void EndPurchase()
    {
        if (asking != null) asking.OnChoise -= OnChoise;
        ActionManager.OnQueueFinished -= EndPurchase;
        (pending, asking) = (null, null);
    }
}
