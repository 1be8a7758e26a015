namespace Brisvale.Game;

/// <summary>The event has a currency of its own.</summary>
public sealed class CurrencyPart : EventPart
{
    public SoftCurrencyType currencyType;

    public override void OnInit()
    {
        if (Game.HasCurrency(currencyType)) return;
        var progress = Game.GetProgress();
        progress.SetHiddenCurrency(progress.GetAllCurrency().Find(x => x.type == currencyType)?.value ?? 0, currencyType);
    }

    public override void Save(EventData.SEvent record) => record.currencyType = currencyType;
}
