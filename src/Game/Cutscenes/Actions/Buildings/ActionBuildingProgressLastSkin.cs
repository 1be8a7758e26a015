/*
 * Resolves the building through the base class, which gives up on an unknown name, then leaves the
 * return to its earlier look to the location controller.
 */
namespace Brisvale.Game;

/// <summary>Back to the chosen look that it had before.</summary>
public sealed class BuildingProgressLastSkinNode : BuildingBaseNode
{
    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionBuildingProgressLastSkin(this));
}

public sealed class ActionBuildingProgressLastSkin(BuildingProgressLastSkinNode node) : ActionBuildingBase(node)
{
    protected override void Act(Building building) => Locations.ProgressLastSkinBuilding(building.buildingName);
}
