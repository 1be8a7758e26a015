namespace Brisvale.Game;

/// <summary>Paying for a quest. The stars for one of an animal area are that area's own, so that the story's stay whole.</summary>
public sealed partial class Quest
{
    /// <summary>The first currency of the price that the player has too little of.</summary>
    public SoftCurrencyType? MissingCurrency()
    {
        foreach (var (number, amount) in PriceCurrency)
        {
            var type = (SoftCurrencyType)number;
            if ((AreaThatPays(type)?.currentCoins ?? GameController.Instance!.GetCurrency(type)) < amount) return type;
        }

        return null;
    }

    /// <summary>It is saved together with what the quest brings, at the end of its cutscene.</summary>
    public void TakePrice()
    {
        var game = GameController.Instance!;
        foreach (var (number, amount) in PriceCurrency)
        {
            var type = (SoftCurrencyType)number;
            var paid = AreaThatPays(type) is { } area ? game.TrySubstractStarsFromArea(amount, area.key) : game.TrySubstractCurrency(amount, type);
            if (!paid) return;
        }
    }

    /// <summary>Null when that currency comes from the player's purse.</summary>
    public AnimalAreaData? AreaThatPays(SoftCurrencyType type) =>
        type == SoftCurrencyType.Stars && AnimalAreaPack is { } pack ? GameController.Instance?.AnimalAreaController.GetData(pack.Id) : null;
}
