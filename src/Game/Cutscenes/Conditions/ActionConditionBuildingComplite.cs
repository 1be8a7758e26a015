namespace Brisvale.Game;

/// <summary>A building stands, or doesn't. For an unknown one the last answer stays.</summary>
public sealed class BuildingCompliteNode : ConditionNode
{
    public string buildingName = "";
    public bool isBuilded = true;

    public override ActionConditionBase GetCondition() => new ActionConditionBuildingComplite(this);
}

public sealed class ActionConditionBuildingComplite(BuildingCompliteNode node) : ActionConditionBase
{
    public override void Update()
    {
        if (Building.Named(node.buildingName) is { } building) _state = building.IsBuilt() == node.isBuilded;
    }
}
