/*
 * Gives Value lives through GiveLives, which grants none at the limit.
 */
using Brisvale.Game;

namespace Gifts;

[Within(1, GameController.MostHearts, of: nameof(value))]
public sealed class LivesGiftNode : GiftNode, ILivesGift
{
    public override void ApplyGift() => GiveLives();
}
