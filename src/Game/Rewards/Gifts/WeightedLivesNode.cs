namespace Gifts;

public sealed class WeightedLivesNode : WeightedGiftNode, ILivesGift
{
    public override void ApplyGift() => GiveLives();
}
