/*
 * Pays the income of the current level until the day's uses run out; Ready in the base class
 * starts the count again when the day of the month changes.
 */
using Brisvale.Game;

namespace Business;

public sealed class DailyCurrencyBusinessNode : DailyBusinessNode
{
    public SoftCurrencyType incomeCurrencyType;

    /// <summary>For each level.</summary>
    public int[] income = [];

    public override BusinessItem GetBuilding() => new DailyCurrencyBusiness(this);
}

/// <summary>Pays a number of times in a day.</summary>
public sealed class DailyCurrencyBusiness(DailyCurrencyBusinessNode node) : DailyBusinessItem(node)
{
    public override string GetCloudInfo() => Ready() ? TextUtils.WithThousands(node.income[level]) : Text("NotReady");

    public override void Action()
    {
        if (Ready())
        {
            // Ready has already reset the counter on a new day, so this use belongs to today: with
            // a maxCount of 2, the third tap pays nothing.
            counter++;
            PayOut(node.income[level], node.incomeCurrencyType, "daily");
        }

        base.Action();
    }
}
