namespace Brisvale.Game;

/// <summary>At least so many levels were won in a row.</summary>
public sealed class WinningStreakNode : ConditionNode
{
    public int minValue;

    public override ActionConditionBase GetCondition() => new ActionConditionWinningStreak(this);
}

public sealed class ActionConditionWinningStreak(WinningStreakNode node) : ActionConditionBase
{
    public override void Update() => _state = GameController.Instance?.GetWinningStreakValue() >= node.minValue;
}
