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
    public TimedActionBusiness(TimedActionBusinessNode node) : base(node) => storeIcon = node.overrideSprite;
}
