/*
 * Carries one movement of coins. The constructor with arguments also reads both levels and the
 * coin balance from the loaded save, while the empty one leaves them at 0.
 */
namespace Brisvale.Game;

/// <summary>Coins are spent or received.</summary>
public sealed class TrackCoinsData
{
    public string itemId = "";
    public string categoryId = "";
    public int levelId;
    public int levelMatId;

    /// <summary>When the record was made.</summary>
    public int coinsBalance;

    public TrackCoinsData() { }

    public TrackCoinsData(string itemId, string categoryId)
    {
        this.itemId = itemId;
        this.categoryId = categoryId;
        levelId = Reported.Level;
        levelMatId = Reported.MaterialsLevel;
        coinsBalance = Reported.Coins;
    }
}
