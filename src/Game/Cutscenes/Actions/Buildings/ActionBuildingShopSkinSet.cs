/*
 * Sets the look directly on the building that the base class found, without asking the player,
 * unlike ActionBuildingCustomizeShop, which can put the old look back.
 */
namespace Brisvale.Game;

/// <summary>Puts on a look from the shop, without dust.</summary>
public sealed class BuildingShopSkinNode : BuildingBaseNode
{
    public string CurrentSkin = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionBuildingShopSkinSet(this));
}

public sealed class ActionBuildingShopSkinSet(BuildingShopSkinNode node) : ActionBuildingBase(node)
{
    protected override void Act(Building building) => building.SetCustomizeSkin(node.CurrentSkin);
}
