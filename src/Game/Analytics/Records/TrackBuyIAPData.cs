namespace Brisvale.Game;

/// <summary>A purchase in the store.</summary>
public sealed class TrackBuyIAPData
{
    public IAPProduct? iapProduct;
    public string purchaseName = "";

    /// <summary>US dollars.</summary>
    public float price;

    public int levelId;
    public int levelMatId;
    public string sourceId = "";
    public string sourceTypeId = "";
    public Dictionary<int, int> preCurrencyBalance = [];
    public Dictionary<int, int> postCurrencyBalance = [];
    public Dictionary<BoosterType, int> preBoosterBalance = [];
    public Dictionary<BoosterType, int> postBoosterBalance = [];
    public int friendsCount;

    /// <summary>The first purchase of this player.</summary>
    public bool newDepositor;

    public string internalTransactionId = "";
    public string transactionId = "";

    /// <summary>The booster that led to the shop; -1 for none.</summary>
    public int RefBooster;

    public bool BtnGolds;
    public bool BtnGoToShop;

    /// <summary>Seconds.</summary>
    public int UIShopOpenTime;

    public bool ShopMoreBtn;
}
