/*
 * A currency gift that WeightedGiftsPack can draw by its weight; it pays Value in valueType, coins
 * unless set otherwise.
 */
using Brisvale.Game;

namespace Gifts;

[Within(1, 100_000, of: nameof(value))]
public sealed class WeightedCurrencyGift : WeightedGiftNode, ICurrencyGift
{
    public SoftCurrencyType valueType = SoftCurrencyType.Coins;

    public SoftCurrencyType ValueType => valueType;

    public override void ApplyGift() => Game.AddCurrency(Value, valueType);
}
