/*
 * Starts unlimited lives for timeInSeconds; Value returns these seconds too, in place of the
 * inherited field.
 */
using Brisvale.Game;

namespace Gifts;

public sealed class InfinityLivesGiftNode : GiftNode, IInfinityLivesGift
{
    [Within(UnlimitedLivesReward.Least, UnlimitedLivesReward.Most)] public int timeInSeconds;

    public override int Value => timeInSeconds;

    public override void ApplyGift() => Game.UseInfinityLives(timeInSeconds);
}
