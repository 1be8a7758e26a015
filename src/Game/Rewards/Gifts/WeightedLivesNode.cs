namespace Gifts;

[Within(1, 20, Of = nameof(value))]
public sealed class WeightedLivesNode : WeightedGiftNode, ILivesGift
{
    public override void ApplyGift() => GiveLives();
}
