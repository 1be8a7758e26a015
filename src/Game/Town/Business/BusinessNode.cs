/*
 * Holds the settings of a business; BusinessItem's constructor reads them, and each kind overrides
 * GetBuilding to hand itself to its item.
 */
using Brisvale.Game;

namespace Business;

/// <summary>Describes one business, and makes its item.</summary>
public abstract class BusinessNode : Node
{
    public string businessName = "";
    public int maxLvl;
    public int price;
    public BusinessItem.BuildType buildType;
    public BusinessItem.Type type;
    public SoftCurrencyType currencyType = SoftCurrencyType.Coins;
    public BusinessItem.State state;
    /// <summary>
    /// The item keeps this same list rather than a copy, so a change here reaches it.
    /// </summary>
    public List<UpgradableItemWithConditions> upgrades = [];

    public abstract BusinessItem GetBuilding();
}
