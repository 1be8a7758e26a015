/*
 * Pays Value in one currency, coins unless set otherwise; GiftAnaliticsUtils reads which through
 * ICurrencyGift.
 */
using Brisvale.Game;

namespace Gifts;

public sealed class CurrencyGiftNode : GiftNode, ICurrencyGift
{
    public SoftCurrencyType valueType = SoftCurrencyType.Coins;

    public SoftCurrencyType ValueType => valueType;

    public override void ApplyGift() => Game.AddCurrency(Value, valueType);
}
