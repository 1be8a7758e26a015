/*
 * Holds one balance record: both levels are read from the loaded save at construction, and the
 * creator fills the rest.
 */
namespace Brisvale.Game;

/// <summary>What the player owns.</summary>
public sealed class TrackBalanceData
{
    public int levelId = Reported.Level;
    public int levelMatId = Reported.MaterialsLevel;
    public Dictionary<int, int> currency = [];
    public Dictionary<BoosterType, int> booster = [];
    public int totalFriendsCount;
    public bool isDepositor;
}
