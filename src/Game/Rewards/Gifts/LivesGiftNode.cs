namespace Gifts;

[Within(1, 20, of: nameof(value))]
public sealed class LivesGiftNode : GiftNode, ILivesGift
{
    public override void ApplyGift() => GiveLives();
}
