namespace Gifts;

public sealed class InfinityLivesGiftNode : GiftNode, IInfinityLivesGift
{
    public int timeInSeconds;

    public override int Value => timeInSeconds;

    public override void ApplyGift() => Game.UseInfinityLives(timeInSeconds);
}
