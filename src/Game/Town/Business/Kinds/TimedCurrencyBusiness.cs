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
    const float SecondsPerCoin = 0.05f;

    public override string GetCloudInfo() => Ready() ? TextUtils.WithThousands(node.income[level]) : Text("NotReady");

    public override void Action()
    {
        if (Ready())
        {
            BeginCycle();
            PayOut(node.income[level], node.incomeCurrencyType, "timed");
            RollUp(node.income[level], node.incomeCurrencyType);
        }

        base.Action();
    }

    // It counts down what is left out, so that whatever else is earned or spent meanwhile shows too.
    static void RollUp(int amount, SoftCurrencyType currency)
    {
        if (UIGameWindow.Current is not { } hud) return;
        var counter = hud.currencyController.GetCurrencyItem(currency);
        void LeaveOut(float rest) => counter.SetText(TextUtils.WithThousands(Math.Max(0, Game.GetShownCurrency(currency) - (int)rest)));

        LeaveOut(amount);
        Tween.Value(amount, 0, amount * SecondsPerCoin, LeaveOut, counter);
    }
}
