namespace Brisvale.Game;

/// <summary>A special event is running.</summary>
public sealed class AvailableEventNode : ConditionNode
{
    public string id = "";

    public override ActionConditionBase GetCondition() => new ActionAvailableEvent(this);
}

public sealed class ActionAvailableEvent(AvailableEventNode node) : ActionConditionBase
{
    public override bool GetState() => EventController.Instance is { } events && events.TryGetByKey(node.id, out var found) && found.IsAvailable && found.IsInitialized;
}
