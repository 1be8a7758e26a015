namespace Brisvale.Game;

/// <summary>Opens a site for as long as the quest takes; for a quest without a duration it builds at once.</summary>
public sealed class BuildingBuildNode : BuildingBaseNode
{
    public string ProgressSkin = "";

    /// <summary>It is built at once, however long the quest takes.</summary>
    public bool ignoreQuestTimer;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionBuildingBuild(this));
}

public sealed class ActionBuildingBuild(BuildingBuildNode node) : ActionBuildingBase(node)
{
    protected override void Act(Building building)
    {
        if (node.ignoreQuestTimer || ParentQuest is not { Duration: > 0 } quest)
        {
            Locations.ProgressBuilding(building.buildingName, node.ProgressSkin);
            return;
        }

        quest.TimedBuilding = building.buildingName;
        quest.StartTimer();
        building.ChangeProgressSkin(node.ProgressSkin);
        StorageController.Instance?.SaveAll(fromMatch3: false);
    }
}
