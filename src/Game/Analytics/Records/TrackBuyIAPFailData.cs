namespace Brisvale.Game;

/// <summary>The bank or an offer closed without a purchase.</summary>
public sealed class TrackBuyIAPFailData
{
    public string purchaseName = "";
    public float price;
    public int levelId;
    public string sourceId = "";
    public string sourceTypeId = "";
    public Dictionary<int, int> curCurrencyBalance = [];
    public Dictionary<BoosterType, int> curBoosterBalance = [];
    public int friendsCount;
    public string reason = "";

    /// <summary>The booster that led to the shop; -1 for none.</summary>
    public int RefBooster;

    public bool BtnGolds;
    public bool BtnGoToShop;

    /// <summary>Seconds.</summary>
    public int UIShopOpenTime;

    public bool ShopMoreBtn;
}
