namespace Gifts;

public sealed class LivesGiftNode : GiftNode, ILivesGift
{
    public override void ApplyGift() => GiveLives();
}
