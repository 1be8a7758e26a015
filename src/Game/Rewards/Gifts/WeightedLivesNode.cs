namespace Gifts;

[Within(1, 20, of: nameof(value))]
public sealed class WeightedLivesNode : WeightedGiftNode, ILivesGift
{
    public override void ApplyGift() => GiveLives();
}
