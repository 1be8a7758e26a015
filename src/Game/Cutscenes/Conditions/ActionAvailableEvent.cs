namespace Brisvale.Game;

/// <summary>A special event is running.</summary>
public sealed class AvailableEventNode : ConditionNode
{
    public string id = "";

    public override ActionConditionBase GetCondition() => new ActionAvailableEvent(this);
}

public sealed class ActionAvailableEvent(AvailableEventNode node) : ActionConditionBase
{
    // PENDING(rewards): _state = the event controller has an event of key node.id that is available and initialised
    public override void Update() => Log.Info($"No event \"{node.id}\" is known");
}
