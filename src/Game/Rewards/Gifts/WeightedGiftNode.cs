using Brisvale.Game;

namespace Gifts;

/// <summary>A gift that is drawn from among others.</summary>
public abstract class WeightedGiftNode : GiftNode, IWeightObject
{
    [Within(0, 1000)] public float weight;

    public float Weight => weight;

    /// <summary>Before the gift is reported.</summary>
    public virtual void TrackGift() { }
}
