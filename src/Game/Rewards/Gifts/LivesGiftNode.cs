namespace Gifts;

[Within(1, 20, Of = nameof(value))]
public sealed class LivesGiftNode : GiftNode, ILivesGift
{
    public override void ApplyGift() => GiveLives();
}
