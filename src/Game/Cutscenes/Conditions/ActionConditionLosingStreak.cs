namespace Brisvale.Game;

/// <summary>At least so many levels were lost in a row.</summary>
public sealed class LosingStreakNode : ConditionNode
{
    public int minValue;

    public override ActionConditionBase GetCondition() => new ActionConditionLosingStreak(this);
}

public sealed class ActionConditionLosingStreak(LosingStreakNode node) : ActionConditionBase
{
    public override void Update() => _state = GameController.Instance?.GetLosingStreakValue() >= node.minValue;
}
