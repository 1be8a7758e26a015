/*
 * Carries one reward; its levels start at 0 and are the creator's to set.
 */
namespace Brisvale.Game;

/// <summary>A reward.</summary>
public sealed class TrackRewardData
{
    public string rewardId = "";
    public string categoryId = "";
    public string sourceTypeId = "";
    public int amount;
    public int levelId;
    public int levelMatId;
}
