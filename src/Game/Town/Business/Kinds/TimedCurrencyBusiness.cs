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
    public override string GetCloudInfo() => Ready() ? node.income[level].ToString() : "Not ready!";

    public override void Action()
    {
        if (Ready())
        {
            BeginCycle();
            PayOut(node.income[level], node.incomeCurrencyType, "timed");
        }

        base.Action();
    }
}
