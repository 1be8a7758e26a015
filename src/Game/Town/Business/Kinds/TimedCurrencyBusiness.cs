/*
 * Pays the income of the current level when the cycle's time is up, then starts the next cycle and
 * lets the counter in the HUD run up to the new amount.
 */
using Brisvale.Game;

namespace Business;

public sealed class TimedCurrencyBusinessNode : TimedBusinessNode
{
    public SoftCurrencyType incomeCurrencyType;

    /// <summary>For each level.</summary>
    public int[] income = [];

    public override BusinessItem GetBuilding() => new TimedCurrencyBusiness(this);
}

/// <summary>Pays once in each cycle.</summary>
public sealed class TimedCurrencyBusiness(TimedCurrencyBusinessNode node) : TimedBusinessItem(node)
{
    /// <summary>
    /// Makes the counter run longer for a larger income: 200 coins take 200 * 0.05 = 10 seconds.
    /// </summary>
    const float SecondsPerCoin = 0.05f;

    public override string GetCloudInfo() => Ready() ? TextUtils.WithThousands(node.income[level]) : Text("NotReady");

    public override void Action()
    {
        if (Ready())
        {
            // Without a new start time Ready would stay true, and UIBusinessCloudManager would
            // hang up another bubble after PayOut had cleared this one.
            BeginCycle();
            PayOut(node.income[level], node.incomeCurrencyType, "timed");
            UIGameWindow.Current?.currencyController.GetCurrencyItem(node.incomeCurrencyType)
                .SetAmount(Game.GetShownCurrency(node.incomeCurrencyType), node.income[level] * SecondsPerCoin);
        }

        base.Action();
    }
}
