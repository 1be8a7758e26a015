/*
 * Lives that WeightedGiftsPack can draw; at the limit, GiveLives grants none.
 */
using Brisvale.Game;

namespace Gifts;

[Within(1, GameController.MostHearts, of: nameof(value))]
public sealed class WeightedLivesNode : WeightedGiftNode, ILivesGift
{
    public override void ApplyGift() => GiveLives();
}
