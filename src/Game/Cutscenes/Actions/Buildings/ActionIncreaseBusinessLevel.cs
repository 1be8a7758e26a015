/*
 * Raises the level of a business the build manager knows by name, and does nothing when there is
 * none.
 */
namespace Brisvale.Game;

public sealed class IncreaseBusinessLevelActionNode : ActionNode
{
    public string BusinessName = "";

    /// <summary>Added to the level that it has.</summary>
    public int Level;

    public override ActionBase GetAction(ActionStage parentStage) => new ActionIncreaseBusinessLevel(this);
}

public sealed class ActionIncreaseBusinessLevel(IncreaseBusinessLevelActionNode node) : InstantAction
{
    protected override void Act()
    {
        if (Business.BuildManager.Current?.GetItemWithName(node.BusinessName) is not { } item) return;
        // Adds on each run: level 2 with a Level of 1 becomes 3, then 4.
        item.level += node.Level;
        if (item.businessBuilding != null) item.businessBuilding.UpdateSkin();
    }
}
