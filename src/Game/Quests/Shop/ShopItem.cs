using Brisvale.Game;
using Gifts;

namespace Shop;

/// <summary>Something that the town can have for coins. Buying it plays its cutscene.</summary>
public abstract class ShopItem : DataAsset
{
    protected const string Sheet = Constants.LOCALIZATION_SHEET_SHOP;

    // Set by the settings.
    [Unique] public string key = "";

    /// <summary>Any one of them pays for it.</summary>
    public List<Price> prices = [];

    /// <summary>Comes with it; empty for none.</summary>
    public string giftPackName = "";

    /// <summary>For a new player.</summary>
    public Status serializedStatus;

    public string cutsceneObjectName = "";

    /// <summary>The template of its icon.</summary>
    public string iconBlueprintPath = "";

    /// <summary>For an icon that comes with a download.</summary>
    public string iconBlueprintBundleName = "";

    /// <summary>A locked item opens when all hold.</summary>
    public List<ConditionNode> conditions = [];

    public Status status { get; set; }

    public string LocalizedName => Language.Get(key + ".Name", Sheet);

    public virtual string LocalizedShopItemDescription => Language.Get(key + ".Description", Sheet);

    public abstract string LocalizedBoughtText { get; }

    /// <summary>The one that was chosen last.</summary>
    protected Price m_Price { get; private set; } = new();

    /// <summary>With too little of the currency, the bank opens.</summary>
    public virtual void Buy(Price price)
    {
        if (status == Status.bought || ShopController.Instance is not { IsPurchasePending: false }) return;
        if (!GameController.Instance!.HasCurrencyAmount(price.value, price.currencyType))
        {
            UIBankShopPopup.Open("journal", "shop");
            return;
        }

        m_Price = price;
        UIQuestJournalWindow.CloseIfOpen();
        if (!ShowCutsene()) return;
        ShowPopup();
        TrackItem();
    }

    /// <summary>Takes the price and gives the item; false when the price isn't there any more. Its cutscene still plays, and saves at its end.</summary>
    public virtual bool Complete()
    {
        var game = GameController.Instance!;
        if (!game.TrySubstractCurrency(m_Price.value, m_Price.currencyType)) return false;
        GetPack()?.ApplyAllGifts();
        ShopController.Instance!.BuyShopItem(key);
        ShopController.Instance.isShopFUEWatched = true;
        return true;
    }

    public virtual SceneObject? GetIconBlueprint()
    {
        if (iconBlueprintBundleName != "") return AssetBundlesLoader.GetBundleAsset<SceneObject>(iconBlueprintBundleName, iconBlueprintPath);
        return iconBlueprintPath == "" ? null : ResourceManager.GetResource<SceneObject>(iconBlueprintPath);
    }

    public virtual BasePack? GetPack() => giftPackName == "" ? null : GameController.Instance!.AllGiftsPacks.GetPack(giftPackName);

    /// <summary>False when it can't be played; then nothing is bought.</summary>
    protected abstract bool ShowCutsene();

    /// <summary>The cutscene has started.</summary>
    protected abstract void ShowPopup();

    protected virtual void TrackItem() { }
}
