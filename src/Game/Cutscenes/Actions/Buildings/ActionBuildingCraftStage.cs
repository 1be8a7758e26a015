namespace Brisvale.Game;

/// <summary>Shows a step of some work on it; nothing is kept of that.</summary>
public sealed class BuildingCraftStageNode : BuildingBaseNode
{
    public string CraftStage = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionBuildingCraftStage(this));
}

public sealed class ActionBuildingCraftStage(BuildingCraftStageNode node) : ActionBuildingBase(node)
{
    protected override void Act(Building building) => Locations.ProgressCraftStage(building.buildingName, node.CraftStage);
}
