namespace Brisvale.Game;

/// <summary>The site goes, and the look that was built shows. Which one that is was said at the beginning.</summary>
public sealed class BuildingFinishNode : BuildingBaseNode
{
    public string ProgressSkin = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionBuildingFinish(this));
}

public sealed class ActionBuildingFinish(BuildingFinishNode node) : ActionBuildingBase(node)
{
    protected override void Act(Building building)
    {
        building.FinishTimedBuild();
        building.UpdateHolonCurrentSkin(BuildingTransitionType.Progress);
        StorageController.Instance?.SaveAll(fromMatch3: false);
    }
}
