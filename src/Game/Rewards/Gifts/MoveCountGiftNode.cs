namespace Gifts;

/// <summary>Moves at the start of a level. Only a step of the winning streak can give them.</summary>
[Within(1, 20, of: nameof(value))]
public sealed class MoveCountGiftNode : GiftNode
{
    public override void ApplyGift() => Log.Error($"gift \"{giftName}\": moves can't be given outside a level");
}
