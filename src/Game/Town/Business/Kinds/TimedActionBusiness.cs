using Brisvale.Game;

namespace Business;

public class TimedActionBusinessNode : TimedBusinessNode
{
    /// <summary>On its bubble.</summary>
    public Sprite? overrideSprite;

    /// <summary>Names that picture, where none is set.</summary>
    public string overrideSpriteReference = "";

    public Sprite? storeIcon => overrideSprite.OrNull() ?? (overrideSpriteReference == "" ? null : ResourceManager.GetAssetByReference<Sprite>(overrideSpriteReference));

    public override BusinessItem GetBuilding() => new TimedActionBusiness(this);
}

/// <summary>Gives something other than money in each cycle; this one only counts its use.</summary>
public class TimedActionBusiness : TimedBusinessItem
{
    public TimedActionBusiness(TimedActionBusinessNode node) : base(node) => storeIcon = node.storeIcon;
}
