namespace Brisvale.Game;

/// <summary>One upgrade of a business: its steps, their prices, and what has to hold before it is offered.</summary>
public sealed class UpgradableItemWithConditions : DataAsset
{
    public string cutsceneObjectName = "";
    public UpgradableItem upgrade = new();
    public List<Price> prices = [];
    public List<ConditionNode> conditions = [];

    public bool IsReady() => conditions.TrueForAll(condition => condition.Holds());
}
