namespace Brisvale.Game;

/// <summary>Something is bought in the shop of the town.</summary>
public sealed class TrackShopData
{
    public string itemId = "";
    public int spentCount;
    public SoftCurrencyType currencyType;
    public string categoryId = "";
}
