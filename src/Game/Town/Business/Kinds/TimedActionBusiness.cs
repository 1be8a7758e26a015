namespace Business;

public class TimedActionBusinessNode : TimedBusinessNode
{
    /// <summary>On its bubble.</summary>
    public Sprite? overrideSprite;

    public override BusinessItem GetBuilding() => new TimedActionBusiness(this);
}

/// <summary>Gives something other than money in each cycle; this one only counts its use.</summary>
public class TimedActionBusiness : TimedBusinessItem
{
    // PENDING(ads): AdsTimedActionBusiness and its node, a kind of this that plays a rewarded video
    public TimedActionBusiness(TimedActionBusinessNode node) : base(node) => storeIcon = node.overrideSprite;
}
