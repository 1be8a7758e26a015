namespace Brisvale.Game;

public sealed class UpgradableItemWithPrice
{
    public UpgradableItem upgrade = new();

    /// <summary>One for each step; steps beyond them can only be won.</summary>
    public List<Price> prices = [];
}
