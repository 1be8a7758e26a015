using Brisvale.Game;

namespace Gifts;

/// <summary>Its view shows the value, so the two are set alike.</summary>
public sealed class WeightedInfinityLivesGift : WeightedGiftNode, IInfinityLivesGift
{
    [Within(UnlimitedLivesReward.Least, UnlimitedLivesReward.Most)] public int timeInSeconds;

    public override void ApplyGift() => Game.UseInfinityLives(timeInSeconds);
}
