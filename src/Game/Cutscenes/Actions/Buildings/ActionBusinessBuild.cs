namespace Brisvale.Game;

/// <summary>Gives the player a business and puts it on a zone.</summary>
public sealed class BusinessBuildNode : ActionNode
{
    public string BusinessName = "";
    public int ZoneId;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionBusinessBuild(this));
}

public sealed class ActionBusinessBuild(BusinessBuildNode node) : InstantAction
{
    protected override void Act() => Business.BuildManager.Current?.ForceBuild(node.BusinessName, node.ZoneId);
}
