/*
 * Makes a fresh node with default fields and returns the item that node builds, so name is empty
 * and price and maxLvl are 0; the item copies these into readonly fields, and they can't be filled
 * in afterwards.
 */
namespace Business;

/// <summary>Makes a blank business of a kind.</summary>
public static class BusinessFabrica
{
    /// <summary>
    /// LivesTimedActionBusinessNode has no value here, so a lives business comes from its own node.
    /// </summary>
    public enum BusinessType
    {
        TimedAction = 0,
        TimedCurrency = 1,
        DailyAction = 2,
        DailyCurrency = 3,
        AdsTimedAction = 4,
    }

    /// <summary>None for an unknown kind.</summary>
    public static BusinessItem? GetBusinessItem(BusinessType type) => type switch
    {
        BusinessType.TimedAction => new TimedActionBusinessNode().GetBuilding(),
        BusinessType.TimedCurrency => new TimedCurrencyBusinessNode().GetBuilding(),
        BusinessType.DailyAction => new DailyActionBusinessNode().GetBuilding(),
        BusinessType.DailyCurrency => new DailyCurrencyBusinessNode().GetBuilding(),
        BusinessType.AdsTimedAction => new AdsTimedActionBusinessNode().GetBuilding(),
        _ => null,
    };
}
