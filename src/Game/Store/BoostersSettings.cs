namespace Brisvale.Game;

/// <summary>What boosters cost, and from which level on the player has them.</summary>
public sealed class BoostersSettings : DataAsset
{
    internal const int PriceOfUnknown = 9999;

    public List<BoosterItem> boosterItems = [.. Array.ConvertAll(Enum.GetValues<BoosterType>(), type => new BoosterItem { type = type })];

    public BoosterItem? GetBoosterItem(BoosterType type) => boosterItems.Find(x => x.type == type);

    /// <summary>Coins for a whole pack.</summary>
    public int GetBoosterPrice(BoosterType type) => GetBoosterItem(type)?.Price(0) ?? PriceOfUnknown;

    /// <summary>0 for a booster that isn't listed: it is never locked.</summary>
    public int GetBoosterMinMatch3Level(BoosterType type) => GetBoosterItem(type)?.minMatch3Level ?? 0;

    /// <summary>Whether reaching exactly this level gives a booster for free.</summary>
    public bool IsNewBoosterUnlocked(int currentLevel, out BoosterType type)
    {
        var item = boosterItems.Find(x => x.autoReward && x.minMatch3Level == currentLevel);
        type = item?.type ?? BoosterType.Lightning;
        return item is not null;
    }
}
