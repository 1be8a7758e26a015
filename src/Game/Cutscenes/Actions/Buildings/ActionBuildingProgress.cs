namespace Brisvale.Game;

/// <summary>It is built at once, with that look of the story.</summary>
public sealed class BuildingProgressNode : BuildingBaseNode
{
    public string ProgressSkin = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionBuildingProgress(this));
}

public sealed class ActionBuildingProgress(BuildingProgressNode node) : ActionBuildingBase(node)
{
    protected override void Act(Building building) => Locations.ProgressBuilding(building.buildingName, node.ProgressSkin);
}
