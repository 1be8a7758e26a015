namespace Brisvale.Game;

/// <summary>Holds once the clouds over that area have parted.</summary>
public sealed class AreaOpenNode : ConditionNode
{
    public AreaType area;

    public override ActionConditionBase GetCondition() => new ActionConditionAreaOpen(this);
}

public sealed class ActionConditionAreaOpen(AreaOpenNode node) : ActionConditionBase
{
    public override void Update() => _state = node.area <= PathfinderManager.LastOpenArea;
}
