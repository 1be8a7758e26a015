/*
 * Adds Value boosters of the chosen type, which GiftAnaliticsUtils reads through IBoosterGift to
 * find the product.
 */
using Brisvale.Game;

namespace Gifts;

[Within(BoosterReward.Least, BoosterReward.Most, of: nameof(value))]
public sealed class BoosterGiftNode : GiftNode, IBoosterGift
{
    public BoosterType valueType;

    public BoosterType ValueType => valueType;

    public override void ApplyGift() => Game.AddBooster(valueType, Value);
}
