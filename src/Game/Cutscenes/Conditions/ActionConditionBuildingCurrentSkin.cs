/*
 * Finds the building by name and compares its CurrentSkin with the node's; for an unknown building
 * the answer becomes false instead of staying as it was.
 */
namespace Brisvale.Game;

/// <summary>A building has that look.</summary>
public sealed class BuildingCurrentSkinNode : ConditionNode
{
    public string buildingName = "";
    public string buildingCurrentSkin = "";

    public override ActionConditionBase GetCondition() => new ActionConditionBuildingCurrentSkin(this);
}

public sealed class ActionConditionBuildingCurrentSkin(BuildingCurrentSkinNode node) : ActionConditionBase
{
    public override void Update() => _state = Building.Named(node.buildingName) is { } building && building.CurrentSkin == node.buildingCurrentSkin;
}
