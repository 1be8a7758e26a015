namespace Brisvale.Game;

/// <summary>The event has a currency of its own.</summary>
public sealed class CurrencyPart : EventPart
{
    public SoftCurrencyType currencyType;

    public override void OnInit() => Game.GetProgress().TakeUpCurrency(currencyType);

    public override void Save(EventData.SEvent record) => record.currencyType = currencyType;
}
