namespace Brisvale.Game;

/// <summary>It is that time of day where the player is.</summary>
public sealed class TimeOfDayNode : ConditionNode
{
    public TimeOfDay timeOfDay;

    public override ActionConditionBase GetCondition() => new ActionConditionTimeOfDay(this);
}

public sealed class ActionConditionTimeOfDay(TimeOfDayNode node) : ActionConditionBase
{
    public override void Update() => _state = DateTimeUtils.IsTimeOfDay(node.timeOfDay);
}
